/*
 * Keeps the orders placed with the stores and moves each one from New to Queued or Producing and
 * on to Finished, or to TimeOver if nobody takes it. NotifyOrder lists an order, Accept takes it,
 * NotifyNextOrder hands a queued one to the cook and NotifyFinishOrder closes it. Accept and
 * NotifyFinishOrder call Keep, which saves the taken orders, and Resume reads them back when the
 * store stands again. Stores, couriers and events refer to an order by its number, and 0 means
 * none.
 */
#include "mall/orders/MallOrders.h"

#include <algorithm>
#include <cmath>

#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "core/GamePlayer.h"
#include "core/events/MallEvents.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/KnownItems.h"
#include "engine/base/Routine.h"
#include "engine/base/ToInt.h"
#include "engine/storage/Preferences.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/native/GameAnalytics.h"
#include "mall/MallModel.h"
#include "mall/orders/CookingTime.h"
#include "mall/stores/StoreManager.h"
#include "people/PersonManager.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;
using Tables::tMenu;

void TellStore(uint32_t storeId, bool hasOrder) {
  if (const auto store = StoreManager::GetStoreEntity(storeId)) store->SetOrderState(hasOrder);
}

int64_t Now() { return Framework::DateTimeExtensions::NowSeconds(); }

// These two states are what Keep saves, what DoneTimeOf waits for and what ClearOneDayOrder
// spares.
bool IsTaken(const MallOrder& order) {
  return order.orderState == OrderState::Producing || order.orderState == OrderState::Queued;
}

bool AreTakenForPlayer() {
  return The<MallModel>().IsAutoRecive() || BagController::IsEnough(KnownItems::permanentOrders, 1);
}

}  // namespace

uint32_t MallOrders::NotifyOrder(uint32_t companyId, uint32_t storeId, std::vector<uint32_t> orders,
                                 std::pair<int64_t, int64_t> overTime, bool isGuideOrder) {
  // The rent is noted now, so IncomeOf still reckons with it if the rent of the house has changed
  // by then.
  MallOrder made{.storeId = storeId,
                 .companyId = companyId,
                 .guideOrder = isGuideOrder,
                 .rent = The<FloorModel>().GetTotalRent(),
                 .overTime = overTime,
                 .orders = std::move(orders)};
  const StoreData* const store = mall.GetStoreData(storeId);
  made.Calculate(store ? store->ListMenu : std::vector<uint32_t>());
  // Leaving before the counter goes up means that a refused order uses no number. Numbers begin at
  // 1, as 0 is the answer for no order.
  if (made.orderProduct.empty()) return 0;
  made.orderUId = ++orderUID;
  ListOrders.push_back(std::move(made));
  MallOrder& order = ListOrders.back();

  // Until the first order is finished none is taken here, so that one waits for the player. Later
  // ones are taken at once unless the store is full.
  const bool isTaken = The<MallData>().FirstOrderFinish && AreTakenForPlayer() && !mall.IsFull(storeId);
  if (isTaken) {
    Accept(order);
    ReportOrder(order, 2);
  }
  TellStore(storeId, !isTaken);
  EventEmitter::Emit(CreatOrderEvent{.storeId = storeId, .orderId = order.orderUId});
  RefreshHostBtnOrderState();
  return order.orderUId;
}

MallOrder* MallOrders::GetOrderInfo(uint32_t orderId) {
  const auto order = std::ranges::find(ListOrders, orderId, &MallOrder::orderUId);
  return order == ListOrders.end() ? nullptr : &*order;
}

// A cook who is busy for 40 s earns as much as the whole house in 30.
int32_t MallOrders::PriceOf(const tMenu& dish, int32_t rent) {
  // With a rent of 300, a dish that cooks for 20 s is worth 20 / 40 * 300 = 150. A sellPrice of
  // 120 gives way to that, one of 200 stands.
  return std::max(dish.sellPrice, Engine::ToInt<int32_t>(dish.cookTime / 40.0 * rent));
}

