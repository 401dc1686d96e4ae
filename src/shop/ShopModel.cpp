/*
 * Keeps count of purchases, cards, the pack ladder, fund steps and free gifts in the player's
 * ShopData, and answers questions about them. Setters change the data and save it; queries work
 * out their answer from the data, the clock and the settings. BeginDay carries the model into a
 * new day. Claiming here just records that something was taken, and the caller pays it out.
 * Announced fund steps are the exception to saving: they live in memory for one run.
 */
#include "shop/ShopModel.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/HostEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Contains.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/log/ULogger.h"
#include "foundation/native/NativeMgr.h"
#include "mall/MallModel.h"
#include "pets/PetModel.h"
#include "shop/LadderGifts.h"
#include "shop/MonthCardTerms.h"

namespace Nuvor::Game {
namespace {

using EnumDefine::PayType;
using Framework::EventEmitter;
using Tables::tShopItem;

// In days left on the month card, including the fifth.
constexpr int32_t renewalDays = 5;

int64_t Now() { return Framework::DateTimeExtensions::NowSeconds(); }
int64_t Today() { return Engine::DateTime::Now().Day(); }

const tShopItem* ItemOf(uint32_t id) { return Table<tShopItem>::FindItemByID(id); }

int32_t FirstPlace(const std::vector<uint32_t>& packs, Setting setting) {
  if (packs.empty()) return -1;
  // The place is counted in the whole setting, not among the packs that can be had. With a setting
  // of 11, 12, 13 and packs 12 and 13 the answer is 1. The packs must come from the same setting,
  // or the place would lie past its end.
  const std::vector<int32_t>& all = tGlobal::ListOf(setting);
  return static_cast<int32_t>(std::ranges::find(all, static_cast<int32_t>(packs.front())) - all.begin());
}

}  // namespace

ShopData& ShopModel::Data() const { return *player.PlayerData->ShopData; }

// --- Purchases

void ShopModel::AddBuyTimes(uint32_t shopItem) {
  // This runs before the item is looked up, so a purchase is counted even when its id has no table
  // row.
  ++Data().BuyTimes[shopItem];
  const tShopItem* const item = ItemOf(shopItem);
  // A purchase with diamonds leaves the flag as it is; the first one for money clears it, so the
  // event is sent once.
  if (Data().firstBuy && item && item->payType == PayType::Money) {
    Data().firstBuy = false;
    // For goods sold for money, payNum is the id of a price row and not an amount.
    const auto* const price = Table<Tables::tShopPrice>::FindItemByID(static_cast<uint32_t>(item->payNum));
    NativeMgr::Current().AfEvent("unique_pu", {{"product_id", price ? price->GetIapId() : ""}});
  }
  Data().SaveData();
}

bool ShopModel::BoughtBefore(uint32_t shopItemId) const {
  const int32_t* const times = Data().BuyTimes.Find(shopItemId);
  return times && *times > 0;
}

bool ShopModel::CheckShopItemEnable(uint32_t shopItemId) const {
  const tShopItem* const item = ItemOf(shopItemId);
  if (!item) return false;
  const int32_t* const times = Data().BuyTimes.Find(shopItemId);
  // A numLimit of 0 means no limit. With a limit of 3, two earlier purchases still allow one more
  // and three don't.
  return item->numLimit == 0 || !times || *times < item->numLimit;
}

bool ShopModel::CanBuyTopPackage(const Tables::tShopFrame& tShopFrame) const {
  return std::ranges::any_of(tShopFrame.content, [this](uint32_t id) { return CheckShopItemEnable(id); });
}

int32_t ShopModel::GetPackageIndex(const Tables::tShopFrame& tShopFrame) const {
  const auto& items = tShopFrame.content;
  const auto next = std::ranges::find_if(items, [this](uint32_t id) { return !BoughtBefore(id); });
  // 0 stands both for an unbought first item and for a shelf bought out, so callers can't tell
  // these apart by the answer.
  return next == items.end() ? 0 : static_cast<int32_t>(next - items.begin());
}

int32_t ShopModel::NewestPackage(const Tables::tShopFrame& shelf) const {
  // The test comes before the decrement, so three items are visited as 2, 1, 0 and an empty shelf
  // skips the loop without the unsigned index being used.
  for (size_t place = shelf.content.size(); place-- > 0;) {
    const tShopItem* const item = ItemOf(shelf.content[place]);
    if (item && !BoughtBefore(item->id) && !IsTooEarly(*item)) return static_cast<int32_t>(place);
  }
  // When nothing unbought is fit for the player yet, the first unbought item is shown even if it
  // comes too early.
  return GetPackageIndex(shelf);
}

bool ShopModel::IsPackDone(uint32_t id) const {
  const tShopItem* const bundle = ItemOf(id);
  // An unknown bundle counts as done, so a stale id in the setting can't keep IsGroupAllDone from
  // becoming true.
  return !bundle ||
         std::ranges::all_of(bundle->item_content, [this](uint32_t item) { return BoughtBefore(item); });
}

bool ShopModel::IsGroupAllDone() const {
  return std::ranges::all_of(tGlobal::ListOf(Setting::Bundles),
                             [this](int32_t id) { return IsPackDone(static_cast<uint32_t>(id)); });
}

// Those of a setting that are still to be had and ask for no more progress than this.
std::vector<uint32_t> ShopModel::PacksFor(uint32_t progress, Setting setting) const {
  std::vector<uint32_t> packs;
  for (const int32_t id : tGlobal::ListOf(setting)) {
    const tShopItem* const pack = ItemOf(static_cast<uint32_t>(id));
    // The requirement is the second value of param2, so packs without one are left out rather than
    // offered to everybody.
    if (!pack || pack->param2.size() < 2 || !CheckShopItemEnable(pack->id)) continue;
    // A requirement of 20 is met by a progress of 20. The order of the setting is kept, and
    // FirstPlace relies on it.
    if (static_cast<uint32_t>(pack->param2[1]) <= progress) packs.push_back(pack->id);
  }
  return packs;
}

int32_t ShopModel::GetStarPackageIndex() const {
  return FirstPlace(GetStarPackageEnableArr(), Setting::StarPacks);
}
std::vector<uint32_t> ShopModel::GetStarPackageEnableArr() const {
  return PacksFor(BagController::GetStarNum(), Setting::StarPacks);
}
int32_t ShopModel::GetMovingPackageIndex(uint32_t floorId) const {
  return FirstPlace(GetMovingPackageEnableArr(floorId), Setting::MovingPacks);
}
std::vector<uint32_t> ShopModel::GetMovingPackageEnableArr(uint32_t floorId) const {
  // Building ids are compared by size: floor 3 also admits packs that ask for 1 or 2.
  return PacksFor(floorId, Setting::MovingPacks);
}

void ShopModel::SetQueryOrder(bool set, uint32_t itemId) {
  // Set before Write, whose save then stores the item and the flag together.
  Data().payItemId = itemId;
  Write(&ShopData::needQueryOrder, set);
}

void ShopModel::BeginDay(int32_t days) {
  NewDayInMonthCard(days);
  // The days must be added before the test below, or a ladder that ends today would last until the
  // next day.
  AddCashPackageDays(days);
  if (CashPackageDaysLeft() <= 0) {
    // The gifts are taken while the level and the list of taken gifts still stand; the next two
    // calls wipe both.
    LadderGifts::TakeAll();
    SetCashPackageLevel(0);
    ClearCashGift();
  }
  SetCashPackageTime(0);
  // Sent last, so that listeners find the new day's level, days and minutes.
  EventEmitter::Emit(RefreshCashPackEvent());
}

// --- Month card

void ShopModel::NewMonthCard() {
  BagController::AddItem(EAddWay::MonthCard, BagController::id_SOURCE_DIAMOND,
                         MonthCardTerms::DiamondsAtOnce());
  // A new card extends the old one: 4 days left and a card of 30 make 34.
  SetMonthCard(Data().MonthCardDay + static_cast<int32_t>(MonthCardTerms::Days()));
  Data().SaveData(true);
}

void ShopModel::SetMonthCard(int32_t days) {
  // MonthCardMost remembers the days granted and later caps the recount when the clock goes back.
  Data().MonthCardDay = Data().MonthCardMost = days;
  // The end is the first day no longer covered. Set to 30 on day 100, it is 130, and on day 129
  // one day is left.
  Data().MonthCardEnd = Today() + days;
  Data().SaveData();
}

bool ShopModel::ShowMonthCardRenewal() const {
  return IsMonthlyPassValid() && Data().MonthCardDay <= renewalDays;
}

void ShopModel::NewDayInMonthCard(int32_t day) {
  CountMonthCard(day);
  // Clears yesterday's claim, so a card that is still valid has a gift waiting again.
  Write(&ShopData::isDailyGet, 0);
}

void ShopModel::CountMonthCard(int32_t days) {
  ShopData& data = Data();
  if (data.MonthCardEnd == 0) {  // saved before the end was
    data.MonthCardMost = std::max(data.MonthCardDay, 0);
    // MonthCardDay was last counted so many days ago, and the end is rebuilt from that day. With
    // 10 left, 3 days gone and today being 103, the end is 110, which leaves 7.
    data.MonthCardEnd = Today() - days + data.MonthCardMost;
  }
  // The rest is worked out anew from the end and not counted down, so a wrong clock does no
  // lasting harm. With an end of 130 and a clock at 95 the result is 30 and not 35 if 30 were
  // granted. MonthCardMost must not be negative, as clamp needs its bounds in order.
  const int64_t left = std::clamp<int64_t>(data.MonthCardEnd - Today(), 0, data.MonthCardMost);
  Write(&ShopData::MonthCardDay, static_cast<int32_t>(left));
}

// --- Trial card

bool ShopModel::IsTarialCardValid() const {
  // TrialCardTime is the moment the card began, with 0 for no card; the setting gives its length
  // in seconds.
  return Data().TrialCardTime > 0 && Now() - Data().TrialCardTime < tGlobal::NumberOf(Setting::TrialCard);
}

// --- The weekly ladder of packs

void ShopModel::SetCashPackageLevel(int32_t level) {
  // The ladder's day count starts again with level 0. Write saves both values.
  if (level == 0) Data().CashPackPassDays = 0;
  Write(&ShopData::CashPackLevel, level);
}

void ShopModel::AddCashGift(int32_t level) {
  Data().CashGiftLevel.Add(level);
  Data().SaveData();
}

void ShopModel::ClearCashGift() {
  Data().CashGiftLevel.Clear();
  Data().SaveData();
}

void ShopModel::SetCashPackageTime(int32_t time) {
  Write(&ShopData::CashPackTime, time);
  // The setting is in seconds and the time in minutes, so 1800 matches at 30. The match is exact:
  // a caller that jumps from 29 to 31 doesn't open the offer.
  if (time != static_cast<int32_t>(tGlobal::NumberOf(Setting::TrialCard) / 60)) return;
  EventEmitter::Emit(OpenCashPackageEvent{.isByMap = false});
}

void ShopModel::AddCashPackageDays(int32_t day) {
  Write(&ShopData::CashPackPassDays, Data().CashPackPassDays + day);
}

int32_t ShopModel::CashPackageDaysLeft() const {
  // A setting of 604800 seconds is 7 days, so 2 days passed leave 5. After a long absence the
  // result can be negative, which is why BeginDay tests for 0 or less.
  return static_cast<int32_t>(tGlobal::NumberOf(Setting::LadderTime) / 86400) - Data().CashPackPassDays;
}

// --- Growth fund

bool ShopModel::GetFundNum(uint32_t num) const { return Engine::Contains(Data().FundList, num); }
bool ShopModel::GetFundNumisShowed(uint32_t num) const { return Engine::Contains(FundShowList, num); }

void ShopModel::SetFundNum(uint32_t id) {
  // Keeps the list free of duplicates and spares a save when nothing changes.
  if (GetFundNum(id)) return;
  Data().FundList.push_back(id);
  Data().SaveData();
}

void ShopModel::SetFundShowNum(uint32_t id) {
  // Not saved, so an unclaimed step can be announced again after a restart.
  if (!GetFundNumisShowed(id)) FundShowList.push_back(id);
}

int32_t ShopModel::CheckFund() const {
  const auto stars = static_cast<int64_t>(BagController::GetStarNum());
  // Without the fund itself no step counts, however many stars there are.
  return BoughtBefore(tGlobal::NumberOf(Setting::Fund)) &&
         std::ranges::any_of(Table<Tables::tFund>::TableValues(), [&](const Tables::tFund& step) {
           return step.fame <= stars && !GetFundNum(step.id);
         });
}

bool ShopModel::CheckStarInFund(int32_t star) {
  bool isNew = false;
  for (const Tables::tFund& step : Table<Tables::tFund>::TableValues()) {
    // Relies on the table being sorted by rising fame; a lower step after a higher one would be
    // missed.
    if (step.fame > star) break;
    if (GetFundNum(step.id) || GetFundNumisShowed(step.id)) continue;
    // The loop goes on after a hit so that one call marks all reached steps. With steps at 10, 20
    // and 30, 25 stars mark two and return true; the same call again returns false.
    SetFundShowNum(step.id);
    isNew = true;
  }
  return isNew;
}

// --- Free diamonds and orders

int32_t ShopModel::GetFreeDiamondNum() const { return tGlobal::NumberOf(Setting::FreeDiamonds, 0); }
// The second value of the setting is in hours: 4 gives 14400 seconds.
int32_t ShopModel::GetFreeDiamondCD() const { return tGlobal::NumberOf(Setting::FreeDiamonds, 1) * 3600; }
int64_t ShopModel::GetFreeDiamondCDLeft() const {
  // Zero or less means that the wait is over, so callers that show a countdown have to expect
  // negative values.
  return Data().LastFreeDiamondTime + GetFreeDiamondCD() - Now();
}

// The first ones don't keep a new player waiting.
bool ShopModel::CanClaimFreeDiamond() const {
  return GetFreeDiamondCDLeft() <= 0 || Data().FirstFreeDiamond == 0;
}

bool ShopModel::ClaimFreeDiamond() {
  if (!CanClaimFreeDiamond()) {
    FirmWare::ULogger::Log(0, "cd 未到");
    return false;
  }
  // Ends the first-time exception. It needs no save of its own, because Write stores it with the
  // time.
  Data().FirstFreeDiamond = 1;
  Write(&ShopData::LastFreeDiamondTime, Now());
  return true;
}

int32_t ShopModel::GetFreeOrderNum() const { return tGlobal::NumberOf(Setting::FreeOrderTaking, 0); }
// Here the second value is in minutes, unlike the hours for diamonds: 30 gives 1800 seconds.
int32_t ShopModel::GetFreeOrderCD() const { return tGlobal::NumberOf(Setting::FreeOrderTaking, 1) * 60; }
int64_t ShopModel::GetFreeOrderCDLeft() const { return Data().LastFreeOrderTime + GetFreeOrderCD() - Now(); }

bool ShopModel::ClaimFreeOrder() {
  if (!CanClaimFreeOrder()) {
    FirmWare::ULogger::Log(0, "cd 未到");
    return false;
  }
  // Starts the next wait from this moment, not from when the last one ran out, so missed gifts
  // don't pile up.
  Write(&ShopData::LastFreeOrderTime, Now());
  return true;
}

// --- Badges

int32_t ShopModel::GetShopRedDot() const { return IsMonthCardWaiting() + CanClaimFreeDiamond(); }
// WhyNoOrders returns the id of a text, and 0 means that nothing speaks against the minutes.
int32_t ShopModel::ShopOrderRD() const { return CanClaimFreeOrder() && WhyNoOrders() == 0; }

int32_t ShopModel::CountInShop() const {
  return GetShopRedDot() + The<PetModel>().CheckSnackRedPointState() + ShopOrderRD();
}
// A waiting month card gift is also part of CountInShop, so adding both totals would count it
// twice.
int32_t ShopModel::CountInGiftCenter() const { return IsMonthCardWaiting() + CheckFund(); }

template std::unique_ptr<Model> Features::NewModel<ShopModel>(GamePlayer&);

}  // namespace Nuvor::Game
