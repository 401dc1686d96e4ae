#include "core/GameScreenTest.h"
#include "core/save/LifeCycleData.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "mainscreen/offers/CashLadder.h"
#include "mainscreen/offers/OfferManners.h"
#include "mainscreen/offers/PackageOffers.h"
#include "mainscreen/offers/TrialCard.h"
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
    manners.emplace().Register();
    ladder.emplace().Register();
    packages.emplace().Register();
    trialCard.emplace().Register();
    The<LifeCycleData>().AddOnlineTime(600);
  }
  void TearDown() override {
    ladder.reset();
    packages.reset();
    trialCard.reset();
    manners.reset();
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

  void WaitSeconds(int count) {
    for (; count > 0; --count) {
      manners->Count();
      Offer::Watch(true);
    }
  }
  // The player comes back after a long pause.
  static void BeginVisit() {
    Framework::GlobalAdaptor::loopAdaptor().onApplicationPause.Raise(true);
    Engine::ClockControl::SetVirtualWall(Engine::Clock::Wall() + 400'000);
    Framework::GlobalAdaptor::loopAdaptor().onApplicationPause.Raise(false);
  }

  static void OfferPackage() { EventEmitter::Emit(OpenShopPakeageEvent{.packageType = 1}); }

  std::optional<OfferManners> manners;
  std::optional<CashLadder> ladder;
  std::optional<PackageOffers> packages;
  std::optional<TrialCard> trialCard;
};

TEST_F(HostOffersTest, NobodyIsOfferedAnythingTooEarlyOrTwiceInAVisit) {
  The<LifeCycleData>().OnlineTime = 599;
  EventEmitter::Emit(OpenCashPackageEvent{.isByMap = true});
  EXPECT_FALSE(ladder->IsOpen());
  The<LifeCycleData>().OnlineTime = 600;
  EventEmitter::Emit(OpenCashPackageEvent{.isByMap = true});
  EXPECT_TRUE(ladder->IsOpen()) << "the one that didn't come doesn't count";
  BagController::AddItem(EAddWay::GM, 3, 20);
  Frames(20);  // it can't be made
  OfferPackage();
  WaitSeconds(99);
  EXPECT_FALSE(packages->IsOpen()) << "one was enough";
  BeginVisit();
  EventEmitter::Emit(OpenCashPackageEvent{.isByMap = true});
  EXPECT_FALSE(ladder->IsOpen()) << "once in a run";
  OfferPackage();
  WaitSeconds(3);
  EXPECT_FALSE(packages->IsOpen());
  WaitSeconds(1);
  EXPECT_TRUE(packages->IsOpen());
}

TEST_F(HostOffersTest, NoOfferComesIntoAJoyfulMoment) {
  BagController::AddItem(EAddWay::GM, 3, 20);
  OfferPackage();
  WaitSeconds(59);
  EXPECT_FALSE(packages->IsOpen());
  EventEmitter::Emit(SkipNightEvent());
  WaitSeconds(9);
  EXPECT_FALSE(packages->IsOpen()) << "the night is being folded up";
  EventEmitter::Emit(SkipDayEvent());
  WaitSeconds(1);
  EXPECT_TRUE(packages->IsOpen());
}

TEST_F(HostOffersTest, EachStepOfTheLadderHasOneGift) {
  EXPECT_FALSE(StepGifts::Take(1));
  Buy(5001, 1);
  EXPECT_FALSE(StepGifts::Take(1));
  Buy(5001);
  EXPECT_TRUE(StepGifts::Take(1));
  EXPECT_FALSE(StepGifts::Take(1));
  EXPECT_FALSE(StepGifts::Take(2));
  EXPECT_EQ(BagController::GetDiamondNum(), 5u);
  Buy(1002);
  EXPECT_EQ(The<ShopModel>().GetCashPackageLevel(), 1);
  Buy(5002);
  EXPECT_TRUE(StepGifts::Take(2));
  EXPECT_FALSE(StepGifts::Take(3));
  EXPECT_EQ(BagController::GetDiamondNum(), 14u);
  EventEmitter::Emit(OpenCashPackageEvent());
  WaitSeconds(9);
  EXPECT_FALSE(ladder->IsOpen()) << "nothing is left to buy";
}

TEST_F(HostOffersTest, TheTrialCardIsOfferedToThoseWhoWatchAdverts) {
  auto& life = The<LifeCycleData>();
  const auto isOffered = [&] {
    EventEmitter::Emit(OpenTrialCardEvent());
    WaitSeconds(4);
    const bool isOpen = trialCard->IsOpen();
    Frames(20);
    BeginVisit();
    return isOpen;
  };
  life.SupAdTimes = 4;
  EXPECT_FALSE(isOffered());
  life.SupAdTimes = 5;
  EXPECT_TRUE(isOffered());
  EXPECT_EQ(life.SupAdTimes, 0);
  life.SupAdTimes = 9;
  The<ShopModel>().SetTarialCardTime(1);
  EXPECT_FALSE(isOffered()) << "had it already";
  The<ShopModel>().SetTarialCardTime(0);
  BagController::AddItem(EAddWay::Shop, 6, 1);
  EXPECT_FALSE(isOffered()) << "sees none anyway";
}

}  // namespace
}  // namespace Nuvor::Game