int32_t MallOrders::IncomeOf(const MallOrder& order) const {
  double price = 0;
  for (const uint32_t dish : order.orderProduct) {
    if (const tMenu* const row = Table<tMenu>::FindItemByID(dish)) price += PriceOf(*row, order.rent);
  }
  // In single precision: 1.1 times 10 is 11.
  return Engine::ToInt<int32_t>(std::ceil(mall.GetStoreIncomeBuf(order.storeId) * static_cast<float>(price)));
}

void MallOrders::ReportOrder(const MallOrder& order, int32_t click) const {
  GameAnalytics::NewBusinessEvent(
      "orderget",
      {{"order_click", click}, {"order_income", IncomeOf(order)}, {"star", BagController::GetStarNum()}});
}

// The very first courier sets out when the player sees him.
static Engine::Routine CallFirstCourier(uint32_t storeId, uint32_t orderId) {
  // The ids come by value, so the routine doesn't depend on an order that may be gone when it
  // wakes.
  co_await Engine::Until(
      [] { return Framework::UIManager::GetUILayerParent(eUILayerType::FullScreen)->ChildCount() == 0; });
  PersonManager::NotifyCallDeliver(storeId, orderId);
}

// The store cooks one order after another.
void MallOrders::Accept(MallOrder& order) {
  const auto store = StoreManager::GetStoreEntity(order.storeId);
  const bool isFree = store && store->CurOrderId == 0;
  // A store without an entity counts as busy, so the order is queued.
  order.orderState = isFree ? OrderState::Producing : OrderState::Queued;
  if (isFree) store->NotifyProductByOrderId(order.orderUId);
  if (order.guideOrder) {
    Engine::Routines::Start(CallFirstCourier(order.storeId, order.orderUId));
  } else {
    PersonManager::NotifyCallDeliver(order.storeId, order.orderUId);
  }
  // A time that is set already comes from the save through Resume and stays, so a restart doesn't
  // put off the food. Keep follows last, to save the state and the time together.
  if (order.doneTime == 0) order.doneTime = DoneTimeOf(order);
  Keep(order.storeId);
}

// Behind all others that are taken.
int64_t MallOrders::DoneTimeOf(const MallOrder& order) const {
  // Cooking begins when the last taken order of this store is done, or now if there is none.
  // Accept has already marked this order as taken, but its own doneTime is still 0 and changes
  // nothing. If now is 1000, another order ends at 1060 and this one needs 25.2 s, it ends at 1060
  // + 26 = 1086.
  int64_t begin = Now();
  for (const MallOrder& other : ListOrders) {
    if (other.storeId == order.storeId && IsTaken(other)) begin = std::max(begin, other.doneTime);
  }
  return begin + Engine::ToInt<int64_t>(std::ceil(CookingTime::OfOrder(order)));
}

// The very first order comes again by itself, with its lesson.
void MallOrders::Keep(uint32_t storeId) const {
  StoreData* const store = mall.GetStoreData(storeId);
  if (!store) return;
  // The list is built anew from the states, so a finished order drops out and Resume can't bring
  // it back to be paid twice.
  store->TakenOrders.clear();
  for (const MallOrder& order : ListOrders) {
    if (order.storeId == storeId && IsTaken(order) && !order.guideOrder) store->TakenOrders.push_back(order);
  }
  The<MallData>().SaveData();
  Engine::Preferences::FlushSoon();
}

