#pragma once

#include <cstdint>

#include "foundation/events/Event.h"

// The hours of the game's own day, visitors and light.
namespace Nuvor::Game {

struct DayComingEvent : Framework::Event {};
struct NightComingEvent : Framework::Event {};
struct BatChangeEvent : Framework::Event {
  bool isCome = false;
};
struct NPCComeEvent : Framework::Event {
  uint32_t eventId = 0;  // visitor event id, tAD row
};
struct NPCAwayEvent : Framework::Event {
  uint32_t eventId = 0;
  bool doAnima = false;
};
struct NPCAnimaEvent : Framework::Event {
  uint32_t eventId = 0;
};
struct NPCAnimaDoneEvent : Framework::Event {
  uint32_t eventId = 0;
};
struct MeetingEvent : Framework::Event {
  bool isShowed = false;
};
struct SkipNightEvent : Framework::Event {};
struct SkipDayEvent : Framework::Event {};
struct StartGameTimeEvent : Framework::Event {};
struct UpdateTimeEvent : Framework::Event {};
struct LightTriggerEvent : Framework::Event {
  int32_t hashCode = 0;  // of the entering collider's transform
  int32_t triggerType = 0;
};

}  // namespace Nuvor::Game
