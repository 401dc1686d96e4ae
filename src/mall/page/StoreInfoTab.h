#pragma once

#include <functional>

#include "core/wallet/PriceButton.h"
#include "mall/StoreUpgrade.h"
#include "mall/stores/StorePosts.h"

namespace Nuvor::Game {

// How a store is doing: its level, and who works and lives there.
class StoreInfoTab {
 public:
  // `changed`: the page may look different now. `leave`: the player goes somewhere else.
  void Init(UIStoreView& view, std::function<void()> changed, std::function<void()> leave);
  void Show(uint32_t storeId);

 private:
  void ShowLevel();
  void ShowPicture(const UIStoreView::Picture& shown, const Tables::tStorelevel& level) const;
  void ShowDishes();
  void ShowPrice();
  void LevelUp();
  void ShowNetWorth(int32_t gained) const;

  Engine::Ref<UIStoreView> view;
  uint32_t storeId = 0;
  StoreUpgrade::Offer offer;  // that the player sees
  std::function<void()> changed;
  PriceButton price;
  StorePosts posts;
};

}  // namespace Nuvor::Game
