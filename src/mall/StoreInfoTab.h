#pragma once

#include <functional>

#include "core/wallet/PriceButton.h"
#include "mall/UIStoreView.h"

namespace Nuvor::Game {

// How a store is doing: its level, and who works and lives there.
class StoreInfoTab {
 public:
  // `changed`: the page may look different now.
  void Init(UIStoreView& view, std::function<void()> changed);
  void Show(UIStoreView& view, uint32_t storeId);

 private:
  void ShowLevel();
  void ShowPosts();
  void LevelUp();

  Engine::Ref<UIStoreView> view;
  uint32_t storeId = 0;
  std::function<void()> changed;
  PriceButton price;
};

}  // namespace Nuvor::Game
