#pragma once

#include <cstdint>
#include <vector>

#include "mall/orders/OrderTimer.h"
#include "mall/orders/StoreQueue.h"
#include "mall/stores/StoreLook.h"
#include "mall/stores/StoreStaff.h"

namespace Nuvor::Game {

struct StoreData;

// A store as it stands in the scene. It cooks one order after another.
class StoreEntity : public Engine::Referable {
 public:
  // `root`: where it stands.
  StoreEntity(uint32_t storeId, Engine::Ref<Engine::Object> root);

  const uint32_t StoreId;
  const Engine::Ref<Engine::Object> Root;

  // Every frame. Whether the hours of all stores have begun.
  void OnUpdate(bool isOpenHour);
  // Its cooks are there, and its lamps are lit: during these hours, and until the last order is done.
  bool OnDuty() const { return isOnDuty; }

  // --- Cooking

  uint32_t CurOrderId = 0;  // 0: none
  void NotifyProductByOrderId(uint32_t orderId);
  // For a cook: a dish of the order that nobody cooks yet; 0 for none.
  uint32_t GetProductId();
  // He leaves it to somebody else,
  void GiveBackProduct(uint32_t menuId) { toCook.push_back(menuId); }
  // or it is done.
  void NotifyFinishSingleProduct(uint32_t menuId);
  // A whole order, however far it is.
  void Complete(uint32_t orderId);
  // An order is done: its money lies on the store's sign.
  void Earn(uint32_t orderId);

  // How far the order is, 0 to 1.
  float Progress() const;

  // An order waits for the player, or none does any more.
  void SetOrderState(bool value) { look.SetOrderState(value); }

  Engine::Vector3 GetFocusPos() const;  // where the view goes

  StoreLook look;
  OrderTimer orders;
  StoreQueue queue;
  uint32_t NegativeUID = 0;  // of the troublemaker before it; 0: none

 private:
  void FinishOrder();

  StoreStaff staff;
  std::vector<uint32_t> toCook;
  size_t unfinished = 0;  // those that somebody cooks included
  bool isOpen = false, isOnDuty = false;
  double lastSecond = 0;
};

}  // namespace Nuvor::Game
