#pragma once

#include "lessons/GuideLogic_Overlay.h"

namespace Nuvor::Game {

// The player taps something in the scene: a room, a store, a visitor, or a mark over one of them. The view
// turns there, and the step does what a tap there would do.
class GuideLogic_SceneClick final : public GuideLogic_Overlay {
 protected:
  bool Show() override;
  bool Follow() override;
  bool IsThere() override;
  void Hide() override;

 private:
  void InitTargetObjId();
  bool IsBuiltFirst() const;
  void Focus() const;
  Rectangle PlaceOfTarget() const;
  void OnPress();
  void Act() const;

  uint32_t TargetObjId = 0;  // room, store or visitor
  Engine::Ref<Engine::Object> target;
  bool isDone = false;
};

}  // namespace Nuvor::Game
