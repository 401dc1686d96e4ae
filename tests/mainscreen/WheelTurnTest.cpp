/*
 * Checks the rules of a turn without a screen: Begin takes the payment and draws, Claim hands over
 * the prize, and between the two no other turn may begin. The prize is kept in the save, so it
 * outlasts a restart. Lamps, the advert pause and the free turn are saved as well, which is why
 * the cases build on each other.
 */
#include "core/PlayerTest.h"
#include "core/save/BaseData.h"
#include "core/tables/TaskTables.h"
#include "mainscreen/wheel/WheelTurn.h"
#include "mall/MallData.h"

namespace Nuvor::Game {
namespace {

// Each turn wins 7 diamonds; what stands in before the merge board is open wins cash.
class WheelTurnTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    Set(Setting::WheelLamps, 3);
    Set(Setting::WheelPrice, 20);
    Set(Setting::WheelAdvertPause, 4);
    Fill<Tables::tItem>(R"([{"id":1},{"id":2},{"id":3007}])");
    Fill<Tables::tDropGroup>(R"([{"id":8,"itemIdGroups":[2],"itemsCount":[300]},
        {"id":9,"itemIdGroups":[1],"itemsCount":[7]}])");
    // One row with two faces: the plain fields lead to 7 diamonds, the backup ones to 300 cash.
    // StoreCount decides which face counts.
    Fill<Tables::tTurntable>(
        R"([{"id":1,"index":9,"icon":"battery","weight":1,"backup_index":8,"backup_icon":"purse","backup_weight":2}])");
    The<MallData>().StoreCount = 1;
  }
  static bool Turns(WheelTurn::Way way) { return WheelTurn::Begin(way, WheelSlot::Now()).has_value(); }
};

TEST_F(WheelTurnTest, EachIsPaidOnceAndClaimedOnce) {
  using Way = WheelTurn::Way;
  // The order matters, as each case starts from what the ones before have left. The free turn and
  // the advert bring 7 each and light two of three lamps, so the bonus at the end is still
  // refused.
  const struct {
    const char* what;
    Way way;
    bool begins;
    uint32_t diamonds;  // afterwards
  } turns[] = {{"the first is free", Way::Free, true, 7},
               {"only once", Way::Free, false, 7},
               {"too few diamonds", Way::Diamonds, false, 7},
               {"for an advert", Way::Advert, true, 14},
               {"then adverts have a pause", Way::Advert, false, 14},
               {"not all lamps are lit", Way::Bonus, false, 14}};
  for (const auto& turn : turns) {
    SCOPED_TRACE(turn.what);
    EXPECT_EQ(Turns(turn.way), turn.begins);
    // Where the turn began, it blocks this one. Where it was refused, the same reason refuses it
    // again.
    EXPECT_FALSE(Turns(turn.way)) << "it still turns";
    WheelTurn::Claim();
    EXPECT_TRUE(WheelTurn::Claim().empty());
    EXPECT_EQ(BagController::GetDiamondNum(), turn.diamonds);
  }
  // 14 and 13 make 27, and the price of 20 leaves 7. This turn also lights the third lamp, which
  // makes the bonus below possible.
  Give(1, 13);
  EXPECT_TRUE(Turns(Way::Diamonds));
  EXPECT_EQ(BagController::GetDiamondNum(), 7u);
  Restart();
  EXPECT_EQ(WheelTurn::Claim().size(), 1u) << "the game ended while it turned";
  EXPECT_TRUE(Turns(Way::Bonus));
  // The bonus uses up the three lamps, and the count goes on from 1, not from 0.
  EXPECT_EQ(The<BaseData>().WheelBurstCount, 1);
}

TEST_F(WheelTurnTest, PaysCashForWhatIsOfNoUseYet) {
  // With no store the slot takes its index, weight and icon from the backup fields, and Now looks
  // at this anew on each call.
  The<MallData>().StoreCount = 0;
  const WheelSlot early = WheelSlot::Now().front();
  EXPECT_EQ(early.group, 8u);
  EXPECT_EQ(early.weight, 2);
  EXPECT_EQ(early.icon, "purse");
  EXPECT_FALSE(early.isSpecial);
  The<MallData>().StoreCount = 1;
  EXPECT_EQ(WheelSlot::Now().front().group, 9u);
}

}  // namespace
}  // namespace Nuvor::Game
