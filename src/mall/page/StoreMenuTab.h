#pragma once

#include <vector>

#include "core/tables/MallTables.h"
#include "mall/page/UIStoreView.h"

namespace Nuvor::Game {

// All dishes of a store: those that it cooks, and how the others can be had.
class StoreMenuTab {
 public:
  void Init(UIStoreView& view);
  // From the top. Dishes that are new are marked until it is shown again.
  void Show(uint32_t storeId);
  // Something has changed.
  void Refresh() { view->menu->UpdateData(); }

 private:
  struct Card;
  void Fill(const Tables::tMenu& dish, Card& card);
  void Buy(uint32_t dish);

  Engine::Ref<UIStoreView> view;
  uint32_t storeId = 0;
  std::vector<uint32_t> news;  // dishes that the player sees for the first time
};

}  // namespace Nuvor::Game
