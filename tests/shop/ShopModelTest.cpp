/*
 * Checks the lasting state of the shop: purchase limits, month and trial card, cash ladder, fund
 * and free gifts. ShopModel decides from the saved ShopData, the wallet and the clock, and
 * ShopGifts::Claim pays out what is due. Time passes only through Wait, and some calls must also
 * be told how many days went by, as the model isn't called by the clock itself. Within a test the
 * steps build on each other.
 */
#include "core/PlayerTest.h"
#include "core/events/HostEvents.h"
#include "core/wallet/KnownItems.h"
#include "shop/ShopGifts.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

class ShopModelTest : public PlayerTest {
 protected:
  // In param2 the star packs name item 3, the stars, and the number needed. The moving packs have
  // -1 there and a value to be reached. The free diamonds come back after 8 hours, the free orders
  // after 240 minutes.
  void SetUp() override {
    PlayerTest::SetUp();
    FillSettings({{Setting::FreeDiamonds, 0, {15, 8}},
                  {Setting::MonthCardDays, 30},
                  {Setting::MonthCardAtOnce, 300},
                  {Setting::MovingPacks, 0, {1003, 1005}},
                  {Setting::StarPacks, 0, {1002, 1004, 1006}},
                  {Setting::Bundles, 0, {8001}},
                  {Setting::Fund, 1013},
                  {Setting::TrialCard, 1800},
                  {Setting::FreeOrderTaking, 0, {30, 240}},
                  {Setting::LadderTime, 604800}});
    Fill<Tables::tShopItem>(
        R"([{"id":1002,"numLimit":1,"param2":[3,20]},{"id":1004,"numLimit":1,"param2":[3,60]},
        {"id":1006,"numLimit":2,"param2":[3,60]},{"id":1003,"numLimit":1,"param2":[-1,101202]},
        {"id":1005,"numLimit":1,"param2":[-1,101203]},{"id":1101,"payType":"Money","payNum":1},
        {"id":8001,"item_content":[1002,1101]}])");
    Fill<Tables::tShopPrice>(R"([{"id":1,"iapId_wx":"gold"}])");
    Fill<Tables::tFund>(R"([{"id":1,"fame":20,"diamond":100},{"id":2,"fame":40},{"id":3,"fame":60}])");
  }
  static constexpr int64_t day = 86400;
  // Moves the wall clock in milliseconds, also backwards if the number is negative. It doesn't
  // tell the model that a day has passed.
  static void Wait(int64_t seconds) { Engine::ClockControl::ShiftWall(seconds * 1000); }
  static ShopModel& Shop() { return The<ShopModel>(); }
  static ShopData& Data() { return The<ShopData>(); }
};

// Purchases and stars add up from row to row: 19 + 1 = 20 stars open 1002, and 40 more open the
// packs at 60. The index is the place in the setting and -1 if nothing is on offer. Pack 1006 may
// be bought twice and so disappears only with the last row.
TEST_F(ShopModelTest, OffersWhatIsReachedAndNotUsedUp) {
  const struct {
    uint32_t bought, stars;
    int32_t index;
    std::vector<uint32_t> packs;
  } cases[] = {{1101, 0, -1, {}},   {1101, 19, -1, {}},          {1101, 1, 0, {1002}},
               {1002, 0, -1, {}},   {1101, 40, 1, {1004, 1006}}, {1006, 0, 1, {1004, 1006}},
               {1006, 0, 1, {1004}}};
  for (const auto& each : cases) {
    Shop().AddBuyTimes(each.bought);
    BagController::AddItem(EAddWay::Task, 3, each.stars);
    EXPECT_EQ(Shop().GetStarPackageIndex(), each.index);
    EXPECT_EQ(Shop().GetStarPackageEnableArr(), each.packs);
  }
  EXPECT_EQ(Shop().GetMovingPackageIndex(101201), -1);
  EXPECT_EQ(Shop().GetMovingPackageEnableArr(101203), (std::vector<uint32_t>{1003, 1005}));
  EXPECT_TRUE(Shop().CheckShopItemEnable(1101)) << "without a limit";

  Tables::tShopFrame shelf;
  shelf.content = {1101, 1002, 1004};
  // Item 1101 could be bought again, but it has been bought already, as has 1002, so the index
  // points to 1004. The bundle counts as done for the same reason.
  EXPECT_EQ(Shop().GetPackageIndex(shelf), 2);
  EXPECT_TRUE(Shop().IsGroupAllDone());
  shelf.content = {1002, 1006};
  // With nothing left the index falls back to 0 and not to -1, so it takes CanBuyTopPackage to
  // tell whether that pack can be had.
  EXPECT_EQ(Shop().GetPackageIndex(shelf), 0);
  EXPECT_FALSE(Shop().CanBuyTopPackage(shelf));
}