void MallOrders::Resume(uint32_t storeId) {
  const auto store = StoreManager::GetStoreEntity(storeId);
  const StoreData* const data = mall.GetStoreData(storeId);
  if (!store || !data) return;
  const size_t first = ListOrders.size();
  // All are copied before any is handled, because Accept calls Keep, which clears the very
  // TakenOrders that this loop reads. They are Queued from the start, so that such a Keep also
  // saves those whose turn is still to come.
  for (const MallOrder& taken : data->TakenOrders) {
    MallOrder& order = ListOrders.emplace_back(taken);
    // The saved number may belong to another order by now.
    order.orderUId = ++orderUID;
    order.storeId = storeId;
    order.orderState = OrderState::Queued;
    order.orders = taken.orderProduct;
    order.Calculate(data->ListMenu);
  }
  for (size_t i = first; i < ListOrders.size(); ++i) {
    MallOrder& order = ListOrders[i];
    // With saved times 1060 and 1100 and a clock at 1080, the first is paid at once and the second
    // is taken again, still due at 1100.
    order.doneTime <= Now() ? store->Earn(order.orderUId) : Accept(order);
  }
}

// What waits for a cook goes first, so that none of it is begun now.
void MallOrders::EarnDue() {
  for (const OrderState state : {OrderState::Queued, OrderState::Producing}) {
    for (size_t i = 0; i < ListOrders.size(); ++i) {
      const MallOrder& order = ListOrders[i];
      if (order.orderState != state || order.guideOrder || order.doneTime > Now()) continue;
      if (const auto store = StoreManager::GetStoreEntity(order.storeId)) store->Complete(order.orderUId);
    }
  }
}

bool MallOrders::ReciveOrder(uint32_t orderId) {
  MallOrder* const order = GetOrderInfo(orderId);
  if (!order || order->orderState != OrderState::New || mall.GetStoreWorkerNum(order->storeId) == 0 ||
      mall.IsFull(order->storeId))
    return false;
  Accept(*order);
  // Both calls look for New orders, so they have to come after Accept.
  RefreshHostBtnOrderState();
  RefreshStoreOrderState(order->storeId);
  ReportOrder(*order, 1);
  return true;
}

// The latest one is cooked first.
void MallOrders::ReciveStoreOldOrder(uint32_t storeId) {
  const StoreData* const store = mall.GetStoreData(storeId);
  const bool isWorking =
      store && store->StoreState == StoreState::Open && mall.GetStoreWorkerNum(storeId) > 0;
  if (!isWorking || !AreTakenForPlayer() || mall.IsFull(storeId) || !StoreManager::GetStoreEntity(storeId))
    return;
  // The test comes before the decrement, so the unsigned index ends at 0 without wrapping.
  for (size_t i = ListOrders.size(); i-- > 0;) {
    MallOrder& order = ListOrders[i];
    if (order.storeId == storeId && order.orderState == OrderState::New) Accept(order);
  }
  RefreshHostBtnOrderState();
  TellStore(storeId, false);
}

void MallOrders::NotifyProcessOrder(uint32_t orderId, uint32_t menuId) {
  MallOrder* const order = GetOrderInfo(orderId);
  int32_t* const done = order ? order->dicProductProgress.Find(menuId) : nullptr;
  const int32_t total = done ? *order->dicDisplayItem.Find(menuId) : 0;
  // The count stops at the total: 2 of 2 stays 2. For an unknown order or dish the event says 0 of
  // 0.
  if (done) *done = std::min(*done + 1, total);
  EventEmitter::Emit(RefreshProductProgressEvent{
      .orderId = orderId, .menuId = menuId, .curNum = done ? *done : 0, .totalNum = total});
}

void MallOrders::NotifyFinishOrder(uint32_t storeId, uint32_t orderId) {
  // At step 1 OrderTimer places no orders. The step moves on before the lookup, so they can come
  // again even if this order isn't listed any more.
  if (GuideOrderStep == 1) GuideOrderStep = 2;
  MallOrder* const order = GetOrderInfo(orderId);
  if (!order) return;
  // This has to precede Keep, which goes by the state; otherwise the order would stay in the save
  // and be taken up again.
  order->orderState = OrderState::Finished;
  Keep(storeId);
  EventEmitter::Emit(OrderFinishEvent{.storeId = storeId, .orderId = orderId});
  The<MallData>().SetOpenWaEvent(true);
}

void MallOrders::NotifyFetched(uint32_t storeId) {
  for (MallOrder& order : ListOrders) {
    if (order.storeId == storeId && order.orderState == OrderState::Finished) order.IsFetched = true;
  }
}

