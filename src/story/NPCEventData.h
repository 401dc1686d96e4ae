#pragma once

#include "core/save/DataTableBase.h"
#include "engine/base/DateTime.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// Offers of those who come to see the boss.
struct NPCEventData : SaveTable<NPCEventData> {
  static constexpr std::string_view name = "NPCEventData";

  Engine::DateTime adTime;                           // the day that eventTimes belongs to
  Engine::OrderedMap<uint32_t, int32_t> eventTimes;  // how often they may still come, by event id
  int32_t cashFirst = 0;                             // 1: the first gift was taken, which is free
  int32_t cashADTimes = 0;                           // gifts that the player wanted to see an advert for

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(
        Field{"adTime", 1, &NPCEventData::adTime}, Field{"eventTimes", 2, &NPCEventData::eventTimes},
        Field{"cashFirst", 3, &NPCEventData::cashFirst}, Field{"cashADTimes", 4, &NPCEventData::cashADTimes});
  }
};

}  // namespace Nuvor::Game
