#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "core/events/ClockEvents.h"
#include "engine/scene/Object.h"
#include "people/minds/MeetingTimer.h"

namespace Nuvor::Game {

class Visit;

// Those who come to see the boss, by id of NPCEventModel. tAD says when: the first time, the pause after each
// visit, and how often in a day. A visit counts once it was answered.
class NpcEventMgr : public Engine::Referable {
 public:
  // The scene stands, and is left.
  static void Init();
  static void OnRelease() { current = nullptr; }

  // As he stands in the scene; none while he isn't here.
  static Engine::Ref<Engine::Object> GetNpc(uint32_t eventId);
  // The bubble over his head.
  static Engine::Ref<Engine::Object> GetBubble(uint32_t eventId);

  // Somebody has taken his place, or leaves it.
  static void LetFirstAsk();

  // On the road, or beside their cars.
  static bool IsAnybodyDriving();
  static bool IsAnybodyHere();

  // The main screen is there: meetings are offered from now on, in all buildings.
  static void StartMeetingTimer();
  // The offer was answered.
  static void ReStartMeetingTimer();

  ~NpcEventMgr() override;

 private:
  NpcEventMgr();
  void PlanVisits();
  // None for an event that the tables don't know.
  Visit* Find(uint32_t eventId);

  void OnSetOut(NPCAnimaEvent& event);
  void OnCome(NPCComeEvent& event);
  void OnAway(NPCAwayEvent& event);
  void OnDone(NPCAnimaDoneEvent& event);
  void OnMagic(SkipNightEvent&);

  static inline std::unique_ptr<NpcEventMgr> current;
  static inline bool areMeetingsOffered = false;

  std::vector<std::unique_ptr<Visit>> visits;
  MeetingTimer meetings;
  int64_t planTimer = 0;
};

}  // namespace Nuvor::Game
