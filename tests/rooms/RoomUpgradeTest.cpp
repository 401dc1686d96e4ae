/*
 * Checks what a room offers for sale, what stands in the way of a purchase, and what buying
 * changes in room, house, wallet and rent. PlacesOf lists the places of a room, OfferFor turns one
 * of them into an offer, MayBuy judges that offer, and Buy charges for it and raises the level.
 * Give raises the level without payment. An offer describes the moment it was made, so the tests
 * ask for a new one after a change unless they want a stale one.
 */
#include "building/BuildingTest.h"
#include "building/newroom/NewRoom.h"
#include "core/events/CompanyEvents.h"
#include "core/events/RoomEvents.h"
#include "rooms/RoomUpgrade.h"

namespace Nuvor::Game {
namespace {

using Answer = RoomUpgrade::Answer;
using Offer = RoomUpgrade::Offer;

// Gives the tests a house with 100 power, none of it used, and 1000 in cash. The first number of a
// cost is the currency, 1 for diamonds and 2 for cash.
class RoomUpgradeTest : public BuildingTest {
 protected:
  void SetUp() override {
    BuildingTest::SetUp();
    // Desks use power and so have a negative power_consume, while the generator's is positive. The
    // printer waits for a member of staff, row 10600101, and that one in turn for the bench, row
    // 10313101. The names 7, 8 and 9 only serve to tell which of them is reported as missing.
    Fill<Tables::tFurniture>(R"([
        {"id":10310401,"furniture_id":103104,"level":1,"cost":[2,100],"power_consume":-3,"progressValue":10},
        {"id":10310402,"furniture_id":103104,"level":2,"cost":[2,400],"power_consume":-5,"progressValue":20},
        {"id":10311101,"furniture_id":103111,"level":1,"cost":[1,30],"name":7,"hire_staffcondition":10600101},
        {"id":10312101,"furniture_id":103121,"level":1,"cost":[2,50],"power_consume":4},
        {"id":10312102,"furniture_id":103121,"level":2,"cost":[2,50],"power_consume":6},
        {"id":10313101,"furniture_id":103131,"level":1,"cost":[2,10],"name":8,"progressValue":10}])");
    Fill<Tables::tPropertyStaff>(R"([
        {"id":10600101,"furniture_id":106001,"level":1,"name":9,"cost":[2,200],"hire_condition":10313101,
         "progressValue":10},
        {"id":10600102,"furniture_id":106001,"level":2,"cost":[2,300],"hire_condition":10313101}])");
    House().TotalPower = 100;
    House().PowerConsume = 0;
    Give(BagController::id_SOURCE_CASH, 1000);
  }
  // Makes a fresh offer from the present state of the room. The place is its number in PlacesOf,
  // and at() throws if there is no such place.
  static Offer OfferAt(const std::string& room, size_t place) {
    return RoomUpgrade::OfferFor(Room(room), RoomUpgrade::PlacesOf(Room(room)).at(place));
  }
};

// Progress and power are differences to the level owned: a desk going from 1 to 2 brings 20 - 10 =
// 10 points and needs 5 - 3 = 2 more power. At the top the next level equals the present one, so
// both are 0. A generator going from 4 to 6 needs 0 and not -2, as it uses no power.
TEST_F(RoomUpgradeTest, OffersTheNextLevel) {
  const struct {
    const char* room;
    size_t place;
    uint32_t owned;
    int32_t level, progress, power;
    bool isTop;
  } cases[] = {{"Office_1", 2, 0, 1, 10, 3, false},
               {"Office_1", 0, 1, 2, 10, 2, false},
               {"Office_1", 0, 2, 2, 0, 0, true},
               {"Office_1", 3, 1, 1, 0, 0, true},
               {"ShuiDianFang_103", 0, 1, 2, 0, 0, false}};
  for (const auto& each : cases) {
    const RoomUpgrade::Place place = RoomUpgrade::PlacesOf(Room(each.room)).at(each.place);
    SetLevel(each.room, place.category, place.index, each.owned);
    const Offer offer = RoomUpgrade::OfferFor(Room(each.room), place);
    EXPECT_EQ(std::tuple(offer.next.level, offer.Progress(), offer.PowerNeed(), offer.isTop),
              std::tuple(each.level, each.progress, each.power, each.isTop))
        << each.room << each.place;
  }
}

