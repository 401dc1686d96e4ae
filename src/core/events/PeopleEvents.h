#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>

#include "engine/base/Vector.h"
#include "foundation/events/Event.h"

// People, their animations and the places that they queue for.
namespace Nuvor::Game {

enum class EPlaceType { Toilet = 1, Meeting, RestRoom, Gym, Entertainment };

struct SingleFurPos;

struct PatchAnimationEvent : Framework::Event {
  std::string_view eventName;  // as the clip has it, which is being played
  int32_t hashCode = 0;        // of the animated object
};
struct PatchAnimationEventId : Framework::Event {
  uint32_t eventId = 0;
  int32_t hashCode = 0;
};
struct EmployeeToPlaceFurPosEvent : Framework::Event {
  uint32_t entityUID = 0;
  EPlaceType ePlaceType = EPlaceType::Toilet;  // Toilet 1, Meeting 2, RestRoom 3, Gym 4, Entertainment 5
  std::shared_ptr<SingleFurPos> singleFurPos;
};
struct RefresPlaceQueueEvent : Framework::Event {
  uint32_t entityUID = 0;
  Engine::Vector3 pos{0, 0, 0};
  Engine::Vector3 face{0, 0, 0};
};
struct EmployeeWorkStatePopEvent : Framework::Event {  // it is his turn to say something
  uint32_t uid = 0;
};
struct HostBtnFocusEvent : Framework::Event {  // has a story to tell, and a button that leads to him
  int32_t uid = 0;
  bool isActive = false;
};
struct RefreshSecretaryDialogEvent : Framework::Event {};

}  // namespace Nuvor::Game
