/*
 * Takes a store through its orders. An order's dishes are laid out in toCook, cooks take them,
 * give them back or report them done, and the last one pays the order and fetches the next. toCook
 * holds what nobody has taken, while unfinished also counts what is on the stove, so an empty
 * toCook doesn't mean that the order is done. OnUpdate sets the opening state every frame, but
 * tends to the queue and the staff about once a second.
 */
#include "mall/stores/StoreEntity.h"

#include <utility>

#include "core/GamePlayer.h"
#include "core/wallet/BagController.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/GameAnalytics.h"
#include "mall/MallModel.h"
#include "people/PersonManager.h"
#include "people/figures/EntityStoreWorker.h"

namespace Nuvor::Game {

StoreEntity::StoreEntity(uint32_t storeId, Engine::Ref<Engine::Object> root)
    : StoreId(storeId),
      Root(root),
      look(storeId, root),
      orders(storeId),
      queue(root ? root->Find("Queue") : nullptr),
      staff(storeId) {}

void StoreEntity::OnUpdate(bool isOpenHour) {
  const StoreData* const data = The<MallModel>().GetStoreData(StoreId);
  isOpen = isOpenHour && data && data->StoreState == StoreState::Open;
  // When the hours end during an order, isOpen turns false but the store stays on duty until
  // CurOrderId is 0. The lamps are touched when this changes, not every frame.
  const bool isNeeded = isOpen || CurOrderId != 0;
  if (std::exchange(isOnDuty, isNeeded) != isNeeded) look.SetLamps(isNeeded);
  if (isOpen) orders.OnUpdate();
  const double now = Framework::TimerMgr::RealtimeSinceStartup();
  if (now - lastSecond < 1) return;
  // Counted from this frame, not from the full second: after 10.3 the next round comes with the
  // first frame at 11.3 or later.
  lastSecond = now;
  queue.RefreshQueuePos();
  staff.CallNext(isOnDuty);
  look.SetStaffed(staff.IsAnyThere());
}

Engine::Vector3 StoreEntity::GetFocusPos() const {
  if (!Root) return Engine::Vector3(0);
  const Engine::Ref<Engine::Object> focus = Root->Find("Focus");
  return focus ? focus->WorldPosition() : Root->WorldPosition();
}

// --- Cooking

void StoreEntity::NotifyProductByOrderId(uint32_t orderId) {
  const MallOrder* const order = The<MallModel>().orders.GetOrderInfo(orderId);
  // An unknown order changes nothing, so after FinishOrder the store simply stays idle with
  // CurOrderId 0.
  if (!order) return;
  CurOrderId = orderId;
  // Reversed, because dishes are taken from the back: an order of 1, 2, 3 is stored as 3, 2, 1 and
  // gives out 1 first. A dish given back lands at the back too and is the next to go.
  toCook = {order->orderProduct.rbegin(), order->orderProduct.rend()};
  unfinished = toCook.size();
}

uint32_t StoreEntity::GetProductId() {
  if (toCook.empty()) return 0;
  const uint32_t next = toCook.back();
  // Removed as it is handed out, so two cooks never get the same entry.
  toCook.pop_back();
  return next;
}

void StoreEntity::NotifyFinishSingleProduct(uint32_t menuId) {
  // Has to come before FinishOrder, which resets CurOrderId.
  The<MallModel>().orders.NotifyProcessOrder(CurOrderId, menuId);
  // Call this once for each dish of the current order; unfinished is unsigned and would wrap below
  // 0.
  if (--unfinished == 0) FinishOrder();
}

void StoreEntity::Complete(uint32_t orderId) {
  // An order that isn't being cooked is just paid, and the current one goes on undisturbed.
  if (orderId != CurOrderId) return Earn(orderId);
  staff.PutDown();
  // Cleared after the cooks put down their work, so a dish given back on the way is dropped as
  // well.
  toCook.clear();
  FinishOrder();
}

float StoreEntity::Progress() const {
  const MallOrder* const order = The<MallModel>().orders.GetOrderInfo(CurOrderId);
  if (!order) return 0;
  const auto dishes = static_cast<float>(order->orderProduct.size());
  float done = dishes - static_cast<float>(unfinished);
  for (const auto& [post, workerId] : The<MallModel>().GetStoreData(StoreId)->DicWorkerInfo) {
    // Dishes under way count in part. With 4 dishes, 2 of them unfinished and one cook at 0.5, the
    // result is (2 + 0.5) / 4 = 0.625.
    const auto cook = PersonManager::GetEntityStoreWorker(workerId);
    if (cook && cook->MenuId != 0) done += cook->MenuDone;
  }
  return done / dishes;
}

void StoreEntity::FinishOrder() {
  // CurOrderId is already 0 when Earn runs, and stays so if no next order is found.
  Earn(std::exchange(CurOrderId, 0));
  NotifyProductByOrderId(The<MallModel>().orders.NotifyNextOrder(StoreId));
  The<MallModel>().SetGuideOrderFinish();
}

// All that was promised when it was taken: a full sign takes no new orders instead.
void StoreEntity::Earn(uint32_t orderId) {
  MallModel& mall = The<MallModel>();
  mall.orders.NotifyFinishOrder(StoreId, orderId);
  const StoreData* const data = mall.GetStoreData(StoreId);
  const MallOrder* const order = mall.orders.GetOrderInfo(orderId);
  // Without a record of the store or the order, the order still counts as finished but brings no
  // money.
  if (!data || !order) return;
  const int32_t income = mall.orders.IncomeOf(*order);
  mall.AddOrderIncome(StoreId, static_cast<uint32_t>(income), UINT32_MAX);
  GameAnalytics::NewBusinessEvent(
      "oderfinish",
      {{"order_income", income}, {"star", BagController::GetStarNum()}, {"store_level", data->Lvl}});
  // FloatIncome looks at what the sign shows, so the sign is brought up to date first.
  look.RefreshIncome();
  look.labels.FloatIncome(income);
}

}  // namespace Nuvor::Game