// Staff carry the category and index of the bench they sit at, so only isFurniture tells such a
// place from the bench itself.
TEST_F(RoomUpgradeTest, ListsStaffBehindFurnitureExceptTheManagers) {
  EXPECT_EQ(RoomUpgrade::PlacesOf(Room("ManagerRoom_104")).size(), 1u);
  const auto places = RoomUpgrade::PlacesOf(Room("PropertyCenter_100"));
  ASSERT_EQ(places.size(), 4u);
  EXPECT_FALSE(places[3].isFurniture);
  EXPECT_EQ(std::pair(places[3].category, places[3].index), std::pair(bench, 1u));
}

// The post wants a printer, and all desks of level 2.
TEST_F(RoomUpgradeTest, KnowsWhatTheRentGains) {
  EXPECT_EQ(RoomUpgrade::RentGain(Room("Office_1"), OfferAt("Office_1", 1)), 0) << "nobody pays for it yet";
  Companies().NotifyCompanySettle("Office_1", post);
  const struct {
    uint32_t desks[3], printer;
    size_t place;
    int32_t gain;
  } cases[] = {{{2, 2, 0}, 0, 3, 50},
               {{2, 1, 0}, 1, 1, 50},
               {{2, 1, 0}, 0, 1, 0},
               {{2, 2, 0}, 1, 2, -50},
               {{2, 2, 2}, 1, 0, 0}};
  for (const auto& each : cases) {
    for (uint32_t i = 0; i < 3; ++i) SetLevel("Office_1", desk, i, each.desks[i]);
    SetLevel("Office_1", printer, 0, each.printer);
    EXPECT_EQ(RoomUpgrade::RentGain(Room("Office_1"), OfferAt("Office_1", each.place)), each.gain)
        << &each - cases;
    // Working out the gain must leave the room as it was, even though it asks about a level that
    // isn't owned yet.
    EXPECT_EQ(RoomUpgrade::LevelOf(Room("Office_1"), RoomUpgrade::PlacesOf(Room("Office_1"))[1]),
              each.desks[1]);
  }
}

// Several things are in the way at once, and they are cleared one by one to show which is named
// first: power before stars, and money before another purchase.
TEST_F(RoomUpgradeTest, TellsWhatIsInTheWay) {
  RoomData& office = Room("Office_1");
  // The demand for stars goes into a copy, so the row in the table keeps its own values.
  Tables::tRoomType row = *office.RoomConfig;
  row.tStarDemond = {0, 2};
  office.RoomConfig = &row;
  const Offer offer = OfferAt("Office_1", 0);
  // The next desk level needs 2 more power: 99 + 2 is above the 100 of the house, while 98 + 2
  // just fits. Using up the power exactly is allowed.
  House().PowerConsume = 99;
  EXPECT_EQ(RoomUpgrade::MayBuy(office, offer), Answer::Power);
  House().PowerConsume = 98;
  EXPECT_EQ(RoomUpgrade::MayBuy(office, offer), Answer::Stars);
  Give(BagController::id_SOURCE_STAR, 2);
  EXPECT_EQ(RoomUpgrade::MayBuy(office, offer), Answer::Yes);
  const Offer printerOffer = OfferAt("Office_1", 3);
  EXPECT_EQ(RoomUpgrade::MayBuy(office, printerOffer), Answer::Money);
  Give(BagController::id_SOURCE_DIAMOND, 30);
  EXPECT_EQ(RoomUpgrade::MayBuy(office, printerOffer), Answer::OtherFirst);
  EXPECT_EQ(RoomUpgrade::NameOfMissing(office, printerOffer), 9);
  // A refused purchase must cost nothing, although the 30 diamonds would have been enough.
  EXPECT_FALSE(RoomUpgrade::Buy(office, printerOffer, {0, 0}));
  EXPECT_EQ(BagController::GetDiamondNum(), 30u);
}

