/*
 * Checks which offer comes to the player and when. Events propose a ladder, a package or a trial
 * card; the plan, moved on second by second through WaitSeconds(), decides whether one opens,
 * waits or is dropped. It weighs the time online, joyful moments, the rank of the offers and
 * whether this visit has had one. Purchases arrive as result events and release the gifts of the
 * ladder.
 */
#include "core/GameScreenTest.h"
#include "core/save/LifeCycleData.h"
#include "mainscreen/offers/Offers.h"
#include "shop/LadderGifts.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;

// A ladder of two packs: the gift of the first is 5 diamonds, that of the second 9. At 20 stars there is a
// package.
class HostOffersTest : public GameScreenTest {
 protected:
  void SetUp() override {
    GameScreenTest::SetUp();
    FillSettings({{Setting::StarSteps, 0, {20}},
                  {Setting::StarPacks, 0, {1002}},
                  {Setting::CashLadder, 0, {5001, 5002}},
                  {Setting::TrialCard, 1800},
                  {Setting::ExtraGift, 1},
                  {Setting::ExtraGiftChances, 0, {0, 0}},
                  {Setting::LadderTime, 604800}});
    Table<Tables::tItem>::Fill({.items = {{{1}}, {{6}}}});
    Table<Tables::tDropGroup>::Fill({.items = {{{1}, {1}, {100}}, {{51}, {1}, {5}}, {{52}, {1}, {9}}}});
    Table<Tables::tShopItem>::Fill({.items = {Pack(5001, 51), Pack(5002, 52), Pack(1002, 3)}});
    offers.emplace().Register();
    // 600 seconds online are the least at which anything is offered, so each test starts just past
    // that limit.
    The<LifeCycleData>().AddOnlineTime(600);
  }
  void TearDown() override {
    // The offers go first, while what the base fixture has set up still exists.
    offers.reset();
    GameScreenTest::TearDown();
  }

  static Tables::tShopItem Pack(uint32_t id, int32_t gift) {
    Tables::tShopItem pack;
    pack.id = id;
    pack.param2 = {gift, 20};
    return pack;
  }
  static void Buy(uint32_t pack, int32_t result = 0) {
    EventEmitter::Emit(ShopPurchaseResultEvent{.itemId = pack, .result = result});
  }

