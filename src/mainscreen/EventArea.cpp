/*
 * Shows a button in the main screen's event area for each thing that waits. The events of comers
 * and goers end in Set, which adds a button's name to the set here or removes it and then emits
 * ShowAreaEvent; OnShow answers that event and is where the buttons are switched on and off. As
 * these handlers touch only names, they work before there is a view. Init binds the taps of a new
 * view and lists the visitors who may share one button, and MeetNext goes through that list.
 */
#include "mainscreen/EventArea.h"

#include <algorithm>
#include <utility>

#include "core/GamePlayer.h"
#include "core/events/ClockEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/MallEvents.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "engine/base/Contains.h"
#include "engine/base/Log.h"
#include "engine/base/TextFormat.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "mall/guests/MallNpcEventManager.h"
#include "people/visitors/NpcEventMgr.h"
#include "phone/PhoneModel.h"
#include "presentation/ui/UIHelper.h"
#include "story/NPCEventModel.h"
#include "story/TreeHoldModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;
using Framework::EventEmitter;

// They have buttons of their own.
constexpr uint32_t nightVisitor = NPCEventModel::nightVisitor, meeting = NPCEventModel::meeting;

// These must equal the names of the children of eventArea: Init finds the buttons by them, and
// OnShow compares them with what is in the set. The visitors' pattern is filled with an id, so id
// 7 looks for npc7.
constexpr const char *nightButton = "SkipNightHint", *offlineButton = "OffLineReward",
                     *meetingButton = "BtnMeeting", *helperButton = "BtnMallPositive",
                     *troublemakerButton = "BtnMallNegative", *visitorButton = "npc{0}",
                     *messageButton = "BtnMessage", *thanksButton = "BtnThanks";

// The view goes to him, and he says what he wants. He stands at its lower edge: the house stays in the
// picture.
void Meet(uint32_t eventId) {
  constexpr Engine::Vector3 toHouse{2, 4.5f, 0};
  // While a visit is open, neither the camera moves nor a second visit starts.
  if (ControllerManager::SystemIsOpened(SystemEntry::NPCEvent)) return;
  if (const Ref<Object> visitor = NpcEventMgr::GetNpc(eventId)) {
    EventEmitter::Emit(MoveCameraEvent{.pos = visitor->WorldPosition() + toHouse, .speed = 0.2f});
  }
  // Also reached when GetNpc finds no figure: then the visit opens without the camera moving.
  ControllerManager::OpenSystem(SystemEntry::NPCEvent, static_cast<int32_t>(eventId));
}

// Zero stands for nothing waiting, and the tap then does nothing. Otherwise the id goes along as
// the startup parameter.
void OpenFirst(SystemEntry system, uint32_t waiting) {
  if (waiting != 0) ControllerManager::OpenIfClosed(system, static_cast<int32_t>(waiting));
}

}  // namespace

void EventArea::Register() {
  EventEmitter::Register<&EventArea::OnNight>(this);
  EventEmitter::Register<&EventArea::OnOffline>(this);
  EventEmitter::Register<&EventArea::OnCome>(this);
  EventEmitter::Register<&EventArea::OnAway>(this);
  EventEmitter::Register<&EventArea::OnMeeting>(this);
  EventEmitter::Register<&EventArea::OnHelper>(this);
  EventEmitter::Register<&EventArea::OnTroublemaker>(this);
  EventEmitter::Register<&EventArea::OnMessage>(this);
  EventEmitter::Register<&EventArea::OnThanks>(this);
  EventEmitter::Register<&EventArea::OnLeave>(this);
  // OnShow listens to the same event that Set emits, so a change of the set reaches the view
  // through the emitter and not by a direct call.
  EventEmitter::Register<&EventArea::OnShow>(this);
}

// The set is left as it is, so whoever came before this view is shown at the next ShowAreaEvent.
void EventArea::Init(UIHostView& newView) {
  view = newView;
  const auto onButton = [&](const std::string& name, Engine::Delegate<void()> action) {
    // A view without a button of that name is fine: the action is then dropped.
    const Ref<Object> button = view->eventArea->Find(name);
    if (button) Framework::UIHelper::OnButton(button->Get<FirmWare::EventAdaptor>(), std::move(action));
  };
  onButton(nightButton, [] { Meet(nightVisitor); });
  onButton(meetingButton, [] { Meet(meeting); });
  onButton(offlineButton, [] { EventEmitter::Emit(OpenOfflineViewEvent()); });
  onButton(messageButton, [] { OpenFirst(SystemEntry::Chatting, The<PhoneModel>().FirstUnread()); });
  onButton(thanksButton, [] { OpenFirst(SystemEntry::TreeHoleList, The<TreeHoldModel>().FirstThanks()); });
  // Init runs again for the next view. Without this every visitor would be listed twice, and
  // OnShow would count him twice.
  visitors.clear();
  for (const Tables::tAD& visitor : Table<Tables::tAD>::TableValues())
    visitors.push_back({Engine::Format(visitorButton, visitor.id), [id = visitor.id] { Meet(id); }});
  visitors.push_back({helperButton, [] { MallNpcEventManager::NotifyFocusPositiveNpc(); }});
  visitors.push_back({troublemakerButton, [] { MallNpcEventManager::NotifyFocusNegativeNpc(); }});
  // Whoever has no button in this view leaves the list, so that MeetNext and the count on the
  // shared button deal only with visitors who could be shown.
  std::erase_if(visitors, [&](const Visitor& visitor) { return !view->eventArea->Find(visitor.button); });
  for (const Visitor& visitor : visitors) onButton(visitor.button, visitor.meet);
  Framework::UIHelper::OnButton(view->BtnVisitors, [this] { MeetNext(); });
}

