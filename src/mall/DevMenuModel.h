#pragma once

#include <cstdint>
#include <vector>

#include "core/Model.h"

namespace Nuvor::Game {

struct DevMenuData;

// The kitchen in which dishes are invented, and the shop that serves it. So far it only answers.
class DevMenuModel : public Model {
 public:
  using Model::Model;

  // What the next dish needs: tIngredient ids, the special one last.
  std::vector<uint32_t> DevNeedId() const;
  int32_t GetDevTime() const;  // draws that may be repeated today
  int64_t GetDevDay() const;   // when that day ends

  // --- Shop, by tIngredientShop id

  uint32_t DevMenuGoodsLeftTimes(uint32_t id) const;
  bool DevMenuGoodsCanBuy(uint32_t id) const { return DevMenuGoodsLeftTimes(id) > 0; }
  int64_t GetDevMenuShopRefreshCD() const;  // when it gets new goods
  bool DevMenuShopCanRefresh() const;
  uint32_t GetMenuShopRefreshTimes() const;  // paid for since the last free ones
  int32_t GetDevMenuShopReady() const;       // 1: with goods that the player hasn't seen

 private:
  const DevMenuData& Data() const;
};

}  // namespace Nuvor::Game
