#pragma once

#include <cstdint>
#include <vector>

#include "core/Model.h"
#include "core/tables/Setting.h"
#include "core/tables/ShopTables.h"
#include "foundation/native/NativeImpl.h"
#include "presentation/ui/InputLock.h"
#include "shop/ShopData.h"
#include "shop/ShopItemValueCollect.h"

namespace Nuvor::Game {

// What the player has bought, and what that gives day by day. Each change is saved.
class ShopModel : public Model {
 public:
  using Model::Model;
  void RegisterProcessors() override { earlierOrders = Data().GrantedOrders; }

  // --- Buying, by tShopItem id. ShopPurchaseResultEvent tells how it went.

  // With diamonds at once; with money when the store has answered, or at the latest when the game starts
  // again. Says what is missing or went wrong.
  void BuyShopItem(uint32_t shopItemId, bool showRewardWindow);
  // It was paid for, or not: hands it over, with all that a bundle holds. `isExternal`: as part of one.
  void PayResult(Framework::LocalCode result, uint32_t shopItemId, bool showRewardWindow, bool isExternal);
  // Hands over what was paid for and never arrived. The first time in a run it does so quietly.
  void CheckOrder();
  void CheckOrderResult(bool suc, const std::vector<OrderInfo>& orders);

  // --- What is for sale

  static bool IsSoldHere(const Tables::tShopItem& item);  // in this shop channel
  // The player has what it asks for: stars, say, or a building.
  static bool IsUnlocked(const Tables::tShopItem& item);
  // Its limit isn't reached, and it brings something that the player doesn't have yet.
  bool IsOfUse(const Tables::tShopItem& item) const;
  // The text that says why it would be lost now: minutes of orders without a store, say. 0 when it wouldn't.
  uint32_t WhyNot(const Tables::tShopItem& item) const;
  static uint32_t WhyNoOrders();  // the same of minutes in which orders are taken
  // Something in it is for stores, and there is none yet.
  static bool IsTooEarly(const Tables::tShopItem& item);
  std::string GetIapPriceString(uint32_t shopItemId) const;
  ShopItemValueCollect GetShopItemValue(uint32_t shopItemId) const;
  static ShopItemValueCollect GetShopItemValueByGroupId(uint32_t dropId) {
    return ShopItemValueCollect(dropId);
  }
  // The first bonus in it.
  EnumDefine::ValueProperty GetSingleItemBuff(uint32_t shopItemId) const;
  // Diamonds that come on top from the second time on.
  static uint32_t RepeatBonusOf(const Tables::tShopItem& item);

  // --- What was bought, by tShopItem id

  void AddBuyTimes(uint32_t shopItem);  // one more
  bool BoughtBefore(uint32_t shopItemId) const;
  bool CheckShopItemEnable(uint32_t shopItemId) const;  // its limit isn't reached
  bool CanBuyTopPackage(const Tables::tShopFrame& tShopFrame) const;
  // Position of the first item on a shelf that wasn't bought yet; 0 when all were.
  int32_t GetPackageIndex(const Tables::tShopFrame& tShopFrame) const;
  // The same of the last one whose contents are all of use by now: shelves begin with what is for beginners.
  int32_t NewestPackage(const Tables::tShopFrame& shelf) const;
  // Whether the player has bought all that a bundle holds, and that for every bundle on offer.
  bool IsPackDone(uint32_t id) const;
  bool IsGroupAllDone() const;
  // Packs for players with enough stars, and for those who have moved to a building: all that can be bought
  // now, and the position of the first one in its setting (-1 for none).
  int32_t GetStarPackageIndex() const;
  std::vector<uint32_t> GetStarPackageEnableArr() const;
  int32_t GetMovingPackageIndex(uint32_t floorId) const;
  std::vector<uint32_t> GetMovingPackageEnableArr(uint32_t floorId) const;
  // Whether a payment is open, and for what.
  void SetQueryOrder(bool set, uint32_t itemId);

  // The calendar goes on by so many days, with all that is counted in them.
  void BeginDay(int32_t days);

  // --- Month card: diamonds at once, and a gift each day

