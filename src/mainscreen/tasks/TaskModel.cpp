/*
 * Keeps the unfinished tasks in three chains and moves them on as rewards are taken. InitTaskList
 * builds the chains from the table and leaves out what TaskData holds as finished. Claim asks
 * MayClaim, pays, and hands over to AddFinishTask, which stores the id, takes the task out, fills
 * up empty chains and then tells the listeners.
 */
#include "mainscreen/tasks/TaskModel.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/HostEvents.h"
#include "core/save/KeepTable.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Log.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mainscreen/tasks/TaskData.h"

namespace Nuvor::Game {

using Framework::DateTimeExtensions, Framework::EventEmitter;

// The first task, which the player sees.
static bool IsDone(std::vector<Task>& chain) {
  // Refresh comes before the question, which is why the chain can't be const here.
  if (chain.empty()) return false;
  chain.front().Refresh();
  return chain.front().IsFinish();
}

void TaskModel::InitTaskList() {
  allTask = {};
  for (const Tables::tTask& row : Table<Tables::tTask>::TableValues()) {
    // The type is the index of the chain, so a row with type 3 or more has no place and is left
    // out without a word.
    if (row.type >= allTask.size() || IsFinishTask(row.id)) continue;
    if (Engine::NameOf(row.taskType).empty()) {
      Engine::Log::Error("task {0} is of no known kind", row.id);
      continue;
    }
    allTask[row.type].emplace_back(row);
  }
  FillChains();
}

// Whoever has nothing left to do in one chain helps with the furniture: that lasts longest, and can be bought
// in any order.
void TaskModel::FillChains() {
  std::vector<Task>& furniture = allTask[1];
  for (std::vector<Task>& chain : allTask) {
    // With A, B and C in the furniture and both other chains empty, the first gets B, the other
    // gets C, and A stays. The furniture itself never gives away its first task.
    if (!chain.empty() || furniture.size() < 2) continue;
    chain.push_back(furniture[1]);
    furniture.erase(furniture.begin() + 1);
  }
}

bool TaskModel::IsFinishTask(uint32_t taskId) const { return The<TaskData>().finishTask.Contains(taskId); }

bool TaskModel::MayClaim(uint32_t taskId) {
  return std::ranges::any_of(allTask, [=](std::vector<Task>& chain) {
    return IsDone(chain) && chain.front().Config().id == taskId;
  });
}

bool TaskModel::Claim(uint32_t taskId, Engine::Vector2 from, double wait) {
  if (!MayClaim(taskId)) return false;
  const Tables::tTask& row = *Table<Tables::tTask>::FindItemByID(taskId);
  // A negative reward must become 0 before the cast: -5 would turn into 4294967291.
  BagController::AddItem(EAddWay::Task, row.currencyType, static_cast<uint32_t>(std::max(row.reward, 0)),
                         from, {}, wait);
  AddFinishTask(taskId);
  return true;
}

void TaskModel::AddFinishTask(uint32_t taskId) {
  The<TaskData>().AddFinishTask(taskId);
  for (std::vector<Task>& chain : allTask) {
    // All chains are searched, because FillChains may have moved a furniture task into another
    // one.
    std::erase_if(chain, [=](const Task& task) { return task.Config().id == taskId; });
  }
  // Before the events, so that a listener finds the next tasks in place.
  FillChains();
  EventEmitter::Emit(FinishTaskEvent());
  EventEmitter::Emit(TaskModelChangeEvent());
}

bool TaskModel::ContainsFinishTask() { return std::ranges::any_of(allTask, IsDone); }

bool TaskModel::IsShareRecordReward() const {
  // Strictly less: a stored day that equals today, or lies after it because the clock was set
  // back, gives no reward.
  return DateTimeExtensions::TotalDays(The<TaskData>().shareRecordTime) <
         DateTimeExtensions::TotalDays(DateTimeExtensions::NowSeconds());
}

void TaskModel::FinishShareRecordTask() {
  constexpr uint32_t cash = 30000;
  // Nothing here looks at the stored day, so the caller has to ask IsShareRecordReward first.
  The<TaskData>().FinishDayShareRecordTask(DateTimeExtensions::NowSeconds());
  BagController::AddItem(EAddWay::Task, BagController::id_SOURCE_CASH, cash);
}

template std::unique_ptr<Model> Features::NewModel<TaskModel>(GamePlayer&);
template SavedTable SavedTable::Of<TaskData>(int);

}  // namespace Nuvor::Game