// The days left never go below 0, and a renewal is offered with 1 to 5 days left, but neither with
// 6 nor after the end. Every new day also makes the daily gift available again.
TEST_F(ShopModelTest, MonthCardLastsCalendarDays) {
  const struct {
    int32_t left, days, after;
    bool renewal;
  } cases[] = {{2, 3, 0, false}, {0, 3, 0, false}, {2, 1, 1, true}, {6, 1, 5, true}, {7, 1, 6, false}};
  for (const bool isOldSave : {false, true}) {
    for (const auto& each : cases) {
      Shop().SetMonthCard(each.left);
      // An old save knows just the number of days left. With the other two fields at 0 the model
      // has to manage with that number and come to the same result.
      if (isOldSave) Data().MonthCardEnd = Data().MonthCardMost = 0;
      Shop().MonthCardGetDaily();
      Wait(each.days * day);
      Shop().NewDayInMonthCard(each.days);
      EXPECT_EQ(Data().MonthCardDay, each.after);
      EXPECT_EQ(Shop().ShowMonthCardRenewal(), each.renewal);
      EXPECT_FALSE(Shop().IsDailyGet());
    }
  }
  Shop().SetMonthCard(0);
  // A second card is added to the first: 2 * 30 days, and 2 * 300 diamonds at once.
  Shop().NewMonthCard();
  Shop().NewMonthCard();
  EXPECT_EQ(Data().MonthCardDay, 60);
  EXPECT_EQ(BagController::GetDiamondNum(), 600u);
}

// A clock set back must not add days beyond the 30, and one set forward may show 0 but must not
// lose the card for good. Once the clock is right again, all 30 days are back. Old saves have to
// recover just the same, so the end of the card must be worked out before the days are counted
// down.
TEST_F(ShopModelTest, MonthCardOutlivesAClockThatWasWrong) {
  Shop().SetMonthCard(30);
  for (const bool isOldSave : {false, true}) {
    for (const int32_t wrong : {-5000, 5000}) {
      if (isOldSave) Data().MonthCardEnd = Data().MonthCardMost = 0;
      Wait(wrong * day);
      Shop().CountMonthCard(wrong);
      EXPECT_EQ(Data().MonthCardDay, wrong < 0 ? 30 : 0);
      Wait(-wrong * day);
      Shop().CountMonthCard(-wrong);
      EXPECT_EQ(Data().MonthCardDay, 30);
    }
  }
}

TEST_F(ShopModelTest, TrialCardEndsInTime) {
  EXPECT_FALSE(Shop().IsTarialCardValid());
  Shop().SetTarialCardTime(morning);
  // Asked after 0, 900 and 1800 seconds. The card lasts 1800, and the last of these seconds no
  // longer counts.
  for (const bool isValid : {true, true, false}) {
    EXPECT_EQ(Shop().IsTarialCardValid(), isValid);
    Wait(900);
  }
}

// Every minute of an hour is tried, and exactly one of them may open the ladder.
TEST_F(ShopModelTest, LadderOpensAtOneMinuteOfTheDayAndBeginsAnew) {
  Note<OpenCashPackageEvent>([](const OpenCashPackageEvent&) { return "opened"; });
  for (int32_t minute = 0; minute < 60; ++minute) Shop().SetCashPackageTime(minute);
  EXPECT_EQ(TakeEvents(), "opened ");
  Shop().SetCashPackageLevel(2);
  Shop().AddCashGift(1);
  // BeginDay takes the number of days gone by. 2 + 4 = 6 of the 7 days leave 1, with level and
  // gifts still kept. The next day starts a new round, which resets both.
  for (const int32_t days : {2, 4}) Shop().BeginDay(days);
  EXPECT_EQ(Shop().GetCashPackageTime(), 0);
  EXPECT_EQ(Shop().CashPackageDaysLeft(), 1);
  EXPECT_EQ(Shop().GetCashPackageLevel(), 2);
  Shop().BeginDay(1);
  EXPECT_EQ(Shop().CashPackageDaysLeft(), 7);
  EXPECT_EQ(Shop().GetCashPackageLevel(), 0);
  EXPECT_FALSE(Shop().IsCashGiftGet(1));
}

