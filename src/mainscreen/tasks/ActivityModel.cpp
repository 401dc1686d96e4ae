/*
 * Keeps the player's tasks, points and claimed gifts of the day and the week in one saved
 * ActivityData. ActivityChangeEvent raises a task's count until it reaches its target, ClaimTask
 * turns that into daily and weekly points, and OpenGift trades reached points for rewards.
 * BeginNewDay closes what has ended: it claims and hands out what is left over, then clears the
 * counters. Changes end in SaveAndTell, so the save is written before listeners of
 * RefreshActivityEvent look at it.
 */
#include "mainscreen/tasks/ActivityModel.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/HostEvents.h"
#include "core/save/KeepTable.h"
#include "core/save/PlayerClock.h"
#include "core/tables/Table.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/log/ULogger.h"
#include "mainscreen/tasks/ActivityData.h"
#include "shop/Business.h"

namespace Nuvor::Game {
namespace {

using Engine::DateTime;
using Framework::EventEmitter;
using Tables::tActivityAward;

// Both the countdowns and BeginNewDay read these, so they agree on when a day or week turns.
constexpr int32_t firstHour = 8, monday = 1;

// Around the clock, or around the week.
int64_t SecondsUntil(int32_t day, int64_t round) {
  // At 9:30 on weekday 3, with day 0 and a round of 86400, left is -73 hours and -1800 seconds, or
  // -264600. The remainder is -5400, and adding the round gives 81000, which is 22.5 hours.
  const Engine::LocalTime now = DateTime::Now().Parts();
  const int64_t left =
      ((day - now.weekDay) * 24 + firstHour - now.hour) * 3600 - now.minute * 60 - now.second;
  // The remainder of a negative number is negative in C++, hence the added round and the second
  // remainder. The result runs from 0, at the very moment, to round - 1.
  return (left % round + round) % round;
}

}  // namespace

ActivityData& ActivityModel::Data() const { return *player.PlayerData->ActivityData; }

void ActivityModel::RegisterProcessors() {
  // Comes before the registration, so that the first event already finds its task in taskDict.
  InitActivityData();
  EventEmitter::Register<&ActivityModel::AddActivityTaskCount>(this);
}

// The tables may have changed since the last start. What they don't know any more waits in the save.
void ActivityModel::InitActivityData() {
  for (const Tables::tActivity& row : Table<Tables::tActivity>::TableValues()) {
    // Creates the entry when it is new. An old one keeps its count and its claim, and only the
    // target follows the table.
    ActivityTask& task = Data().taskDict[row.id];
    task.id = row.id;
    task.target = static_cast<float>(row.threhold);
  }
  // An unset time means a new save: day and week begin now, instead of being compared with an
  // empty date.
  if (Data().lastTime == DateTime()) Data().lastTime = Data().lastWeekTime = DateTime::Now();
  Data().SaveData();
}

void ActivityModel::SaveAndTell() {
  Data().SaveData();
  EventEmitter::Emit(RefreshActivityEvent());
}

bool ActivityModel::BeginNewDay() {
  const DateTime now = DateTime::Now();
  const Engine::LocalTime parts = now.Parts();
  if (parts.hour < firstHour) return false;
  ActivityData& data = Data();
  const bool isNewDay = PlayerClock::IsNewDay(data.lastTime);
  const bool isNewWeek = parts.weekDay == monday && PlayerClock::IsNewDay(data.lastWeekTime);
  if (isNewDay || isNewWeek) {
    // Tasks come first, because their points may still reach a gift of the day or week that ends.
    // ClaimTask refuses those that aren't ready.
    for (const uint32_t id : data.taskDict.Keys()) ClaimTask(id);
  }
  if (isNewDay) {
    // Must run before the points and the claimed list are cleared, since IsGiftReady judges by
    // both.
    HandOutLate(daily);
    data.lastTime = now;
    data.dailyActivity = 0;
    data.dailyGiftList.clear();
    for (auto& [id, task] : data.taskDict) task.current = 0, task.isFinish = false;
  }
  if (isNewWeek) {
    HandOutLate(weekly);
    data.lastWeekTime = now;
    data.weeklyActivity = 0;
    data.weeklyGiftList.clear();
  }
  if (isNewDay || isNewWeek) SaveAndTell();
  return isNewDay || isNewWeek;
}

void ActivityModel::HandOutLate(int32_t type) {
  for (const tActivityAward& gift : Table<tActivityAward>::TableValues()) {
    if (gift.type != type || !IsGiftReady(gift)) continue;
    const std::vector<RewardItem> given = OpenGift(gift);
    lateGifts.insert(lateGifts.end(), given.begin(), given.end());
  }
}

// Whole days vanish in the remainder by 86400, so any weekday would do here.
int64_t ActivityModel::SecondsToNewDay() { return SecondsUntil(0, 86400); }
int64_t ActivityModel::SecondsToNewWeek() { return SecondsUntil(monday, 7 * 86400); }

bool ActivityModel::IsReady(const ActivityTask& task) {
  return !task.isFinish && task.current >= task.target;
}

void ActivityModel::AddActivityTaskCount(ActivityChangeEvent& event) {
  ActivityTask* const task = Data().taskDict.Find(event.id);
  if (!task) FirmWare::ULogger::Log(2, "there is no activity {0}", event.id);
  // With a target of 3, the third event makes the task ready, and a fourth changes and saves
  // nothing.
  if (!task || task->isFinish || task->current >= task->target) return;
  ++task->current;
  SaveAndTell();
}

bool ActivityModel::ClaimTask(uint32_t id) {
  ActivityTask* const task = Data().taskDict.Find(id);
  const auto* const row = Table<Tables::tActivity>::FindItemByID(id);
  if (!task || !row || !IsReady(*task)) return false;
  const auto points = static_cast<int32_t>(row->reward);
  // Set before SaveAndTell, so that a listener that claims again is refused.
  task->isFinish = true;
  Data().dailyActivity += points;
  Data().weeklyActivity += points;
  SaveAndTell();
  return true;
}

void ActivityModel::AddDailyActivity(int32_t points) {
  Data().dailyActivity += points;
  SaveAndTell();
}

void ActivityModel::AddWeeklyActivity(int32_t points) {
  Data().weeklyActivity += points;
  SaveAndTell();
}

bool ActivityModel::IsGiftReached(const tActivityAward& gift) const {
  return (gift.type == daily ? Data().dailyActivity : Data().weeklyActivity) >= gift.require;
}

bool ActivityModel::IsGiftClaimed(const tActivityAward& gift) const {
  const auto& claimed = gift.type == daily ? Data().dailyGiftList : Data().weeklyGiftList;
  return std::ranges::find(claimed, gift.id) != claimed.end();
}

bool ActivityModel::IsGiftReady(const tActivityAward& gift) const {
  // The type is checked here because IsGiftReached and IsGiftClaimed treat whatever isn't daily as
  // weekly.
  return (gift.type == daily || gift.type == weekly) && IsGiftReached(gift) && !IsGiftClaimed(gift);
}

std::vector<RewardItem> ActivityModel::OpenGift(const tActivityAward& gift) {
  // Without a group there is no reward[0] to read, so such a gift is left unmarked.
  if (!IsGiftReady(gift) || gift.reward.empty()) return {};
  (gift.type == daily ? Data().dailyGiftList : Data().weeklyGiftList).push_back(gift.id);
  // The claim is saved before anything is granted: opening the gift again from a listener yields
  // nothing.
  SaveAndTell();
  return Business::GetGroupReward(static_cast<uint32_t>(gift.reward[0]), {.way = EAddWay::Wheel});
}

bool ActivityModel::IsFinishActivity() const {
  const auto isClaimable = [](const auto& entry) {
    // ClaimTask needs the table row for the points, so a task that is left only in the save
    // doesn't count as claimable.
    return IsReady(entry.second) && Table<Tables::tActivity>::ContainsID(entry.first);
  };
  return std::ranges::any_of(Data().taskDict, isClaimable) ||
         std::ranges::any_of(Table<tActivityAward>::TableValues(),
                             [this](const tActivityAward& gift) { return IsGiftReady(gift); });
}

// Instantiated here, where ActivityData is a complete type; the header only declares it.
template std::unique_ptr<Model> Features::NewModel<ActivityModel>(GamePlayer&);
template SavedTable SavedTable::Of<ActivityData>(int);

}  // namespace Nuvor::Game
