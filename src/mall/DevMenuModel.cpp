/*
 * Answers questions about inventing dishes and about its shop, from the player's saved data and
 * the global settings. Nothing is changed here.
 */
#include "mall/DevMenuModel.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/tables/GlobalTable.h"
#include "foundation/DateTimeExtensions.h"
#include "mall/DevMenuData.h"

namespace Nuvor::Game {

constexpr uint32_t standardIngredients = 98, specialIngredients = 99;  // global settings

const DevMenuData& DevMenuModel::Data() const { return *player.PlayerData->DevMenuData; }

std::vector<uint32_t> DevMenuModel::DevNeedId() const {
  const std::vector<int32_t>&standard = tGlobal::ListOf(standardIngredients),
        &special = tGlobal::ListOf(specialIngredients);
  std::vector<uint32_t> ids(standard.begin(), standard.end());
  // Must come before the clamp, whose upper bound would be -1 for an empty list.
  if (special.empty()) return ids;
  // A saved choice may lie outside the list: with three special ingredients, 5 becomes 2 and -1
  // becomes 0.
  const int32_t chosen = std::clamp(Data().selectSpIndex, 0, static_cast<int32_t>(special.size()) - 1);
  ids.push_back(static_cast<uint32_t>(special[static_cast<size_t>(chosen)]));
  return ids;
}

int32_t DevMenuModel::GetDevTime() const { return Data().reDevTimes; }
int64_t DevMenuModel::GetDevDay() const { return Data().reDevDay; }

uint32_t DevMenuModel::DevMenuGoodsLeftTimes(uint32_t id) const {
  const DevMenuGoodsData* const goods = Data().goodsDict.Find(id);
  // Compared before subtracting, since the numbers are unsigned. 5 on offer and 3 bought leave 2;
  // 3 on offer and 5 bought leave 0, as does an unknown id.
  return goods && goods->num > goods->boughtTimes ? goods->num - goods->boughtTimes : 0;
}

int64_t DevMenuModel::GetDevMenuShopRefreshCD() const { return Data().devMenuShopRefreshCD; }
bool DevMenuModel::DevMenuShopCanRefresh() const {
  return Framework::DateTimeExtensions::NowSeconds() >= Data().devMenuShopRefreshCD;
}
uint32_t DevMenuModel::GetMenuShopRefreshTimes() const { return Data().devMenuShopRefreshTimes; }
int32_t DevMenuModel::GetDevMenuShopReady() const { return Data().isDevMenuShopReady; }

template std::unique_ptr<Model> Features::NewModel<DevMenuModel>(GamePlayer&);

}  // namespace Nuvor::Game