// The second Buy uses the same offer after the desk has already reached level 2, so it must be
// refused by comparing the offer with the room. Cash drops once, from 1000 to 600, and each event
// is sent once, the one for the room before the one for the desk.
TEST_F(RoomUpgradeTest, IsPaidOnceHoweverOftenOneTaps) {
  Note<BuyFurEvent>([](const BuyFurEvent& event) {
    return Engine::Format("{0}/{1}:{2}", event.category, event.index, event.lvl);
  });
  Note<RoomUpEvent>([](const RoomUpEvent& event) { return event.roomName; });
  RoomData& office = Room("Office_1");
  // The desk brings ten points, and 35 + 10 = 45 is enough for the room to rise to level 1.
  office.RoomExp = 35;
  const Offer offer = OfferAt("Office_1", 1);
  EXPECT_TRUE(RoomUpgrade::Buy(office, offer, {0, 0}));
  EXPECT_FALSE(RoomUpgrade::Buy(office, offer, {0, 0}));
  EXPECT_EQ(BagController::GetCashNum(), 600u);
  EXPECT_EQ(TakeEvents(), "Office_1 103104/1:2 ");
  EXPECT_EQ(std::pair(office.RoomExp, office.RoomLvl), std::pair(45, 1));
  EXPECT_EQ(RoomUpgrade::MayBuy(office, OfferAt("Office_1", 1)), Answer::TopLevel);
}

// Here no scene stands at all.
TEST_F(RoomUpgradeTest, HouseCountsAllThatItIsGiven) {
  const auto give = [](const std::string& room, uint32_t category, uint32_t index) {
    RoomUpgrade::Give(Room(room), {true, category, category, index});
    return std::pair(House().PowerConsume, House().TotalPower);
  };
  EXPECT_EQ(give("Office_1", desk, 0), std::pair(2, 100));
  EXPECT_EQ(give("Office_1", desk, 0), std::pair(2, 100)) << "there is no third level";
  EXPECT_EQ(give("Office_1", desk, 2), std::pair(5, 100));
  EXPECT_EQ(give("ShuiDianFang_103", generator, 0), std::pair(5, 102));
  EXPECT_EQ(give("Office_2", desk, 1), std::pair(5, 102)) << "it isn't built yet";
  // What was given to an unbuilt room counts only once the room is finished, here two small desks
  // at 3 each on top of the 5.
  Floor().ChangeRoomState(Room("Office_2"), RoomState::Building, morning);
  NewRoom::FinishDue();
  EXPECT_EQ(House().PowerConsume, 5 + 3 + 3);
}

// The event must come with the purchase that meets the last wish and not with those before it.
// Desk 2 is missing all the time and doesn't hinder it: only desks that are there have to be of
// level 2.
TEST_F(RoomUpgradeTest, TellsWhenTheTenantsLastWishIsMet) {
  Note<LastWishEvent>([](const LastWishEvent& event) {
    EXPECT_LT(event.rentBefore, event.rentNow);
    return event.roomName;
  });
  RoomData& office = Room("Office_1");
  office.CompanyId = post;
  RoomUpgrade::Give(office, {true, printer, printer, 0});
  RoomUpgrade::Give(office, {true, desk, desk, 0});
  EXPECT_EQ(TakeEvents(), "") << "a small desk is left";
  RoomUpgrade::Give(office, {true, desk, desk, 1});
  EXPECT_EQ(TakeEvents(), "Office_1 ");
}

// The member of staff at place 3 needs the bench at place 1, which has the same index. Hiring and
// promoting go through Buy like furniture, and the refused first try must not show up in the final
// sum.
TEST_F(RoomUpgradeTest, StaffNeedTheirSeat) {
  RoomData& center = Room("PropertyCenter_100");
  Floor().ChangeRoomState(center, RoomState::Built, 0);
  EXPECT_FALSE(RoomUpgrade::Buy(center, OfferAt("PropertyCenter_100", 3), {0, 0}));
  EXPECT_EQ(RoomUpgrade::NameOfMissing(center, OfferAt("PropertyCenter_100", 3)), 8);
  EXPECT_TRUE(RoomUpgrade::Buy(center, OfferAt("PropertyCenter_100", 1), {0, 0}));
  EXPECT_TRUE(RoomUpgrade::Buy(center, OfferAt("PropertyCenter_100", 3), {0, 0}));
  EXPECT_TRUE(RoomUpgrade::Buy(center, OfferAt("PropertyCenter_100", 3), {0, 0}));
  EXPECT_EQ(OfferAt("PropertyCenter_100", 3).owned, 2);
  EXPECT_EQ(BagController::GetCashNum(), 1000u - 10 - 200 - 300);
}

}  // namespace
}  // namespace Nuvor::Game
