#pragma once

#include "core/events/PeopleEvents.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/physics/Area.h"

namespace Nuvor::Game {

enum class EDoorAniType { Normal, Toilet };
constexpr auto NamesOf(EDoorAniType) { return Engine::NamesInOrder<EDoorAniType>("Normal", "Toilet"); }

// A zone at a room's door, which stands open as long as somebody passes. When its clip tells that it has
// closed, the next one opens it anew.
class DoorAni final : public Engine::Component {
 public:
  Engine::Ref<Engine::ClipPlayer> animator;  // with "open" and "close"
  // Toilet doors close in two ways in turn: "toilet_auto_close", too.
  EDoorAniType eDoorAniType = EDoorAniType::Normal;

  ~DoorAni() override;
  void OnCreated() override;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"animator", 1, &DoorAni::animator},
                             Engine::Field{"eDoorAniType", 2, &DoorAni::eDoorAniType});
  }

 private:
  void Enter();
  void Leave();
  void OnClip(PatchAnimationEventId& event);

  int32_t inside = 0;
  bool isOpen = false, closesItself = false;
};

}  // namespace Nuvor::Game
