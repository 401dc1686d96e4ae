#pragma once

#include <string>
#include <vector>

#include "core/save/DataTableBase.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// How a story went on, and its reward.
struct TreeHoleEndInfo {
  uint32_t id = 0;        // tTreeholeEnding id
  int64_t awardTime = 0;  // from then on the reward can be taken; 0: now
  bool hasAward = false;  // it was taken

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"id", 1, &TreeHoleEndInfo::id},
                             Field{"awardTime", 2, &TreeHoleEndInfo::awardTime},
                             Field{"hasAward", 3, &TreeHoleEndInfo::hasAward});
  }
};

// Stories that employees have told, by tTreeholeCondition id.
struct TreeHoldData : SaveTable<TreeHoldData> {
  static constexpr std::string_view name = "TreeHoldData";

  std::string RefreshDateTime;  // the day that TriggerCount belongs to, 2024-03-07
  int32_t TriggerCount = 0;     // told on that day
  std::vector<uint32_t> ListCondtion;
  std::vector<std::string> ListDecorations;  // that appeared in the building
  Engine::OrderedMap<uint32_t, TreeHoleEndInfo> DicEndInfo;
  std::vector<uint32_t> ListWait;  // that could begin and weren't told yet, the next one first

  void LimitTimes(TimeLimit& limit) override;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"RefreshDateTime", 1, &TreeHoldData::RefreshDateTime},
                             Field{"TriggerCount", 2, &TreeHoldData::TriggerCount},
                             Field{"ListCondtion", 3, &TreeHoldData::ListCondtion},
                             Field{"ListDecorations", 4, &TreeHoldData::ListDecorations},
                             Field{"DicEndInfo", 5, &TreeHoldData::DicEndInfo},
                             Field{"ListWait", 6, &TreeHoldData::ListWait});
  }
};

}  // namespace Nuvor::Game
