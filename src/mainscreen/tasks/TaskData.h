#pragma once

#include "core/save/DataTableBase.h"
#include "core/save/TimeLimit.h"
#include "engine/base/DateTime.h"
#include "engine/base/OrderedSet.h"

namespace Nuvor::Game {

// The player's tasks. Each operation saves.
struct TaskData : SaveTable<TaskData> {
  static constexpr std::string_view name = "TaskData";

  Engine::OrderedSet<uint32_t> finishTask;  // tTask ids
  int32_t shareTaskState = 0;               // 1: today's reward for sharing was taken
  Engine::DateTime shareLastTime;           // when the day of sharing began
  int64_t shareRecordTime = 0;              // last reward for a shared recording, seconds since 1970

  void AddFinishTask(uint32_t taskId) {
    finishTask.Add(taskId);
    SaveData();
  }
  void LimitTimes(TimeLimit& limit) override { limit.Past(shareRecordTime); }
  void BeginShareDay() {
    shareTaskState = 0;
    Write(shareLastTime, Engine::DateTime::Now());
  }
  void FinishShareTask() { Write(shareTaskState, 1); }
  void FinishDayShareRecordTask(int64_t time) { Write(shareRecordTime, time); }

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"finishTask", 1, &TaskData::finishTask},
                             Field{"shareTaskState", 2, &TaskData::shareTaskState},
                             Field{"shareLastTime", 3, &TaskData::shareLastTime},
                             Field{"shareRecordTime", 4, &TaskData::shareRecordTime});
  }
};

}  // namespace Nuvor::Game
