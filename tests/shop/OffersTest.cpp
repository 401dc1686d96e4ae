/*
 * Checks how shop offers are presented: prices made from the store's text, what the button of each
 * offer does at the moment, and the order of the gift bags. OfferState::Of reads the purchases,
 * month card, fund and bank of the player, and both the button and the order of the bags follow
 * from that state. The tests move the player from one state to the next and ask again, so each
 * expectation builds on the steps before it.
 */
#include "core/PlayerTest.h"
#include "core/save/BaseData.h"
#include "core/tables/ShopTables.h"
#include "shop/GiftCenterController.h"
#include "shop/OfferState.h"
#include "shop/PackPrice.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

// The old price is the price divided by what remains after the discount: ¥21 at 30 % gives 21 /
// 0.7 = 30. Dollars are raised to end in a 9, so 4.99 / 0.5 = 9.98 becomes 9.99 and 0.99 / 0.6 =
// 1.65 becomes 1.69. Discounts of 0 and 100 give no old price, the latter also avoiding a division
// by zero. Text that can't be read as a price becomes "Loading".
TEST(PackPrice, ReadsWhatTheStoreHasWritten) {
  const struct {
    const char* price;
    int32_t discount;
    const char* before;
  } discounts[] = {{"¥6", 50, "¥12"},        {"¥30", 50, "¥60"},         {"$4.99", 50, "$9.99"},
                   {"$0.99", 40, "$1.69"},   {"¥21", 30, "¥30"},         {"¥6", 0, ""},
                   {"¥6", 100, ""},          {"Loading", 50, "Loading"}, {"", 50, "Loading"},
                   {"4,99 €", 50, "Loading"}};
  for (const auto& each : discounts)
    EXPECT_EQ(PackPrice::GetDoublePrice(each.price, each.discount), each.before);
  EXPECT_EQ(PackPrice::GetPackPrice("¥6", "¥30"), "¥36");
  // A sum stays exact and isn't rounded up to a 9. One unreadable part makes the whole sum
  // unknown.
  EXPECT_EQ(PackPrice::GetPackPrice("$0.99", "$4.99"), "$5.98");
  EXPECT_EQ(PackPrice::GetPackPrice("$0.99", "Loading"), "Loading");
}

class OffersTest : public PlayerTest {
 protected:
  // The two bank packs belong to the needs 2 and 5 in the same order. Bag 5 has no "show" and
  // therefore must not appear in any order.
  void SetUp() override {
    PlayerTest::SetUp();
    Set(Setting::PiggyNeeds, 0, {2, 5});
    Set(Setting::PiggyPacks, 0, {6001, 6002});
    Set(Setting::MonthCardPerDay, 50);
    Set(Setting::MonthCard, 1012);
    Set(Setting::Fund, 1013);
    Set(Setting::GiftBags, 0, {1, 2, 3, 4, 5});
    Fill<Tables::tShopItem>(
        R"([{"id":1001,"payType":"Money","payNum":1,"numLimit":1,"item_pref":50},{"id":1011,"payType":"Money","payNum":1},
        {"id":1012,"payType":"Money","payNum":1},{"id":1013,"payType":"Money","payNum":1},
        {"id":6001,"payType":"Money","payNum":1},{"id":6002,"payType":"Money","payNum":2}])");
    Fill<Tables::tShopPrice>(R"([{"id":1,"priceShow_wx":"¥6"},{"id":2,"priceShow_wx":"¥30"}])");
    Fill<Tables::tFund>(R"([{"id":1,"fame":20}])");
    Fill<Tables::tGiftBag>(R"([{"id":1,"item":1001,"show":1},{"id":2,"item":1012,"show":1},
        {"id":3,"item":6001,"show":1},{"id":4,"item":1013,"show":1},{"id":5,"item":1011}])");
  }

  // Writes action, item and button text, with "!" if something waits to be collected. The text is
  // included only for purchases, and the action is the bare number of the enum, so reordering Act
  // changes the expected strings.
  static std::string Say(uint32_t item) {
    const OfferState state = OfferState::Of(*Table<Tables::tShopItem>::FindItemByID(item));
    return Engine::Format("{0}/{1}/{2}{3}", static_cast<int>(state.act), state.item,
                          state.act == OfferState::Act::Buy ? state.text : "", state.waits ? "!" : "");
  }
  static std::string Order() {
    std::string order;
    for (const auto* const bag : GiftCenterController::BagsInOrder()) order += std::to_string(bag->id);
    return order;
  }
};

// Each kind of offer goes its own way after the purchase. A pack with a limit of 1 has no action
// left, the month card turns into a daily collection, and the fund gets an action of its own. The
// bank can be bought only when full.
TEST_F(OffersTest, ButtonsGoOnBeingUsefulAfterThePurchase) {
  EXPECT_EQ(Say(1001), "1/1001/¥6");
  The<ShopModel>().AddBuyTimes(1001);
  EXPECT_EQ(Say(1001), "0/0/");

  EXPECT_EQ(Say(1012), "1/1012/¥6");
  The<ShopData>().MonthCardDay = 3;
  EXPECT_EQ(Say(1012), "2/0/!");
  // Do acts on the player's present state and not on the offer, so the second call must notice
  // that today's 50 diamonds are gone.
  OfferState{.act = OfferState::Act::TakeDiamonds}.Do();
  OfferState{.act = OfferState::Act::TakeDiamonds}.Do();
  EXPECT_EQ(BagController::GetDiamondNum(), 50u) << "once a day";
  EXPECT_EQ(Say(1012), "0/0/");

  EXPECT_EQ(Say(1013), "1/1013/¥6");
  BagController::AddItem(EAddWay::Shop, 8, 1);
  EXPECT_EQ(Say(1013), "3/0/");

  EXPECT_EQ(Say(6001), "4/0/") << "the bank isn't full";
  The<BaseData>().SetPiggyRankTarget(2);
  EXPECT_EQ(Say(6001), "1/6001/¥6");
  // The shop still lists 6001, but after the first bank is used its offer leads to 6002, with the
  // price of that pack.
  The<BaseData>().PiggyRankUp();
  The<BaseData>().SetPiggyRankTarget(5);
  EXPECT_EQ(Say(6001), "1/6002/¥30") << "the present one is sold";
  EXPECT_EQ(OfferState::GoodsOf(*Table<Tables::tShopItem>::FindItemByID(6001)).id, 6002u) << "and shown";
}

// Bags that wait for the player come first, sold out ones last, and equals keep the order of the
// setting. Bag 3 moves up when the bank is full. Once the month card waits as well, bag 2 is ahead
// of it again, as it was in the setting.
TEST_F(OffersTest, WhatWaitsForThePlayerLiesOnTop) {
  EXPECT_EQ(Order(), "1234");
  The<ShopModel>().AddBuyTimes(1001);
  EXPECT_EQ(Order(), "2341");
  The<BaseData>().SetPiggyRankTarget(2);
  EXPECT_EQ(Order(), "3241");
  The<ShopData>().MonthCardDay = 3;
  EXPECT_EQ(Order(), "2341");
}

}  // namespace
}  // namespace Nuvor::Game
