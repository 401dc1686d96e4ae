/*
 * Counts down how often each visitor and the meeting may still come on the current day. The limits
 * come from the tAD rows and one global setting; the counts live in NPCEventData beside the day
 * they belong to. CheckDay compares that day with the clock and refills the counts when it is
 * over, MayCome reads them, and SetEventTimes lowers them.
 */
#include "story/NPCEventModel.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/save/KeepTable.h"
#include "core/save/PlayerClock.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "rooms/CompanyModel.h"
#include "story/VisitorOffer.h"

namespace Nuvor::Game {
namespace {

// Calls set(event id, how often it may come in a day).
template <class Set>
void ForEachLimit(Set&& set) {
  for (const Tables::tAD& visitor : Table<Tables::tAD>::TableValues()) set(visitor.id, visitor.eventLimit);
  set(NPCEventModel::meeting, static_cast<int32_t>(tGlobal::NumberOf(Setting::MeetingsADay)));
}

}  // namespace

// Those who are new in the tables have no count yet.
void NPCEventModel::InitEventTimes() {
  ForEachLimit([&](uint32_t eventId, int32_t limit) {
    auto& times = The<NPCEventData>().eventTimes;
    // A count that exists is kept, so entering a scene again refills nothing: with a limit of 3
    // and 1 left, 1 stays.
    if (!times.Contains(eventId)) times.Set(eventId, limit);
  });
  CheckDay();
  // Must follow CheckDay: stamped first, an old day would look like today and its used counts
  // would stay.
  NewAdTime();
}

void NPCEventModel::CheckDay() {
  if (!PlayerClock::IsNewDay(The<NPCEventData>().adTime)) return;
  ResetTimes();
  NewAdTime();
}

void NPCEventModel::ResetTimes() {
  ForEachLimit([&](uint32_t eventId, int32_t limit) { The<NPCEventData>().eventTimes.Set(eventId, limit); });
  The<NPCEventData>().SaveData();
}

void NPCEventModel::NewAdTime() {
  The<NPCEventData>().adTime = Engine::DateTime::Now();
  The<NPCEventData>().SaveData();
}

bool NPCEventModel::MayCome(uint32_t eventId) const {
  if (VisitorOffer::Teaches(eventId) && The<CompanyModel>().SecondsToLearn() == 0) return false;
  const int32_t* const count = The<NPCEventData>().eventTimes.Find(eventId);
  // An id without a count is refused, except the night visitor, who needs none.
  return eventId == nightVisitor || (count && *count > 0);
}

void NPCEventModel::SetEventTimes(uint32_t eventId) {
  if (int32_t* const count = The<NPCEventData>().eventTimes.Find(eventId)) --*count;
  The<NPCEventData>().SaveData();
}

void NPCEventModel::SetCashFirst() {
  The<NPCEventData>().cashFirst = 1;
  The<NPCEventData>().SaveData();
}

void NPCEventModel::SetCashTimes() {
  ++The<NPCEventData>().cashADTimes;
  The<NPCEventData>().SaveData();
}

template std::unique_ptr<Model> Features::NewModel<NPCEventModel>(GamePlayer&);
template SavedTable SavedTable::Of<NPCEventData>(int);

}  // namespace Nuvor::Game