// Each in turn: one whom the player sends away politely may still be there.
void EventArea::MeetNext() {
  // At most one round, and none for an empty list, so the remainder is never taken by zero. With
  // four visitors and next at 6, places 2, 3, 0 and 1 are tried; if the one at 3 is here, next
  // stays at 8 and the following tap starts at place 0.
  for (size_t i = 0; i < visitors.size(); ++i) {
    const Visitor& visitor = visitors[next++ % visitors.size()];
    if (here.Contains(visitor.button)) return visitor.meet();
  }
}

// --- Who comes and goes

void EventArea::Set(const std::string& button, SystemEntry system, bool isHere) {
  // If the game lacks the system, an arrival counts as a departure: the name is removed, and no
  // button leads nowhere.
  isHere &= ControllerManager::IsRegistered(system);
  isHere ? here.Add(button) : here.Remove(button);
  // Sent even if the set is the same as before; SetLetter keeps repeated news away from here.
  EventEmitter::Emit(ShowAreaEvent());
}

// The night visitor gets no numbered button: OnNight sets his, and OnAway takes it away.
void EventArea::SetVisitor(uint32_t eventId, bool isHere) {
  if (eventId != nightVisitor) Set(Engine::Format(visitorButton, eventId), SystemEntry::NPCEvent, isHere);
}

// Nobody can ask for a night that passes already.
void EventArea::OnAway(NPCAwayEvent& event) {
  // Just one of these two lines acts: SetVisitor passes over the night visitor, and the condition
  // below passes over everybody else.
  SetVisitor(event.eventId, false);
  if (event.eventId == nightVisitor) Set(nightButton, SystemEntry::NPCEvent, false);
}

void EventArea::OnNight(BatChangeEvent& event) { Set(nightButton, SystemEntry::NPCEvent, event.isCome); }
void EventArea::OnOffline(OffLineRewardEvent& event) { Set(offlineButton, SystemEntry::Floor, !event.isGet); }
void EventArea::OnMeeting(MeetingEvent& event) { Set(meetingButton, SystemEntry::NPCEvent, event.isShowed); }
void EventArea::OnHelper(HostMallPositiveBtnEvent& event) {
  Set(helperButton, SystemEntry::Mall, event.isActive);
}
void EventArea::OnTroublemaker(HostMallNegativeBtnEvent& event) {
  Set(troublemakerButton, SystemEntry::Mall, event.isActive);
}

// Told again and again while they wait.
void EventArea::SetLetter(const std::string& button, SystemEntry system, bool isHere) {
  // Set would emit ShowAreaEvent for unchanged news too, and OnShow would play the area's
  // animation again each time.
  if (here.Contains(button) != isHere) Set(button, system, isHere);
}

void EventArea::OnMessage(PhoneRedPointEvent&) {
  SetLetter(messageButton, SystemEntry::Chatting, The<PhoneModel>().FirstUnread() != 0);
}
void EventArea::OnThanks(TreeHoleRedPointEvent& event) {
  SetLetter(thanksButton, SystemEntry::TreeHoleList, event.count > 0);
}

// Nobody comes along to another building, but letters do, and what the old one has earned.
void EventArea::OnLeave(SceneReleaseEvent&) {
  // The old set is taken out and an empty one left in its place. From npc3 and BtnMessage only
  // BtnMessage goes back in, and one event at the end covers all the changes.
  const Engine::OrderedSet<std::string> before = std::exchange(here, {});
  for (const char* const button : {offlineButton, messageButton, thanksButton}) {
    if (before.Contains(button)) here.Add(button);
  }
  EventEmitter::Emit(ShowAreaEvent());
}

// Whoever is out in the town can't meet anybody at home. A longer column would hide the house: then visitors
// share a button.
void EventArea::OnShow(ShowAreaEvent&) {
  constexpr int longest = 5;
  // Nothing is lost without a view: the set stays, and HostController emits this event again when
  // it displays the screen.
  if (!view) return;
  const bool isAway = view->btnReturn->Owner().IsSwitchedOn();
  bool isAnybodyHere = false;
  // Counts children of the area, not names in the set, because a name without a button takes no
  // room in the column.
  const auto buttons = std::ranges::count_if(
      view->eventArea->ChildList(), [&](const auto& button) { return here.Contains(button->Name()); });
  const auto shared =
      std::ranges::count_if(visitors, [&](const Visitor& visitor) { return here.Contains(visitor.button); });
  // Four visitors and two other buttons make six, more than five, so the four are hidden behind
  // the shared button, which says 4. Five buttons stay as they are, and so do six with a single
  // visitor, since sharing would save no room.
  const bool share = buttons > longest && shared > 1;
  for (const auto& button : view->eventArea->ChildList()) {
    const bool isVisitor = Engine::Contains(visitors, button->Name(), &Visitor::button);
    button->SetActive(here.Contains(button->Name()) && !(share && isVisitor));
    isAnybodyHere |= button->IsSwitchedOn();
  }
  view->BtnVisitors->Owner().SetActive(share);
  view->VisitorsRD->SetEnabled(share);
  view->LblVisitors->SetText(std::to_string(shared));
  view->eventArea->SetActive(isAnybodyHere && !isAway);
  if (isAnybodyHere && !isAway) view->areaAnim->Play();
}

}  // namespace Nuvor::Game
