#pragma once

#include <functional>
#include <vector>

#include "core/tables/MallTables.h"
#include "mall/page/UIStoreView.h"

namespace Nuvor::Game {

// All dishes of a store: those that it cooks, and how the others can be had.
class StoreMenuTab {
 public:
  // `invent`: the player would like to cook something new.
  void Init(UIStoreView& view, std::function<void()> invent);
  // From the top. Dishes that are new are marked until it is shown again.
  void Show(uint32_t storeId);
  // Something has changed.
  void Refresh() { view->menu->UpdateData(); }

 private:
  struct Card;
  void Fill(const Tables::tMenu& dish, Card& card);

  Engine::Ref<UIStoreView> view;
  std::function<void()> invent;
  uint32_t storeId = 0;
  std::vector<uint32_t> news;  // dishes that the player sees for the first time
};

}  // namespace Nuvor::Game