// CheckStarInFund reports a step once: 45 stars pass the one at 40, and asking again with 45 finds
// nothing new. CheckFund tells whether something can be collected and isn't a count, since it
// gives 1 while the steps at 20 and 40 are both open.
TEST_F(ShopModelTest, FundPaysForStarsOnceEach) {
  EXPECT_FALSE(Shop().CheckStarInFund(19));
  EXPECT_TRUE(Shop().CheckStarInFund(45));
  EXPECT_FALSE(Shop().CheckStarInFund(45));
  BagController::AddItem(EAddWay::Task, 3, 45);
  EXPECT_EQ(Shop().CheckFund(), 0) << "not bought";
  Shop().AddBuyTimes(1013);
  EXPECT_EQ(Shop().CheckFund(), 1);
  // Step 2 is noted twice on purpose. It must be stored only once, or the list would hold three
  // entries.
  for (const uint32_t step : {1u, 2u, 2u}) Shop().SetFundNum(step);
  EXPECT_EQ(Shop().CheckFund(), 0);
  EXPECT_EQ(Data().FundList.size(), 2u);
}

// A claim succeeds only when something is due and has to mark it as taken in the same call, so
// that the second try fails. The sums at the end would show a double payment.
TEST_F(ShopModelTest, WhatIsOwedIsPaidOnce) {
  using Gift = ShopGifts::Gift;
  Set(Setting::FreeSnack, 0, {3101, 2, 600});
  Set(Setting::MonthCardPerDay, 50);
  EXPECT_FALSE(ShopGifts::Claim(Gift::MonthCard)) << "there is none";
  EXPECT_FALSE(ShopGifts::Claim(Gift::Orders)) << "nor a store";
  Data().MonthCardDay = 3;
  for (const Gift gift : {Gift::Diamonds, Gift::Snack, Gift::MonthCard}) {
    EXPECT_TRUE(ShopGifts::Claim(gift));
    EXPECT_FALSE(ShopGifts::Claim(gift));
  }
  EXPECT_EQ(BagController::GetDiamondNum(), 15u + 50);
  EXPECT_EQ(BagController::GetItemCount(3101), 2u);

  const Tables::tFund &low = *Table<Tables::tFund>::At(0), &high = *Table<Tables::tFund>::At(1);
  // 20 stars reach the first step but not the one at 40. Stars alone aren't enough, since the fund
  // has to be owned too.
  BagController::AddItem(EAddWay::Task, 3, 20);
  EXPECT_FALSE(ShopGifts::Claim(low)) << "the fund wasn't bought";
  BagController::AddItem(EAddWay::Shop, KnownItems::growthFund, 1);
  EXPECT_TRUE(ShopGifts::Claim(low));
  EXPECT_FALSE(ShopGifts::Claim(low));
  EXPECT_FALSE(ShopGifts::Claim(high));
  EXPECT_EQ(BagController::GetDiamondNum(), 15u + 50 + 100);
}

// Each gift has its own wait. The orders are refused one second before the 4 hours are over and
// given exactly at their end. The diamonds taken at the start then still need 8 - 4 = 4 hours.
TEST_F(ShopModelTest, FreeGiftsComeBack) {
  EXPECT_EQ(Shop().GetShopRedDot(), 1) << "the first diamonds don't wait";
  EXPECT_TRUE(Shop().ClaimFreeDiamond());
  EXPECT_FALSE(Shop().ClaimFreeDiamond());
  EXPECT_TRUE(Shop().ClaimFreeOrder());
  Wait(4 * 3600 - 1);
  EXPECT_FALSE(Shop().ClaimFreeOrder());
  Wait(1);
  EXPECT_TRUE(Shop().ClaimFreeOrder());
  EXPECT_EQ(Shop().GetFreeDiamondCDLeft(), 4 * 3600);
  EXPECT_EQ(Shop().GetShopRedDot(), 0);
  Wait(4 * 3600);
  EXPECT_TRUE(Shop().ClaimFreeDiamond());
  Shop().NewMonthCard();
  EXPECT_EQ(Shop().GetShopRedDot(), 1);
}

}  // namespace
}  // namespace Nuvor::Game
