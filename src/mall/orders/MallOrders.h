#pragma once

#include <deque>

#include "core/tables/MallTables.h"
#include "engine/base/Ref.h"
#include "mall/orders/MallOrder.h"

namespace Nuvor::Game {

class MallModel;

// What the tenants' employees have ordered from the stores. Orders live until the building is left, but what
// the player has taken is cooked, and paid once, whatever happens to the building or the game.
class MallOrders : public Engine::Referable {
 public:
  explicit MallOrders(MallModel& mall) : mall(mall) {}

  std::deque<MallOrder> ListOrders;
  int32_t GuideOrderStep = 0;  // of the very first order: 1 it is out, 2 it is done

  // Answers its number; 0, and there is no order, when the store can cook nothing of it.
  uint32_t NotifyOrder(uint32_t companyId, uint32_t storeId, std::vector<uint32_t> orders,
                       std::pair<int64_t, int64_t> overTime, bool isGuideOrder);
  MallOrder* GetOrderInfo(uint32_t orderId);
  bool HasNewOrder(uint32_t storeId) const;  // that the player could take
  // Cash for a dish, before the percentages of its store. It follows the rent of the house for 30 s.
  static int32_t PriceOf(const Tables::tMenu& dish, int32_t rent);
  // Cash for what the store cooks of it.
  int32_t IncomeOf(const MallOrder& order) const;

  // The player takes it. False when it isn't new any more, when nobody works there, or when there is no room
  // for its money.
  bool ReciveOrder(uint32_t orderId);
  // All that wait in a store are taken, while that happens by itself.
  void ReciveStoreOldOrder(uint32_t storeId);
  // The store stands again: it goes on with what was taken before. What was done meanwhile is paid.
  void Resume(uint32_t storeId);
  // Minutes have passed at once, as while the game is closed: so it pays for what was done meanwhile.
  void EarnDue();

  // One more of a dish is done.
  void NotifyProcessOrder(uint32_t orderId, uint32_t menuId);
  void NotifyFinishOrder(uint32_t storeId, uint32_t orderId);
  void NotifyFetched(uint32_t storeId);           // the money of all that are finished
  uint32_t NotifyNextOrder(uint32_t storeId);     // begins the next one that waits; 0: none
  uint32_t HasCanDeliverOrder(uint32_t storeId);  // for a courier, who has it then; 0: none

  // Once a second, by the game's clock: what nobody has taken until its hour is over.
  void OrderTimeOverLogic();
  // The stores close: what nobody has taken is over, and what is done needn't be seen any more.
  void ClearOneDayOrder();
  // The building is left. If the very first order was still out, it comes again.
  void ClearAllOrder();

  // Tell the main screen, and the store, which orders wait for the player.
  void RefreshHostBtnOrderState();
  void RefreshStoreOrderState(uint32_t storeId);

 private:
  void Accept(MallOrder& order);
  int64_t DoneTimeOf(const MallOrder& order) const;
  void Keep(uint32_t storeId) const;
  void ReportOrder(const MallOrder& order, int32_t click) const;

  MallModel& mall;
  uint32_t orderUID = 0;
};

}  // namespace Nuvor::Game
