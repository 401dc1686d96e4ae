/*
 * Holds one showing of a cut-scene step: its table row, the cover, the scene with its player, and
 * a scope that bounds the callbacks.
 */
#pragma once

#include "engine/base/Scope.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/scene/Nodes.h"
#include "foundation/input/EventAdaptor.h"
#include "lessons/GuideLogic_Base.h"

namespace Nuvor::Game {

struct DeliveryCameraFollowRemoveEvent;
struct RoomStateRefresh;

namespace Tables {
struct tSceneCg;
}

// Shows a cut-scene, or lets the player watch what happens in the house. However it ends, the screens come
// back.
class GuideLogic_SceneCg final : public GuideLogic_Base {
 public:
  static void RegisterClasses();

 protected:
  bool Show() override;
  bool Follow() override;
  void Hide() override;

 private:
  struct Cover {
    Engine::Ref<Engine::Object> root;
    Engine::Ref<FirmWare::EventAdaptor> EmptyMask, SkipButton;
    static Engine::NodeList<Cover> Nodes() {
      return {
          {"", &Cover::root}, {"MaskRoot/EmptyMask", &Cover::EmptyMask}, {"SkipButton", &Cover::SkipButton}};
    }
  };

  void OpenCover();
  void ClearScreen() const;
  void StartCg();
  void SendIngredients() const;
  void GuideLogicFinish();
  void OnImpatience();
  void OnRepaired(RoomStateRefresh& event);
  void OnDelivered(DeliveryCameraFollowRemoveEvent& event);

  // Null until Show has found the row; Hide takes that as nothing to undo.
  const Tables::tSceneCg* config = nullptr;
  Cover cover;
  // Stays null when the row has no cut-scene; only then does a tap on the cover end the step.
  Engine::Ref<Engine::Object> scene;
  Engine::Ref<Engine::ClipPlayer> player;
  // Renewed by Hide, which silences callbacks left on a scene that lives on.
  Engine::Scope visit;
};

}  // namespace Nuvor::Game
