/*
 * Checks the advice on what to buy next in an office: the best next place, the cheapest way to a
 * star and the cheapest piece of a wanted level. Furnish brings the same office into a known state
 * before each question, with levels, tenant and cash, so no case depends on the one before.
 * Answers name a place by its number, 0 to 2 for the desks and 3 for the printer. The prices from
 * SetUp decide nearly every case, so a change there means working the expected values out anew.
 */
#include "building/BuildingTest.h"
#include "rooms/RoomAdvice.h"

namespace Nuvor::Game {
namespace {

// Three desks and a printer; the companies want two desks, and the post a printer and desks of the second
// level.
class RoomAdviceTest : public BuildingTest {
 protected:
  // A new desk costs 300 and its second level 1100, a printer 150 and 900. The power is ample, so
  // that it never decides about the advice.
  void SetUp() override {
    BuildingTest::SetUp();
    Fill<Tables::tFurniture>(R"([
        {"id":10310401,"furniture_id":103104,"level":1,"cost":[2,300],"rent_addition":20,"progressValue":10},
        {"id":10310402,"furniture_id":103104,"level":2,"cost":[2,1100],"rent_addition":28,"progressValue":20},
        {"id":10311101,"furniture_id":103111,"level":1,"cost":[2,150],"rent_addition":10,"progressValue":10},
        {"id":10311102,"furniture_id":103111,"level":2,"cost":[2,900],"rent_addition":14,"progressValue":20}])");
    House().TotalPower = 100;
  }

  // Sets everything a case depends on, as the room outlives the single case. A level of 0 leaves
  // the place empty, and a tenant of 0 means that nobody has moved in.
  static RoomData& Furnish(const uint32_t (&desks)[3], uint32_t printers, uint32_t tenant, uint32_t cash) {
    for (uint32_t i = 0; i < 3; ++i) SetLevel("Office_1", desk, i, desks[i]);
    SetLevel("Office_1", printer, 0, printers);
    Room("Office_1").CompanyId = tenant;
    // Giving cash only adds to what is there, so the rest of the last case has to be spent first.
    // Otherwise a case with 1000 could still pay for what it should find too dear.
    BagController::TryPurchase(EPurchaseWay::BuyFur, BagController::id_SOURCE_CASH,
                               BagController::GetCashNum());
    Give(BagController::id_SOURCE_CASH, cash);
    return Room("Office_1");
  }
};

// The order of the rules shows in pairs of rows that differ in one thing. With three small desks,
// a printer and 5000 in cash, the three better desks for 3 * 1100 = 3300 can all be paid, so the
// advice starts with desk 0. With 1000 they can't, and the printer's second level for 900 is named
// instead. Once a new small desk would break the tenant's wish, the empty place 2 is no longer
// advised.
TEST_F(RoomAdviceTest, NamesWhatPaysBackSoonest) {
  const struct {
    uint32_t desks[3], printer, tenant, cash;
    std::optional<size_t> next;
    const char* why;
  } cases[] = {{{1, 0, 0}, 0, 0, 5000, 1, "without a second desk nobody moves in"},
               {{1, 0, 0}, 0, 0, 200, 1, "whatever else could be paid"},
               {{1, 1, 0}, 0, 0, 5000, 3, "the cheaper one of two empty places"},
               {{1, 1, 0}, 1, 0, 5000, 2, "an empty place before a better desk"},
               {{2, 1, 2}, 2, 0, 5000, 1, "what is left"},
               {{1, 1, 1}, 0, post, 5000, 3, "a cheap wish before a dear one"},
               {{1, 1, 1}, 1, post, 5000, 0, "the tenant pays for all its wishes together"},
               {{1, 1, 1}, 1, post, 1000, 3, "what can be paid"},
               {{1, 2, 0}, 1, post, 5000, 0, "a new desk would have to be a better one"},
               {{2, 2, 0}, 1, post, 5000, 3, "it would cost rent here"},
               {{2, 2, 0}, 2, post, 5000, std::nullopt, "so nothing is left"}};
  for (const auto& each : cases) {
    RoomData& office = Furnish(each.desks, each.printer, each.tenant, each.cash);
    EXPECT_EQ(RoomAdvice::Next(office), each.next) << each.why;
  }
}

// Each level of a piece brings ten points.
TEST_F(RoomAdviceTest, FindsTheCheapestWayToAStar) {
  using Way = std::optional<std::pair<int64_t, size_t>>;
  const struct {
    uint32_t desks[3], printer, tenant, cash;
    int32_t points;
    Way way;
    const char* why;
  } cases[] = {{{1, 1, 0}, 0, 0, 5000, 30, Way({150 + 300 + 900, 3}), "the printer is the cheapest"},
               {{1, 0, 0}, 0, 0, 5000, 10, Way({300, 1}), "but somebody has to move in"},
               {{1, 1, 0}, 0, 0, 5000, 90, {}, "not even with everything"},
               {{2, 2, 0}, 1, post, 5000, 10, Way({900, 3}), "the new desk has to be a better one"},
               {{2, 2, 0}, 1, post, 5000, 20, Way({300 + 1100, 2}), "which is still cheaper here"},
               {{2, 2, 0}, 1, post, 1000, 20, {}, "but half of it would cost rent"}};
  for (const auto& each : cases) {
    RoomData& office = Furnish(each.desks, each.printer, each.tenant, each.cash);
    // Puts the room exactly this many points short of the first entry in its progress table,
    // whatever that entry is.
    office.RoomExp = office.RoomConfig->roomProgress[0][0] - each.points;
    const auto star = RoomAdvice::NextStar(office);
    EXPECT_EQ(star ? Way({star->price, star->begin}) : Way(), each.way) << each.why;
  }
}

TEST_F(RoomAdviceTest, FindsTheCheapestPiece) {
  // Gives place and price as one string, empty if nothing was found, so that a failing case shows
  // both.
  const auto way = [](RoomData& office, int32_t level) {
    const auto found = RoomAdvice::NextPiece(office, desk, level);
    return found ? Engine::Format("{0}: {1}", found->begin, found->price) : "";
  };
  // An empty place taken to level 1 costs 300. For level 2 the same place would cost 300 + 1100,
  // so improving desk 0 for 1100 wins. Neither needs cash in hand, as the office has none here.
  EXPECT_EQ(way(Furnish({1, 2, 0}, 0, 0, 0), 1), "2: 300");
  EXPECT_EQ(way(Furnish({1, 2, 0}, 0, 0, 0), 2), "0: 1100");
  // With the tenant in, a small desk would lower the rent, so the price includes its second level
  // at once: 300 + 1100 = 1400. That is why cash matters here and not above.
  EXPECT_EQ(way(Furnish({2, 2, 0}, 1, post, 5000), 1), "2: 1400") << "until it makes up for the rent";
  EXPECT_EQ(way(Furnish({2, 2, 0}, 1, post, 1000), 1), "") << "which can't be paid";
  EXPECT_EQ(way(Furnish({2, 2, 2}, 0, 0, 5000), 3), "") << "there is no such level";
}

}  // namespace
}  // namespace Nuvor::Game
