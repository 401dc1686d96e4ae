#pragma once

#include "foundation/events/Event.h"
#include "foundation/systems/StateCode.h"

// What happens while the game starts, changes its state or opens its developer panel.
namespace Nuvor::Game {

struct GameStateChangeStartEvent : Framework::Event {
  StateCode oldState = StateCode::Initial;
  StateCode newState = StateCode::Initial;
};
struct GameStateChangedFinishEvent : Framework::Event {
  StateCode stateCode = StateCode::Initial;
};
struct AllTableLoadFinishEvent : Framework::Event {};
struct SDKAgeInfoEvent : Framework::Event {};
struct SDKTimeOutEvent : Framework::Event {};
struct GMEvent : Framework::Event {
  bool isActive = false;
};
struct GetModelEvent : Framework::Event {};
struct SceneReleaseEvent : Framework::Event {};

}  // namespace Nuvor::Game