uint32_t MallOrders::NotifyNextOrder(uint32_t storeId) {
  // The search runs from the front of the list. No Keep is needed, since Queued and Producing are
  // saved alike and Resume sets Queued in either case.
  const auto next = std::ranges::find_if(ListOrders, [&](const MallOrder& order) {
    return order.storeId == storeId && order.orderState == OrderState::Queued;
  });
  if (next == ListOrders.end()) return 0;
  const uint32_t id = next->orderUId;
  next->orderState = OrderState::Producing;
  EventEmitter::Emit(OrderNextEvent{.storeId = storeId, .orderId = id});
  return id;
}

// This is more than a question: the order found is marked as given out, so the next courier gets
// another one.
uint32_t MallOrders::HasCanDeliverOrder(uint32_t storeId) {
  const auto done = std::ranges::find_if(ListOrders, [&](const MallOrder& order) {
    return order.storeId == storeId && order.orderState == OrderState::Finished && !order.isDeliver;
  });
  if (done == ListOrders.end()) return 0;
  done->isDeliver = true;
  return done->orderUId;
}

void MallOrders::OrderTimeOverLogic() {
  const GameTime now = GameTimeManager::GetCurrGameTime();
  const std::pair<int64_t, int64_t> minute{now.day, now.MinuteOfDay()};
  bool isAnyOver = false;
  for (size_t i = 0; i < ListOrders.size(); ++i) {
    MallOrder& order = ListOrders[i];
    // With a deadline of day 5, minute 840, an order is open at minute 839 of that day, over at
    // 840, and over at any minute of day 6.
    const bool isInTime = minute.first == order.overTime.first && minute < order.overTime;
    if (order.orderState != OrderState::New || isInTime || order.guideOrder) continue;
    order.orderState = OrderState::TimeOver;
    isAnyOver = true;
    EventEmitter::Emit(OrderTimeOverEvent{.storeId = order.storeId, .orderId = order.orderUId});
  }
  if (!isAnyOver) return;
  for (const uint32_t id : StoreManager::DicStore.Keys()) RefreshStoreOrderState(id);
  RefreshHostBtnOrderState();
}

void MallOrders::ClearOneDayOrder() {
  // Finished orders become TimeOver as well, so HasCanDeliverOrder and NotifyFetched pass over
  // them from now on. The entries stay listed, and GetOrderInfo finds them until ClearAllOrder.
  for (size_t i = ListOrders.size(); i-- > 0;) {
    MallOrder& order = ListOrders[i];
    if (IsTaken(order)) continue;
    order.orderState = OrderState::TimeOver;
    EventEmitter::Emit(OrderTimeOverEvent{.storeId = order.storeId, .orderId = order.orderUId});
    order.IsClear = true;
  }
  EventEmitter::Emit(OrderClearAllEvent());
}

void MallOrders::ClearAllOrder() {
  // Keep isn't called here, as it would save an empty list and leave Resume nothing to go on with.
  // orderUID isn't reset either, so an old number can't hit a new order.
  ListOrders.clear();
  if (GuideOrderStep == 1) GuideOrderStep = 0;
}

void MallOrders::RefreshHostBtnOrderState() {
  const auto waiting = std::ranges::find(ListOrders, OrderState::New, &MallOrder::orderState);
  const uint32_t storeId = waiting == ListOrders.end() ? 0 : waiting->storeId;
  EventEmitter::Emit(HostBtnOrderEvent{.storeId = storeId, .isActive = storeId != 0});
}

void MallOrders::RefreshStoreOrderState(uint32_t storeId) { TellStore(storeId, HasNewOrder(storeId)); }

bool MallOrders::HasNewOrder(uint32_t storeId) const {
  return std::ranges::any_of(ListOrders, [storeId](const MallOrder& order) {
    return order.storeId == storeId && order.orderState == OrderState::New;
  });
}

}  // namespace Nuvor::Game
