#include "mainscreen/EventArea.h"

#include "core/GamePlayer.h"
#include "core/events/ClockEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/MallEvents.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "engine/base/Log.h"
#include "engine/base/TextFormat.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "mall/guests/MallNpcEventManager.h"
#include "people/visitors/NpcEventMgr.h"
#include "presentation/ui/UIHelper.h"
#include "story/NPCEventModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;
using Framework::EventEmitter;

// They have buttons of their own.
constexpr uint32_t nightVisitor = NPCEventModel::nightVisitor, meeting = NPCEventModel::meeting;

constexpr const char *nightButton = "SkipNightHint", *offlineButton = "OffLineReward",
                     *meetingButton = "BtnMeeting", *helperButton = "BtnMallPositive",
                     *troublemakerButton = "BtnMallNegative", *visitorButton = "npc{0}";

// The view goes to him, and he says what he wants. He stands at its lower edge: the house stays in the
// picture.
void Meet(uint32_t eventId) {
  constexpr Engine::Vector3 toHouse{2, 4.5f, 0};
  if (ControllerManager::SystemIsOpened(SystemEntry::NPCEvent)) return;
  if (const Ref<Object> visitor = NpcEventMgr::GetNpc(eventId)) {
    EventEmitter::Emit(MoveCameraEvent{.pos = visitor->WorldPosition() + toHouse, .speed = 0.2f});
  }
  ControllerManager::OpenSystem(SystemEntry::NPCEvent, static_cast<int32_t>(eventId));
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
  EventEmitter::Register<&EventArea::OnLeave>(this);
  EventEmitter::Register<&EventArea::OnShow>(this);
}

void EventArea::Init(UIHostView& newView) {
  view = newView;
  const auto onButton = [&](const std::string& name, Engine::Delegate<void()> action) {
    const Ref<Object> button = view->eventArea->Find(name);
    if (button) Framework::UIHelper::OnButton(button->Get<FirmWare::EventAdaptor>(), std::move(action));
  };
  onButton(nightButton, [] { Meet(nightVisitor); });
  onButton(meetingButton, [] { Meet(meeting); });
  onButton(offlineButton, [] { EventEmitter::Emit(OpenOfflineViewEvent()); });
  onButton(helperButton, [] { MallNpcEventManager::NotifyFocusPositiveNpc(); });
  onButton(troublemakerButton, [] { MallNpcEventManager::NotifyFocusNegativeNpc(); });
  for (const Tables::tAD& visitor : Table<Tables::tAD>::TableValues())
    onButton(Engine::Format(visitorButton, visitor.id), [id = visitor.id] { Meet(id); });
}

// --- Who comes and goes

void EventArea::Set(const std::string& button, SystemEntry system, bool isHere) {
  isHere &= ControllerManager::IsRegistered(system);
  isHere ? here.Add(button) : here.Remove(button);
  EventEmitter::Emit(ShowAreaEvent());
}

void EventArea::SetVisitor(uint32_t eventId, bool isHere) {
  if (eventId != nightVisitor) Set(Engine::Format(visitorButton, eventId), SystemEntry::NPCEvent, isHere);
}

// Nobody can ask for a night that passes already.
void EventArea::OnAway(NPCAwayEvent& event) {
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

// Nobody comes along to another building, but what the old one has earned does.
void EventArea::OnLeave(SceneReleaseEvent&) {
  const bool hasEarned = here.Contains(offlineButton);
  here.Clear();
  if (hasEarned) here.Add(offlineButton);
  EventEmitter::Emit(ShowAreaEvent());
}

// Whoever is out in the town can't meet anybody at home.
void EventArea::OnShow(ShowAreaEvent&) {
  if (!view) return;
  const bool isAway = view->btnReturn->Owner().IsSwitchedOn();
  bool isAnybodyHere = false;
  for (const auto& button : view->eventArea->ChildList()) {
    button->SetActive(here.Contains(button->Name()));
    isAnybodyHere |= button->IsSwitchedOn();
  }
  view->eventArea->SetActive(isAnybodyHere && !isAway);
  if (isAnybodyHere && !isAway) view->areaAnim->Play();
}

}  // namespace Nuvor::Game
