#pragma once

#include <functional>

#include "core/tables/MallTables.h"
#include "core/wallet/PriceButton.h"
#include "mall/stores/StorePosts.h"

namespace Nuvor::Game {

struct StoreData;

// How a store is doing: its level, and who works and lives there.
class StoreInfoTab {
 public:
  // `changed`: the page may look different now. `leave`: the player goes somewhere else.
  void Init(UIStoreView& view, std::function<void()> changed, std::function<void()> leave);
  void Show(uint32_t storeId);

 private:
  void ShowLevel();
  void ShowDishes(const StoreData& store, const Tables::tStorelevel* next);
  void LevelUp();
  void Reward(const Tables::tStorelevel& left) const;

  Engine::Ref<UIStoreView> view;
  uint32_t storeId = 0;
  std::function<void()> changed;
  PriceButton price;
  StorePosts posts;
};

}  // namespace Nuvor::Game
