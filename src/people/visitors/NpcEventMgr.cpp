/*
 * Decides when visitors come and passes the events of their arrival and departure on to their
 * visits. One manager is current at a time; it listens from its construction to its destruction,
 * and a timer has it plan whoever may come to this building. Visits are made on first request by
 * Find and kept in a list, whose order also decides who may ask first. The static queries answer
 * with nothing or false while there is no manager.
 */
#include "people/visitors/NpcEventMgr.h"

#include <algorithm>
#include <utility>

#include "building/FloorData.h"
#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/TimerMgr.h"
#include "people/states/Visit.h"
#include "story/NPCEventModel.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;
using Tables::tAD;

const VisitorId firstVisitor{1};

// A new player isn't visited before he has somewhere to receive people. He comes when it is being built.
bool IsTooEarly() {
  const auto* const row =
      Table<Tables::tRoomType>::FindItemByID(tGlobal::NumberOf(Setting::FirstVisitorsRoom));
  const RoomData* const room = row ? The<RoomModel>().GetRoomData(row->object_name) : nullptr;
  // Too early while cashFirst is 0 and the room is unknown, has no data or isn't in the state
  // Built. Either a cashFirst other than 0 or the built room ends this.
  return The<NPCEventData>().cashFirst == 0 && (!room || room->RoomState != RoomState::Built);
}

}  // namespace

void NpcEventMgr::Init() {
  current.reset(new NpcEventMgr);
  // The wish for meetings is kept outside the manager, so a new one takes it up again.
  if (areMeetingsOffered) current->meetings.Start();
}

NpcEventMgr::NpcEventMgr() {
  EventEmitter::Register<&NpcEventMgr::OnCome>(this);
  EventEmitter::Register<&NpcEventMgr::OnAway>(this);
  EventEmitter::Register<&NpcEventMgr::OnSetOut>(this);
  EventEmitter::Register<&NpcEventMgr::OnDone>(this);
  EventEmitter::Register<&NpcEventMgr::OnMagic>(this);
  The<NPCEventModel>().InitEventTimes();
  const auto plan = Framework::TickCallback::Make<&NpcEventMgr::PlanVisits>(this);
  // Kept for the destructor, since the ticker calls into this object.
  planTimer = Framework::TimerMgr::StartTimeTick(0, plan, plan, {}, INT32_MAX, 1);
}

NpcEventMgr::~NpcEventMgr() {
  Framework::TimerMgr::CancelTicker(planTimer);
  EventEmitter::Unregister<&NpcEventMgr::OnCome>(this);
  EventEmitter::Unregister<&NpcEventMgr::OnAway>(this);
  EventEmitter::Unregister<&NpcEventMgr::OnSetOut>(this);
  EventEmitter::Unregister<&NpcEventMgr::OnDone>(this);
  EventEmitter::Unregister<&NpcEventMgr::OnMagic>(this);
}

// Every second, for a game that stays open: midnight brings back those who had come often enough, and a new
// room the others.
void NpcEventMgr::PlanVisits() {
  // Before the visitors are asked about, so that MayCome answers for the present day.
  The<NPCEventModel>().CheckDay();
  const auto building = static_cast<int32_t>(The<FloorData>().BuildingId);
  for (const tAD& visitor : Table<tAD>::TableValues()) {
    if (std::ranges::count(visitor.eventScene, building) == 0) continue;
    if (!The<NPCEventModel>().MayCome(visitor.id)) continue;
    // Ends the whole round: those after him in the table wait as well.
    if (visitor.id == firstVisitor && IsTooEarly()) return;
    // Find can't fail here, as the id comes from the table. A visit already planned is left alone,
    // or its waiting time would start afresh every second.
    if (Visit* const visit = Find(visitor.id); !visit->IsPlanned()) visit->PlanIn(visitor.eventTime);
  }
}

// Gives the visit of this id and makes it if there is none yet; null for an id that the table
// doesn't know. The list holds pointers, so a visit stays where it is in memory when the list
// grows.
Visit* NpcEventMgr::Find(uint32_t eventId) {
  const auto known = std::ranges::find(visits, eventId, [](const auto& visit) { return visit->eventId; });
  if (known != visits.end()) return known->get();
  // The night visitor is accepted without a row in the table.
  if (eventId != NPCEventModel::nightVisitor && !Table<tAD>::FindItemByID(eventId)) return nullptr;
  visits.push_back(std::make_unique<Visit>(eventId));
  return visits.back().get();
}

Engine::Ref<Engine::Object> NpcEventMgr::GetNpc(uint32_t eventId) {
  const Visit* const visit = current ? current->Find(eventId) : nullptr;
  return visit ? visit->Visitor() : nullptr;
}

Engine::Ref<Engine::Object> NpcEventMgr::GetBubble(uint32_t eventId) {
  const Visit* const visit = current ? current->Find(eventId) : nullptr;
  return visit ? visit->Bubble() : nullptr;
}

// The night visitor has a place of his own.
void NpcEventMgr::LetFirstAsk() {
  if (!current) return;
  bool isAsked = false;
  for (const auto& visit : current->visits) {
    if (!visit->IsStanding()) continue;
    // Of those standing, the first in the list may ask and the others may not. The night visitor
    // always may and doesn't use up the turn: for A, night visitor, B the answers are yes, yes,
    // no.
    visit->Ask(visit->eventId == NPCEventModel::nightVisitor || !std::exchange(isAsked, true));
  }
}

bool NpcEventMgr::IsAnybodyDriving() {
  return current &&
         std::ranges::any_of(current->visits, [](const auto& visit) { return visit->IsDriving(); });
}
bool NpcEventMgr::IsAnybodyHere() {
  return current &&
         std::ranges::any_of(current->visits, [](const auto& visit) { return visit->Visitor().Alive(); });
}

void NpcEventMgr::StartMeetingTimer() {
  // Remembered even without a manager; Init then starts the meetings.
  areMeetingsOffered = true;
  if (current) current->meetings.Start();
}

void NpcEventMgr::ReStartMeetingTimer() {
  if (current) current->meetings.Resume();
}

// --- What happens

void NpcEventMgr::OnSetOut(NPCAnimaEvent& event) {
  if (Visit* const visit = Find(event.eventId)) visit->SetOut();
}

// The night visitor takes the place of an offered meeting.
void NpcEventMgr::OnCome(NPCComeEvent& event) {
  Visit* const visit = Find(event.eventId);
  if (!visit) return;
  visit->GetOut();
  if (event.eventId != NPCEventModel::nightVisitor) return;
  // The offer is withdrawn first, and then the timer for meetings resumes.
  EventEmitter::Emit(MeetingEvent{.isShowed = false});
  meetings.Resume();
}

void NpcEventMgr::OnAway(NPCAwayEvent& event) {
  if (Visit* const visit = Find(event.eventId)) visit->Leave(event.doAnima);
}

void NpcEventMgr::OnDone(NPCAnimaDoneEvent& event) {
  if (Visit* const visit = Find(event.eventId)) visit->End();
}

// Needs no check for null, as Find makes the night visitor's visit when there is none.
void NpcEventMgr::OnMagic(SkipNightEvent&) { Find(NPCEventModel::nightVisitor)->ShowMagic(); }

}  // namespace Nuvor::Game
