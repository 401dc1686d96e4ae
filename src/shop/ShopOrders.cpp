// The part of ShopModel that sells: what is paid for arrives exactly once, whatever becomes of the game or
// the store's answers.

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/events/ClockEvents.h"
#include "core/events/HostEvents.h"
#include "core/events/ShopEvents.h"
#include "core/save/DBLiteMgr.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "core/wallet/PriceButton.h"
#include "engine/base/Log.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/GameAnalytics.h"
#include "foundation/native/NativeMgr.h"
#include "shop/Business.h"
#include "shop/PackPrice.h"
#include "shop/PaidGoods.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {

using EnumDefine::PayType, Framework::EventEmitter, Framework::LocalCode;
using Framework::TimerMgr, Tables::tShopItem, Tables::tShopPrice;

namespace {

const TextId notPaid{1646};
const ActivityId boughtInShop{1008};

constexpr double longestWait = 60;  // seconds for the store's answer, while the game runs

const tShopItem* ItemOf(uint32_t id) { return Table<tShopItem>::FindItemByID(id); }

}  // namespace

// An unknown item, one without a price and one whose price has no text yet end alike in
// PackPrice::unknown.
std::string ShopModel::GetIapPriceString(uint32_t shopItemId) const {
  const tShopItem* const item = ItemOf(shopItemId);
  const tShopPrice* const price = item ? PaidGoods::PriceOf(*item) : nullptr;
  return !price || price->GetPriceShow().empty() ? PackPrice::unknown : price->GetPriceShow();
}

// --- Buying

void ShopModel::BuyShopItem(uint32_t shopItemId, bool showRewardWindow) {
  const tShopItem* const item = ItemOf(shopItemId);
  if (!item) return Engine::Log::Error("there is no shop item {0} to buy", shopItemId);
  if (item->payType == PayType::Money) AskForMoney(*item, showRewardWindow);
  if (item->payType == PayType::Diamond) PayWithDiamonds(*item);
}

void ShopModel::PayWithDiamonds(const tShopItem& item) {
  // Spans the whole call, so that the diamonds taken by TryPurchase and the goods handed out by
  // PayResult reach the disk together.
  const DBLiteMgr::Together together;
  const PriceButton::Price price{BagController::id_SOURCE_DIAMOND, static_cast<uint32_t>(item.payNum)};
  if (BagController::TryPurchase(EPurchaseWay::Shop, price.item, price.count)) {
    return PayResult(LocalCode::SUCCESS, item.id, true, false);
  }
  PayResult(LocalCode::FAILED, item.id, true, false);
  PriceButton::TellShortage(price);
}

// Sets up the wait before it calls the store: input lock, awaited item, query mark and timer.
// Either HearPayment or CheckOrderResult takes all of it down again through EndWaiting, whichever
// has the answer first.
void ShopModel::AskForMoney(const tShopItem& item, bool showRewardWindow) {
  const tShopPrice* const price = PaidGoods::PriceOf(item);
  if (!price) return PayResult(LocalCode::FAILED, item.id, showRewardWindow, false);
  untilPaid = Framework::InputLock(true);
  awaited = item.id;
  SetQueryOrder(true, item.id);
  const Engine::Ref<ShopModel> self(this);
  // A timer left from an earlier purchase would see the new awaited item and lift its lock too
  // soon.
  TimerMgr::CancelTicker(paymentWatch);
  paymentWatch = TimerMgr::StartTimeTick(longestWait, [self](Framework::TickInfoBase&) {
    // Only the lock goes after the 60 seconds; awaited stays, so that a late reply or the order
    // check can still settle this purchase. Zero means that it is settled already.
    if (!self || self->awaited == 0) return;
    self->untilPaid = {};
    self->CheckOrder();
  });
  // Called last, since a reply that came back at once would otherwise find awaited not yet set and
  // count as unexpected.
  NativeMgr::Pay(
      price->GetIapId(), price->GetPricePay(),
      [self, id = item.id, showRewardWindow](const NativeCallbackObject& reply) {
        if (self) self->HearPayment(id, showRewardWindow, reply);
      },
      price->GetShopName());
}

