/*
 * Works out what an offer's button says and does at this moment. Of sends the special offers to
 * their own rules and treats the rest as ordinary packs; the result is a snapshot that Do carries
 * out later. Fields that a rule leaves out keep their defaults, so a state without an act is one
 * whose button does nothing. Callers should ask again instead of keeping a state, since purchases
 * and the clock change the answer.
 */
#include "shop/OfferState.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/events/HostEvents.h"
#include "core/save/BaseData.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/KnownItems.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/log/ULogger.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/text/LanguageUtility.h"
#include "shop/MonthCardTerms.h"
#include "shop/PackPrice.h"
#include "shop/PaidGoods.h"
#include "shop/PiggyBank.h"
#include "shop/ShopGifts.h"
#include "shop/ShopItemValueCollect.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

using Framework::DateTimeExtensions, Framework::EventEmitter, Framework::LanguageUtility;

const TextId ownedText{42}, goText{26};
const ShopItemId quiet{1011};

OfferState ForSale(uint32_t item) {
  return {.act = OfferState::Act::Buy, .item = item, .text = The<ShopModel>().GetIapPriceString(item)};
}

OfferState Owned() { return {.text = LanguageUtility::ToWords(ownedText)}; }

OfferState MonthCard(uint32_t item) {
  const ShopModel& shop = The<ShopModel>();
  // Three stages: without a valid card it is for sale, with today's gift taken it counts down to
  // midnight without an act, and otherwise the diamonds wait.
  if (!shop.IsMonthlyPassValid()) return ForSale(item);
  if (shop.IsDailyGet()) return {.text = OfferState::TimeToMidnight()};
  return {.act = OfferState::Act::TakeDiamonds,
          .text = LanguageUtility::Number(MonthCardTerms::DiamondsPerDay()),
          .waits = true};
}

OfferState Fund(uint32_t item) {
  // Owning the fund means having its item in the bag. From then on the button leads to the fund,
  // and waits tells whether CheckFund finds something there.
  if (!BagController::IsEnough(KnownItems::growthFund, 1)) return ForSale(item);
  return {.act = OfferState::Act::OpenFund,
          .text = LanguageUtility::ToWords(goText),
          .waits = The<ShopModel>().CheckFund() > 0};
}

OfferState Bank() {
  // A full bank sells the pack of the present rank, which may be another row than the offer that
  // was asked about.
  if (PiggyBank::IsFull()) return ForSale(PiggyBank::Pack());
  return {.act = OfferState::Act::OpenBank, .text = LanguageUtility::ToWords(goText)};
}

}  // namespace

bool OfferState::IsMonthCard(uint32_t shopItem) { return shopItem == tGlobal::NumberOf(Setting::MonthCard); }
bool OfferState::IsFund(uint32_t shopItem) { return shopItem == tGlobal::NumberOf(Setting::Fund); }
bool OfferState::IsQuiet(uint32_t shopItem) { return shopItem == quiet; }
bool OfferState::IsPiggyBank(uint32_t shopItem) { return PiggyBank::IsPack(shopItem); }

std::string OfferState::TimeToMidnight() {
  return LanguageUtility::Duration(DateTimeExtensions::RemainSecondsOfDay(DateTimeExtensions::NowSeconds()));
}

const Tables::tShopItem& OfferState::GoodsOf(const Tables::tShopItem& offer) {
  // Falls back to the offer itself when it is no bank pack or the row isn't found. The result is a
  // reference, possibly to the argument, so that must live as long as the result is used.
  const auto* const bank =
      IsPiggyBank(offer.id) ? Table<Tables::tShopItem>::FindItemByID(PiggyBank::Pack()) : nullptr;
  return bank ? *bank : offer;
}

OfferState OfferState::Of(const Tables::tShopItem& offer) {
  // The special offers come before the check for enabled items, since a card or fund that was
  // bought must still lead to its gifts and not read as owned.
  if (IsMonthCard(offer.id)) return MonthCard(offer.id);
  if (IsFund(offer.id)) return Fund(offer.id);
  if (IsPiggyBank(offer.id)) return Bank();
  if (IsQuiet(offer.id))
    return BagController::IsEnough(KnownItems::adFreePass, 1) ? Owned() : ForSale(offer.id);
  if (!The<ShopModel>().CheckShopItemEnable(offer.id)) return Owned();
  OfferState state = ForSale(offer.id);
  // A locked pack keeps its price on the button, but without an act it can't be bought.
  if (!ShopModel::IsUnlocked(offer)) state.act = Act::Nothing;
  state.formerPrice = PackPrice::GetDoublePrice(state.text, offer.item_pref);
  return state;
}

std::vector<RewardItem> OfferState::ContentsOf(const Tables::tShopItem& offer) {
  // What can't be bought now, a locked pack included, lists its plain drop group, without the
  // doubling or bonus that Preview counts in.
  if (Of(offer).act == Act::Buy) return PaidGoods::Preview(offer);
  std::vector<RewardItem> goods;
  for (const auto& [id, count] : ShopItemValueCollect(offer.dropId).itemNums) {
    const auto* const thing = Table<Tables::tItem>::FindItemByID(id);
    goods.push_back({.id = id, .count = count, .icon = thing ? thing->spicon : ""});
  }
  return goods;
}

void OfferState::Do() const {
  if (act == Act::Buy) {
    FirmWare::ULogger::Log(0, "调起购买");
    The<ShopModel>().BuyShopItem(item, true);
  }
  if (act == Act::OpenBank) EventEmitter::Emit(OpenPiggyBankEvent());
  if (act == Act::OpenFund) ControllerManager::OpenIfClosed(SystemEntry::Fund);
  // The act is tested first, so that Claim runs for the month card alone. When the claim fails,
  // neither the log entry nor the event follows.
  if (act != Act::TakeDiamonds || !ShopGifts::Claim(ShopGifts::Gift::MonthCard)) return;
  FirmWare::ULogger::Log(0, "领取月卡每日奖励");
  EventEmitter::Emit(MonthCardCloseEvent());
}

}  // namespace Nuvor::Game
