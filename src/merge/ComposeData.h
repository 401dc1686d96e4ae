#pragma once

#include "core/save/DataTableBase.h"
#include "core/tables/MergeTables.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// A generator of ingredients.
struct IngredientPointData {
  uint32_t id = 0;       // tIngredientpoint id
  int32_t times = 0;     // uses left
  int64_t overTime = 0;  // when they ran out

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"id", 1, &IngredientPointData::id},
                             Field{"times", 2, &IngredientPointData::times},
                             Field{"overTime", 3, &IngredientPointData::overTime});
  }
};

// An offer of the stamina shop.
struct StaminaData {
  int32_t adTimes = 0;   // adverts that it may still be had for today
  int64_t overTime = 0;  // when that day ends; 0 before the first advert

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"adTimes", 1, &StaminaData::adTimes},
                             Field{"overTime", 2, &StaminaData::overTime});
  }
};

// The merge board. Its cells count from the top left along the rows.
struct ComposeData : SaveTable<ComposeData> {
  static constexpr std::string_view name = "ComposeData";

  Engine::OrderedMap<uint32_t, IngredientPointData> ingredientPoints;
  Engine::SlotMap<int32_t, uint32_t> posToItem;              // cell to tIngredient id
  int32_t extraPoss = 0;                                     // cells bought
  Engine::OrderedMap<int32_t, uint32_t> posToTreasureChest;  // cells with a chest, and its uses left
  int32_t composeTimes = 0;                                  // merges so far
  int64_t composeAdTime = 0;                                 // last wait that an advert has ended
  Engine::OrderedMap<uint32_t, StaminaData> staminaDict;     // by tStaminaShop id

  void UnlockNewPos() { Write(extraPoss, extraPoss + 1); }
  void AddComposeTimes() { ++composeTimes; }  // saved with the merge

  void LimitTimes(TimeLimit& limit) override;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"ingredientPoints", 1, &ComposeData::ingredientPoints},
                             Field{"posToItem", 2, &ComposeData::posToItem},
                             Field{"extraPoss", 3, &ComposeData::extraPoss},
                             Field{"posToTreasureChest", 4, &ComposeData::posToTreasureChest},
                             Field{"composeTimes", 5, &ComposeData::composeTimes},
                             Field{"composeAdTime", 6, &ComposeData::composeAdTime},
                             Field{"staminaDict", 7, &ComposeData::staminaDict});
  }
};

}  // namespace Nuvor::Game
