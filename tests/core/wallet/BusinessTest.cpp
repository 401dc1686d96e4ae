/*
 * Grants a mixed list of items twice and checks what is shown, what the purse holds and which
 * effects ran. The fixture fills the item table and hooks its own grant and effect functions into
 * Business; their answers decide whether an item is given as itself or as diamonds.
 */
#include "core/PlayerTest.h"
#include "core/wallet/Business.h"

namespace Nuvor::Game {
namespace {

using EnumDefine::ItemType;

class BusinessTest : public PlayerTest {
 protected:
  void SetUp() override {
    PlayerTest::SetUp();
    const auto item = [](uint32_t id, ItemType type) {
      Tables::tItem row;
      // Each item's icon carries its id, so the shown text tells whose picture a reward has even
      // when its id was changed to diamonds.
      row.id = id, row.itemType = type, row.diamondValue = 30, row.bigIcon = "i" + std::to_string(id);
      return row;
    };
    Table<Tables::tItem>::Fill(
        {.items = {item(1, ItemType::Currency), item(4, ItemType::CompanyExp), item(2001, ItemType::Pet),
                   item(3009, ItemType::Prop), item(7000, ItemType(7))}});
    Business::SetEffect(3009, [this](float num) { minutes += num; });
    Business::SetGrant(ItemType::Pet, [this](const Tables::tItem&, int32_t, EAddWay) {
      // True only the first time, so the second pet counts as one the player has already.
      return !std::exchange(hasPet, true);
    });
    Business::SetGrant(ItemType::CompanyExp,
                       [](const Tables::tItem&, int32_t num, EAddWay) { return num > 0; });
  }

  // What the last grant shows.
  static std::string Shown() {
    std::string text;
    for (const RewardItem& item : Business::reward)
      text += Engine::Format("{0}x{1}{2} ", item.id, item.count, item.icon);
    return text;
  }

  bool hasPet = false;
  float minutes = 0;
};

TEST_F(BusinessTest, GrantsEachKindInItsWay) {
  const std::vector<uint32_t> items{1, 4, 2001, 3009, 7000, 99};
  const std::vector<float> counts{2.9f, 3, 1, 60, 1, 1};
  Business::GetReward(items, counts, EAddWay::Shop);
  // The 2.9 is cut to 2. Item 7000, whose type has no grant, and item 99, which has no row, are
  // left out without stopping the rest.
  EXPECT_EQ(Shown(), "1x2i1 4x3i4 2001x1i2001 3009x60i3009 ");

  // What the player has already turns into diamonds.
  Business::GetReward(items, counts, EAddWay::Shop);
  EXPECT_EQ(Shown(), "1x2i1 4x3i4 1x30i2001 1x30i3009 ");
  // Twice 2 diamonds, and 30 each for the second pet and the second 3009.
  EXPECT_EQ(BagController::GetDiamondNum(), 64u);
  EXPECT_EQ(minutes, 120);

  // Far beyond any integer type, so the amount has to be limited before it is converted.
  Business::GetReward(1, 1e30f, EAddWay::Shop);
  EXPECT_EQ(BagController::GetDiamondNum(), UINT32_MAX);
}

}  // namespace
}  // namespace Nuvor::Game
