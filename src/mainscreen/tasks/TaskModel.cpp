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

void TaskModel::InitTaskList() {
  allTask = {};
  for (const Tables::tTask& row : Table<Tables::tTask>::TableValues()) {
    if (row.type >= allTask.size() || IsFinishTask(row.id)) continue;
    if (Engine::NameOf(row.taskType).empty()) {
      Engine::Log::Error("task {0} is of no known kind", row.id);
      continue;
    }
    allTask[row.type].emplace_back(row);
  }
}

bool TaskModel::IsFinishTask(uint32_t taskId) const { return The<TaskData>().finishTask.Contains(taskId); }

void TaskModel::AddFinishTask(uint32_t taskId) {
  The<TaskData>().AddFinishTask(taskId);
  for (std::vector<Task>& chain : allTask) {
    std::erase_if(chain, [=](const Task& task) { return task.Config().id == taskId; });
  }
  EventEmitter::Emit(FinishTaskEvent());
  EventEmitter::Emit(TaskModelChangeEvent());
}

bool TaskModel::ContainsFinishTask() {
  return std::ranges::any_of(allTask, [](std::vector<Task>& chain) {
    if (chain.empty()) return false;
    chain.front().Refresh();
    return chain.front().IsFinish();
  });
}

bool TaskModel::IsShareRecordReward() const {
  return DateTimeExtensions::TotalDays(The<TaskData>().shareRecordTime) <
         DateTimeExtensions::TotalDays(DateTimeExtensions::NowSeconds());
}

void TaskModel::FinishShareRecordTask() {
  constexpr uint32_t cash = 30000;
  The<TaskData>().FinishDayShareRecordTask(DateTimeExtensions::NowSeconds());
  BagController::AddItem(EAddWay::Task, BagController::id_SOURCE_CASH, cash);
}

template std::unique_ptr<Model> Features::NewModel<TaskModel>(GamePlayer&);
template SavedTable SavedTable::Of<TaskData>(int);

}  // namespace Nuvor::Game
