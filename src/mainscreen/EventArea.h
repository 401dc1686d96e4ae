#pragma once

#include <string>
#include <vector>

#include "core/events/ClockEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/MallEvents.h"
#include "engine/base/Delegate.h"
#include "engine/base/OrderedSet.h"
#include "foundation/events/StartEvents.h"
#include "mainscreen/UIHostView.h"
#include "presentation/badges/BadgeEvents.h"

namespace Nuvor::Game {

// Who has come to see the boss, and what waits for him: a button for each, as long as it is so.
class EventArea : public Engine::Referable {
 public:
  // Once in a run. Who comes before there is a screen is remembered.
  void Register();
  // For each screen that is made.
  void Init(UIHostView& newView);

 private:
  struct Visitor {
    std::string button;
    Engine::Delegate<void()> meet;
  };
  void MeetNext();

  void Set(const std::string& button, SystemEntry system, bool isHere);
  void SetLetter(const std::string& button, SystemEntry system, bool isHere);
  void SetVisitor(uint32_t eventId, bool isHere);

  void OnNight(BatChangeEvent& event);
  void OnOffline(OffLineRewardEvent& event);
  void OnMeeting(MeetingEvent& event);
  void OnCome(NPCComeEvent& event) { SetVisitor(event.eventId, true); }
  void OnAway(NPCAwayEvent& event);
  void OnHelper(HostMallPositiveBtnEvent& event);
  void OnTroublemaker(HostMallNegativeBtnEvent& event);
  void OnLeave(SceneReleaseEvent&);
  void OnMessage(PhoneRedPointEvent&);
  void OnThanks(TreeHoleRedPointEvent& event);
  void OnShow(ShowAreaEvent&);

  Engine::Ref<UIHostView> view;
  Engine::OrderedSet<std::string> here;
  std::vector<Visitor> visitors;  // who may share a button
  size_t next = 0;                // of these, by that button
};

}  // namespace Nuvor::Game