  void NewMonthCard();
  void SetMonthCard(int32_t days);  // so many are left, with today
  bool IsMonthlyPassValid() const { return Data().MonthCardDay > 0; }
  bool ShowMonthCardRenewal() const;  // it ends soon
  bool IsDailyGet() const { return Data().isDailyGet == 1; }
  bool IsMonthCardWaiting() const { return IsMonthlyPassValid() && !IsDailyGet(); }  // with today's gift
  void MonthCardGetDaily() { Write(&ShopData::isDailyGet, 1); }                      // the caller pays it
  void NewDayInMonthCard(int32_t day);
  // So many days after the last time; less than none when the clock was put back. By the calendar: a clock
  // that was wrong for a while takes nothing.
  void CountMonthCard(int32_t days);

  // --- Trial card: no adverts for a while

  void SetTarialCardTime(int64_t time) { Write(&ShopData::TrialCardTime, time); }
  int64_t GetTarialCardTime() const { return Data().TrialCardTime; }
  bool IsTarialCardValid() const;

  // --- The weekly ladder of packs, and the offer of bundles

  int32_t GetCashPackageLevel() const { return Data().CashPackLevel; }
  void SetCashPackageLevel(int32_t level);  // 0 begins a new week
  bool IsCashGiftGet(int32_t level) const { return Data().CashGiftLevel.Contains(level); }
  void AddCashGift(int32_t level);
  void ClearCashGift();
  int32_t GetCashPackageTime() const { return Data().CashPackTime; }
  void SetCashPackageTime(int32_t time);  // minutes played today; at one of them the offer opens
  void AddCashPackageDays(int32_t day);
  int32_t CashPackageDaysLeft() const;  // with today
  int64_t GetGroupPackageTime() const { return Data().GroupEndTime; }
  void SetGroupPackageTime(int64_t time) { Write(&ShopData::GroupEndTime, time); }

  // --- Growth fund: diamonds for stars, by tFund step

  bool GetFundNum(uint32_t num) const;  // was claimed
  void SetFundNum(uint32_t id);
  bool GetFundNumisShowed(uint32_t num) const;  // was announced in this run
  void SetFundShowNum(uint32_t id);
  int32_t CheckFund() const;  // 1 when a step can be claimed
  // Whether so many stars reach steps that nobody has announced yet. From now on they count as announced.
  bool CheckStarInFund(int32_t star);

  // --- Free diamonds, and free minutes in which the mall takes orders by itself. Waits are in seconds. Who
  // claims something pays it out.

  int32_t GetFreeDiamondNum() const;
  int32_t GetFreeDiamondCD() const;
  int64_t GetFreeDiamondCDLeft() const;
  bool CanClaimFreeDiamond() const;
  bool ClaimFreeDiamond();
  int32_t GetFreeOrderNum() const;
  int32_t GetFreeOrderCD() const;
  int64_t GetFreeOrderCDLeft() const;
  bool CanClaimFreeOrder() const { return GetFreeOrderCDLeft() <= 0; }
  bool ClaimFreeOrder();

  // --- Badges

  int32_t GetShopRedDot() const;  // gifts that wait
  int32_t ShopOrderRD() const;    // 1 while free minutes wait, and a store for them
  int32_t CountInShop() const;    // all that waits there
  int32_t CountInGiftCenter() const;

 private:
  ShopData& Data() const;

  void PayWithDiamonds(const Tables::tShopItem& item);
  void AskForMoney(const Tables::tShopItem& item, bool showRewardWindow);
  void HearPayment(uint32_t shopItemId, bool showRewardWindow, const NativeCallbackObject& reply);
  void EndWaiting();
  void TellFailure(uint32_t shopItemId, bool showRewardWindow);
  void Deliver(const Tables::tShopItem& item, const std::string& orderId, bool showRewardWindow, bool isLate);
  bool IsGranted(const std::string& orderId) const;
  void ForgetEnded(const std::vector<OrderInfo>& open);

  std::vector<uint32_t> PacksFor(uint32_t progress, Setting setting) const;
  template <class Value>
  void Write(Value ShopData::*member, Value value) {
    Data().*member = value;
    Data().SaveData();
  }

  std::vector<uint32_t> FundShowList;  // steps announced in this run

  bool startUpCheck = true;  // of open orders is still to come
  uint32_t awaited = 0;      // tShopItem of the payment that the store hasn't answered
  uint32_t questioned = 0;   // the same when open orders were last asked for
  int64_t paymentWatch = 0;  // ticker
  Framework::InputLock untilPaid;
  std::vector<std::string> earlierOrders;  // granted before this run
};

}  // namespace Nuvor::Game
