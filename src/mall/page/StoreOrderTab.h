#pragma once

#include <vector>

#include "mall/orders/MallOrder.h"
#include "mall/page/UIStoreView.h"

namespace Nuvor::Game {

// What tenants have ordered from a store, and the dishes of the order that was tapped.
class StoreOrderTab {
 public:
  void Init(UIStoreView& view);
  // From the top, with the first order selected.
  void Show(uint32_t storeId);
  // Something has changed, and be it only the time.
  void Refresh();
  void Select(uint32_t orderId);  // the first one if there is no such order

  static bool HasOrders(uint32_t storeId);

 private:
  struct Row;
  void Fill(const MallOrder& order, Row& row);
  void ShowDishes();
  void Take(uint32_t orderId);

  Engine::Ref<UIStoreView> view;
  uint32_t storeId = 0, CurOrderId = 0;
  std::vector<uint32_t> shown;  // numbers of orders, from the top
};

}  // namespace Nuvor::Game