// Stores answer late, twice, or after the check of open orders has settled the matter.
void ShopModel::HearPayment(uint32_t shopItemId, bool showRewardWindow, const NativeCallbackObject& reply) {
  // Compares items, not orders: a reply about item 5 while item 7 is awaited must leave the lock
  // and timer of 7 alone.
  const bool isAwaited = awaited == shopItemId;
  if (isAwaited) EndWaiting();
  const tShopItem& item = *ItemOf(shopItemId);
  // An unexpected success still delivers, because the money was paid; the order id alone decides
  // whether its goods have gone out before.
  if (reply.iapResult == IapResult::Success && !IsGranted(reply.businessId)) {
    return Deliver(item, reply.businessId, showRewardWindow, false);
  }
  if (!isAwaited) return;
  const tShopPrice* const price = PaidGoods::PriceOf(item);
  GameAnalytics::NewBusinessEvent("order_failure", {{"order_id", reply.businessId},
                                                    {"pay_amount", price->GetPricePay()},
                                                    {"pay_reason", price->GetIapId()},
                                                    {"fail_reason", reply.msg}});
  TellFailure(shopItemId, showRewardWindow);
  // EndWaiting has set awaited to 0, so questioned becomes 0 as well: this check can deliver the
  // order after all, but it won't report the failure a second time.
  CheckOrder();  // the answer may have been damaged on its way
}

void ShopModel::EndWaiting() {
  TimerMgr::CancelTicker(paymentWatch);
  awaited = 0;
  SetQueryOrder(false, 0);
  untilPaid = {};
}

void ShopModel::TellFailure(uint32_t shopItemId, bool showRewardWindow) {
  PayResult(LocalCode::FAILED, shopItemId, showRewardWindow, false);
  Tips::ShowTips(notPaid);
}

// Looks in the saved list, which outlives a restart; each way to Deliver must ask here first.
bool ShopModel::IsGranted(const std::string& orderId) const {
  return std::ranges::count(Data().GrantedOrders, orderId) > 0;
}

// The goods and the note that they were handed over get to the disk together; only then does the order end.
void ShopModel::Deliver(const tShopItem& item, const std::string& orderId, bool showRewardWindow,
                        bool isLate) {
  const tShopPrice& price = *PaidGoods::PriceOf(item);
  const bool isFirst = Data().firstBuy;
  {
    const DBLiteMgr::Together together;
    // Noted before the goods are handed out, so a check of orders that a listener of PayResult
    // sets off already finds this one granted.
    Data().GrantedOrders.push_back(orderId);
    PayResult(LocalCode::SUCCESS, item.id, showRewardWindow, false);
    Data().SaveData(true);
  }
  GameAnalytics::NewBusinessEvent("order_finish", {{"order_id", orderId},
                                                   {"pay_amount", price.GetPricePay()},
                                                   {"pay_reason", price.GetIapId()},
                                                   {"is_first_pay", isFirst},
                                                   {"is_back_pay", isLate}});
  // Stands outside the block, when the save is done. Should the game stop before this line, the
  // order is still open at the store, and CheckOrderResult finds it granted and only ends it.
  NativeMgr::Current().EndOrder(orderId, price.GetIapId(), price.GetPricePay());
}

