#pragma once

#include "core/save/DataTableBase.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// An offer of the ingredient shop.
struct DevMenuGoodsData {
  uint32_t id = 0;   // tIngredientShop id
  uint32_t num = 0;  // how often it may be bought
  uint32_t boughtTimes = 0;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"id", 1, &DevMenuGoodsData::id}, Field{"num", 2, &DevMenuGoodsData::num},
                             Field{"boughtTimes", 3, &DevMenuGoodsData::boughtTimes});
  }
};

// The kitchen in which dishes are invented, and the shop that serves it.
struct DevMenuData : SaveTable<DevMenuData> {
  static constexpr std::string_view name = "DevMenuData";

  int32_t selectSpIndex = 0;  // special ingredient: its place in Setting::SpecialIngredients
  int32_t reDevTimes = 0;     // draws that may be repeated today
  int64_t reDevDay = 0;       // when that day ends
  Engine::OrderedMap<uint32_t, DevMenuGoodsData> goodsDict;
  int64_t devMenuShopRefreshCD = 0;      // when the shop gets new goods
  uint32_t devMenuShopRefreshTimes = 0;  // paid for since then
  int32_t isDevMenuShopReady = 0;        // 1: with new goods that the player hasn't seen
  uint32_t drawnDish = 0;                // that the player may keep, tMenu id; 0: none

  void LimitTimes(TimeLimit& limit) override;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"selectSpIndex", 1, &DevMenuData::selectSpIndex},
                             Field{"reDevTimes", 2, &DevMenuData::reDevTimes},
                             Field{"reDevDay", 3, &DevMenuData::reDevDay},
                             Field{"goodsDict", 4, &DevMenuData::goodsDict},
                             Field{"devMenuShopRefreshCD", 5, &DevMenuData::devMenuShopRefreshCD},
                             Field{"devMenuShopRefreshTimes", 6, &DevMenuData::devMenuShopRefreshTimes},
                             Field{"isDevMenuShopReady", 7, &DevMenuData::isDevMenuShopReady},
                             Field{"drawnDish", 8, &DevMenuData::drawnDish});
  }
};

}  // namespace Nuvor::Game
