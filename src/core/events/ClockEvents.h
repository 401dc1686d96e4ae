#pragma once

#include <cstdint>

#include "foundation/events/Event.h"

// The hours of the game's own day, visitors and light.
namespace Nuvor::Game {

struct DayComingEvent : Framework::Event {};
struct NightComingEvent : Framework::Event {};
struct BatChangeEvent : Framework::Event {  // the night visitor
  bool isCome = false;
};
struct NPCComeEvent : Framework::Event {  // gets out of the car, and can be met
  uint32_t eventId = 0;                   // visitor event id, tAD row
};
struct NPCAwayEvent : Framework::Event {  // takes leave
  uint32_t eventId = 0;
  bool doAnima = false;  // lets the night pass first
};
struct NPCAnimaEvent : Framework::Event {  // sets out to the house
  uint32_t eventId = 0;
};
struct NPCAnimaDoneEvent : Framework::Event {  // is out of sight again
  uint32_t eventId = 0;
};
struct MeetingEvent : Framework::Event {
  bool isShowed = false;  // it is offered; false: the offer is gone
};
struct SkipNightEvent : Framework::Event {};      // the rest of it begins to pass within seconds
struct SkipDayEvent : Framework::Event {};        // that is over
struct StartGameTimeEvent : Framework::Event {};  // the house stands: its clock may run
struct UpdateTimeEvent : Framework::Event {};     // the player is here: each minute, and on return
struct LightTriggerEvent : Framework::Event {
  int32_t hashCode = 0;  // of the entering collider's transform
  int32_t triggerType = 0;
};

}  // namespace Nuvor::Game