  // The plan is asked after every single second, as its waiting times have to pass step by step.
  void WaitSeconds(int count) {
    for (; count > 0; --count) {
      Engine::ClockControl::ShiftWall(1000);
      offers->plan.Watch(true);
    }
  }
  // The player comes back after a long pause.
  static void BeginVisit() { Engine::ClockControl::ShiftWall(400'000); }

  static void OfferPackage() { EventEmitter::Emit(OpenShopPakeageEvent{.packageType = 1}); }

  std::optional<Offers> offers;
};

TEST_F(HostOffersTest, NobodyIsOfferedAnythingTooEarlyOrTwiceInAVisit) {
  // One second short of the 600 needed. The refused offer must not use up the ladder's one chance
  // in this run.
  The<LifeCycleData>().OnlineTime = 599;
  EventEmitter::Emit(OpenCashPackageEvent{.isByMap = true});
  EXPECT_FALSE(offers->ladder.IsOpen());
  The<LifeCycleData>().OnlineTime = 600;
  EventEmitter::Emit(OpenCashPackageEvent{.isByMap = true});
  EXPECT_TRUE(offers->ladder.IsOpen()) << "the one that didn't come doesn't count";
  BagController::AddItem(EAddWay::GM, 3, 20);
  Frames(20);  // it can't be made
  OfferPackage();
  WaitSeconds(99);
  EXPECT_FALSE(offers->packages.IsOpen()) << "one was enough";
  BeginVisit();
  EventEmitter::Emit(OpenCashPackageEvent{.isByMap = true});
  EXPECT_FALSE(offers->ladder.IsOpen()) << "once in a run";
  OfferPackage();
  // Even with nothing in the way an offer waits a little: it is still closed after 3 seconds and
  // opens with the fourth.
  WaitSeconds(3);
  EXPECT_FALSE(offers->packages.IsOpen());
  WaitSeconds(1);
  EXPECT_TRUE(offers->packages.IsOpen());
}

TEST_F(HostOffersTest, NoOfferComesIntoAJoyfulMoment) {
  BagController::AddItem(EAddWay::GM, 3, 20);
  OfferPackage();
  // The stars just gained hold the package back for this long; in the test below it is open after
  // 64 seconds.
  WaitSeconds(59);
  EXPECT_FALSE(offers->packages.IsOpen());
  EventEmitter::Emit(SkipNightEvent());
  // Altogether 68 seconds have passed, more than would do without the night. Only the coming day
  // lets the offer through, after the usual 4 seconds.
  WaitSeconds(9);
  EXPECT_FALSE(offers->packages.IsOpen()) << "the night is being folded up";
  EventEmitter::Emit(DayComingEvent());
  WaitSeconds(4);
  EXPECT_TRUE(offers->packages.IsOpen());
}

TEST_F(HostOffersTest, TheMostImportantOfThoseThatWaitComes) {
  BagController::AddItem(EAddWay::GM, 3, 20);
  // Both orders are tried, because the package has to win by its rank and not by having come first
  // or last.
  for (const bool isLadderFirst : {true, false}) {
    for (const bool isLadder : {isLadderFirst, !isLadderFirst}) {
      if (isLadder) {
        EventEmitter::Emit(OpenCashPackageEvent());
      } else {
        OfferPackage();
      }
    }
    WaitSeconds(64);
    EXPECT_TRUE(offers->packages.IsOpen());
    EXPECT_FALSE(offers->ladder.IsOpen());
    // The view can't be made, so these frames end the offer. The ladder that lost must not turn up
    // in the next visit.
    Frames(20);
    BeginVisit();
    WaitSeconds(99);
    EXPECT_FALSE(offers->ladder.IsOpen()) << "who has looked at one needs no other";
  }
}

TEST_F(HostOffersTest, EachStepOfTheLadderHasOneGift) {
  EXPECT_FALSE(LadderGifts::Take(1));
  // A result other than 0 is a failed purchase and releases no gift.
  Buy(5001, 1);
  EXPECT_FALSE(LadderGifts::Take(1));
  Buy(5001);
  EXPECT_TRUE(LadderGifts::Take(1));
  EXPECT_FALSE(LadderGifts::Take(1));
  EXPECT_FALSE(LadderGifts::Take(2));
  EXPECT_EQ(BagController::GetDiamondNum(), 5u);
  // This pack isn't part of the ladder, so the level stays at 1.
  Buy(1002);
  EXPECT_EQ(The<ShopModel>().GetCashPackageLevel(), 1);
  // The second gift adds 9 to the 5 diamonds, which makes 14. There is no third step to take.
  Buy(5002);
  EXPECT_TRUE(LadderGifts::Take(2));
  EXPECT_FALSE(LadderGifts::Take(3));
  EXPECT_EQ(BagController::GetDiamondNum(), 14u);
  // A second order of the same pack pays its 9 diamonds at once, without Take(), so 14 become 23
  // and nothing is left waiting.
  Buy(5002);
  EXPECT_EQ(BagController::GetDiamondNum(), 23u) << "a late order brings its gift along";
  EXPECT_FALSE(LadderGifts::IsAnyWaiting());
  EventEmitter::Emit(OpenCashPackageEvent());
  WaitSeconds(9);
  EXPECT_FALSE(offers->ladder.IsOpen()) << "nothing is left to buy";
}

TEST_F(HostOffersTest, TheTrialCardIsOfferedToThoseWhoWatchAdverts) {
  auto& life = The<LifeCycleData>();
  // Each question ends with a new visit, otherwise the offer before would hold back the next one.
  const auto isOffered = [&] {
    EventEmitter::Emit(OpenTrialCardEvent());
    WaitSeconds(4);
    const bool isOpen = offers->trialCard.IsOpen();
    Frames(20);
    BeginVisit();
    return isOpen;
  };
  life.SupAdTimes = 4;
  EXPECT_FALSE(isOffered());
  // Five adverts are the least, and the offer sets the count back to 0.
  life.SupAdTimes = 5;
  EXPECT_TRUE(isOffered());
  EXPECT_EQ(life.SupAdTimes, 0);
  // Well above five, so that only the card he had, and then item 6, can be the reason for the
  // refusals.
  life.SupAdTimes = 9;
  The<ShopModel>().SetTarialCardTime(1);
  EXPECT_FALSE(isOffered()) << "had it already";
  The<ShopModel>().SetTarialCardTime(0);
  BagController::AddItem(EAddWay::Shop, 6, 1);
  EXPECT_FALSE(isOffered()) << "sees none anyway";
}

}  // namespace
}  // namespace Nuvor::Game
