#pragma once

#include <vector>

#include "core/save/DataTableBase.h"
#include "engine/base/DateTime.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// Something to be done so many times in a day.
struct ActivityTask {
  uint32_t id = 0;  // tActivity id
  float current = 0, target = 0;
  bool isFinish = false;  // its points were claimed

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"id", 1, &ActivityTask::id}, Field{"current", 2, &ActivityTask::current},
                             Field{"target", 3, &ActivityTask::target},
                             Field{"isFinish", 4, &ActivityTask::isFinish});
  }
};

// How busy the player was.
struct ActivityData : SaveTable<ActivityData> {
  static constexpr std::string_view name = "ActivityData";

  int32_t dailyActivity = 0, weeklyActivity = 0;        // points
  Engine::DateTime lastTime, lastWeekTime;              // when day and week began
  Engine::OrderedMap<uint32_t, ActivityTask> taskDict;  // by tActivity id
  std::vector<uint32_t> dailyGiftList, weeklyGiftList;  // claimed, tActivityAward ids

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"dailyActivity", 1, &ActivityData::dailyActivity},
                             Field{"weeklyActivity", 2, &ActivityData::weeklyActivity},
                             Field{"lastTime", 3, &ActivityData::lastTime},
                             Field{"lastWeekTime", 4, &ActivityData::lastWeekTime},
                             Field{"taskDict", 5, &ActivityData::taskDict},
                             Field{"dailyGiftList", 6, &ActivityData::dailyGiftList},
                             Field{"weeklyGiftList", 7, &ActivityData::weeklyGiftList});
  }
};

}  // namespace Nuvor::Game
