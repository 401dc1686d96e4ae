/*
 * Checks what happens when a reward is handed out: how amounts are worked out, what is given in
 * place of something already owned, and whether a promise matches the gift. Preview and the host's
 * award info only describe a reward, while GetReward and GetGroupReward also book it. Rewards
 * depend on what the house earns and the tenant learns per second, so SetUp fixes both. State
 * builds up within each test, and the order of its steps matters.
 */
#include "building/BuildingTest.h"
#include "mainscreen/HostModel.h"
#include "shop/Business.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

using EnumDefine::ItemType;

// The house earns 1000 in 30 s, and its tenant learns 3 in a second.
class BusinessTest : public BuildingTest {
 protected:
  void SetUp() override {
    BuildingTest::SetUp();
    Fill<Tables::tCompany>(R"([{"id":104001,"base_rent":[930],"expBasic":3,"expMax":[1000000]}])");
    Fill<Tables::tItem>(R"([{"id":1,"bigIcon":"gem"},{"id":2,"bigIcon":"cash"},
        {"id":4,"itemType":"CompanyExp"},{"id":7,"itemType":"MonthCard"},
        {"id":9,"itemType":"Prop","diamondValue":30},{"id":3009,"itemType":"Prop","diamondValue":750},
        {"id":4001,"itemType":"ShopEmployee","diamondValue":150,"bigIcon":"ada"}])");
    Fill<Tables::tShopEmployee>("[]");
    FillSettings(
        {{Setting::EmployeeExperience}, {Setting::MonthCardDays, 30}, {Setting::MonthCardAtOnce, 300}});
    Companies().NotifyCompanySettle("Office_1", post);
  }

  // Writes each reward as item, amount and icon. The item shown is what was really given, which
  // may be diamonds instead of the item asked for.
  static std::string Say(const std::vector<RewardItem>& reward) {
    std::string text;
    for (const RewardItem& item : reward)
      text += Engine::Format("{0}x{1}{2} ", item.id, item.count, item.icon);
    return text;
  }
};

// Each row is given twice, as some things can be owned only once and turn into diamonds the second
// time. Cash is counted in hours of income: 0.5 h are 1800 s, or 60 times 30 s, which makes 60000.
// Fractions of diamonds are dropped, negative amounts become 0, and too large ones stop at
// 2147483647. An unknown item gives an empty list.
TEST_F(BusinessTest, GivesAndListsEachKindInItsWay) {
  const struct {
    uint32_t item;
    float count;
    // Item 9 with isOnlyOne turns into diamonds at the first try already, because the row before
    // has given it. The rows can't be reordered freely.
    RewardPolicy policy;
    const char *first, *again;
  } cases[] = {{1, 2.9f, {}, "1x2gem ", "1x2gem "},
               {1, 100, {.diamondTimes = 2}, "1x200gem ", "1x200gem "},
               {1, 100, {.moreDiamonds = 7}, "1x107gem ", "1x107gem "},
               {1, 2e9f, {.diamondTimes = 2}, "1x2147483647gem ", "1x2147483647gem "},
               {1, -1, {}, "1x0gem ", "1x0gem "},
               {2, 0.5f, {}, "2x60000cash ", "2x60000cash "},
               {2, 0.7f, {}, "2x84000cash ", "2x84000cash "},
               {2, 1e6f, {}, "2x2147483647cash ", "2x2147483647cash "},
               {2, 500, {.isInHours = false}, "2x500cash ", "2x500cash "},
               {7, 3, {}, "7x1 ", "7x1 "},
               {9, 1, {}, "9x1 ", "9x1 "},
               {9, 1, {.isOnlyOne = true}, "1x30 ", "1x30 "},
               {3009, 60, {}, "3009x60 ", "1x750 "},
               {4001, 1, {}, "4001x1ada ", "1x150ada "},
               {99, 1, {}, "", ""}};
  for (const auto& each : cases) {
    SCOPED_TRACE(Engine::Format("{0} x {1}", each.item, each.count));
    EXPECT_EQ(Say(Business::GetReward(each.item, each.count, each.policy)), each.first);
    const uint32_t diamonds = BagController::GetDiamondNum();
    const auto again = Business::GetReward(each.item, each.count, each.policy);
    EXPECT_EQ(Say(again), each.again);
    // After the huge gifts the difference can't be checked any more: 618 from the rows before and
    // twice 2147483647 make 4294967912, more than 32 bits hold.
    if (diamonds > INT32_MAX || again.empty() || again[0].id != 1) continue;
    EXPECT_EQ(BagController::GetDiamondNum() - diamonds, static_cast<uint32_t>(again[0].count));
  }
  EXPECT_TRUE(The<ShopModel>().IsMonthlyPassValid());
  EXPECT_EQ(The<ShopModel>().GetTarialCardTime(), morning);
}

// The amount is hours times 3600 times 3 a second, so 2 hours promise 21600. The promise has to be
// fetched before the reward is given, since giving it changes both the tenant's experience and who
// is already employed.
TEST_F(BusinessTest, TenantsLearnWhatWasPromised) {
  Fill<Tables::tDropGroup>(R"([{"id":8,"itemIdGroups":[4,2,4001],"itemsCount":[2,1,1]}])");
  const GroupAwardInfo promise = The<HostModel>().GetGroupAwardInfo(8);
  EXPECT_EQ(promise.GetFirstDes(), "21,600");
  EXPECT_EQ(promise.GetIdByType(ItemType::ShopEmployee), 4001u);
  EXPECT_EQ(*promise.DicItemDes.Find(4001), "1") << "whatever it is, its amount is known";
  EXPECT_EQ(promise.GetIdByType(ItemType::Pet), 0u);
  // What is given must agree with the promise in amount and icon, item by item.
  for (const RewardItem& item : Business::GetGroupReward(8, {})) {
    EXPECT_EQ(item.count, *promise.DicItemNum.Find(item.id));
    EXPECT_EQ(item.icon, *promise.DicItemIcon.Find(item.id));
  }
  EXPECT_EQ(Companies().GetCompanyData(post).Exp, 21600);
  // Without hours the count means seconds: 10 * 3 = 30 more.
  Business::GetReward(4, 10, {.isInHours = false});
  EXPECT_EQ(Companies().GetCompanyData(post).Exp, 21630);
  EXPECT_EQ(The<HostModel>().GetGroupAwardInfo(8).GetIdByType(ItemType::ShopEmployee), 0u) << "she is here";

  // Nobody learns beyond the next level, nor is more promised.
  const RewardItem rest = Business::Preview(*Table<Tables::tItem>::FindItemByID(4), 1000);
  EXPECT_EQ(rest.count, 1'000'000 - 21630);
  EXPECT_EQ(Business::GetReward(4, 1000, {}).front().count, rest.count);
  EXPECT_EQ(Business::GetReward(4, 1000, {}).front().count, 0);

  // A group that isn't in the table promises nothing and gives nothing, without failing.
  EXPECT_EQ(The<HostModel>().GetGroupAwardInfo(9).GetFirstDes(), "");
  EXPECT_TRUE(Business::GetGroupReward(9, {}).empty());
}

}  // namespace
}  // namespace Nuvor::Game