// Announces the outcome of a purchase, good or bad, and on success hands out the reward.
// isExternal marks the parts of a bundle: they skip the activity event and the upload, so a bundle
// with three members causes one of each, not four.
void ShopModel::PayResult(LocalCode result, uint32_t shopItemId, bool showRewardWindow, bool isExternal) {
  const tShopItem* const item = ItemOf(shopItemId);
  if (!item) return Engine::Log::Error("there is no shop item {0} to hand over", shopItemId);
  const bool isFirst = Data().firstBuy, isPaid = result == LocalCode::SUCCESS;
  ShopPurchaseResultEvent outcome{.itemId = shopItemId, .result = static_cast<int32_t>(result)};
  if (isPaid) {
    EventEmitter::Emit(UpdateTimeEvent());  // what was earned until now, and the day on which it was bought
    outcome.showItemWindow = showRewardWindow;
    outcome.getItems = Business::GetGroupReward(item->dropId, PaidGoods::PolicyOf(*item));
    AddBuyTimes(shopItemId);
    if (!isExternal) EventEmitter::Emit(ActivityChangeEvent{.id = boughtInShop});
  }
  if (const tShopPrice* const price = PaidGoods::PriceOf(*item)) {
    GameAnalytics::NewBusinessEvent("purchase", {{"price", price->GetPricePay() / 100},
                                                 {"product_id", price->GetIapId()},
                                                 {"ap_success", isPaid},
                                                 {"ap_first", isFirst},
                                                 {"ap_Star", BagController::GetStarNum()}});
  }
  EventEmitter::Emit(std::move(outcome));
  if (!isPaid) return;
  if (item->combination == 1) {
    for (const uint32_t member : item->item_content) PayResult(LocalCode::SUCCESS, member, true, true);
  }
  if (!isExternal) player.ForceUploadLocalData({});  // with what others have just noted of it
}

// --- Orders that are still open

void ShopModel::CheckOrder() {
  // Remembers which purchase the question covers; awaited may have changed by the time the list
  // arrives.
  questioned = awaited;
  const Engine::Ref<ShopModel> self(this);
  NativeMgr::Current().QueryOrder([self](bool suc, const std::vector<OrderInfo>& orders) {
    if (self) self->CheckOrderResult(suc, orders);
  });
}

void ShopModel::CheckOrderResult(bool suc, const std::vector<OrderInfo>& orders) {
  // The flag is used up by the first answer, even a failed one. Orders found then are delivered
  // without a reward window, unless the player is waiting for that item.
  const bool isStart = std::exchange(startUpCheck, false);
  const uint32_t marked = awaited;
  bool isDelivered = false;
  for (const OrderInfo& order : orders) {
    const tShopItem* const item = PaidGoods::OfProduct(order.product_id);
    if (IsGranted(order.order_id)) {
      NativeMgr::Current().EndOrder(order.order_id, order.product_id,
                                    item ? PaidGoods::PriceOf(*item)->GetPricePay() : 0);
    } else if (item) {
      isDelivered |= item->id == marked;
      Deliver(*item, order.order_id, !isStart || item->id == marked, true);
    } else {
      Engine::Log::Error("order {0} stays open: nobody knows its product {1}", order.order_id,
                         order.product_id);
    }
  }
  // After a failed query the list may lack orders that are still open, and each missing one would
  // pass for ended.
  if (suc) ForgetEnded(orders);
  // What was begun after the store was asked is still to be answered.
  if (marked != 0 && (isDelivered || (suc && marked == questioned))) {
    EndWaiting();
    if (!isDelivered) TellFailure(marked, false);
  } else if (marked == 0) {
    SetQueryOrder(false, 0);
  }
}

// Orders of this run are kept in mind until the next: the store may yet repeat itself.
void ShopModel::ForgetEnded(const std::vector<OrderInfo>& open) {
  // With A, B and C granted, A and B known from earlier runs and B still open, only A is dropped:
  // B could be delivered again without its note, and C belongs to this run.
  const auto hasEnded = [&](const std::string& id) {
    return std::ranges::count(open, id, &OrderInfo::order_id) == 0 &&
           std::ranges::count(earlierOrders, id) > 0;
  };
  if (std::erase_if(Data().GrantedOrders, hasEnded) > 0) Data().SaveData();
}

}  // namespace Nuvor::Game
