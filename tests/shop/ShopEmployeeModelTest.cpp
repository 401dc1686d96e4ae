/*
 * Checks that helpers can be won once each, that their bonuses add up, and that both survive a
 * restart. GetNewShopEmployee takes a helper in and sends an event, while the other calls only
 * read what is owned. The test asks for the bonuses after Restart, so they must come from the
 * saved data and the tables rather than from what the model had in memory.
 */
#include "core/PlayerTest.h"
#include "core/events/CompanyEvents.h"
#include "core/tables/ShopTables.h"
#include "shop/ShopEmployeeModel.h"

namespace Nuvor::Game {
namespace {

using EnumDefine::ValueProperty;

TEST_F(PlayerTest, HelpersAddUpAndStay) {
  Table<Tables::tItem>::Fill({.items = {{{4001}, EnumDefine::ItemType::ShopEmployee, 150}}});
  // The bonuses 0.25 and 0.5 are exact as floats, so their sum can be compared with 0.75 without a
  // tolerance.
  Table<Tables::tShopEmployee>::Fill({.items = {{{4001}, 0, {}, 0, "", ValueProperty::MoneyEnhance, 0.25f},
                                                {{4002}, 0, {}, 0, "", ValueProperty::MoneyEnhance, 0.5f},
                                                {{4011}, 0, {}, 0, "", ValueProperty::OfflineLimit, 2}}});
  Note<NewShopEmployeeEvent>([](const NewShopEmployeeEvent& event) { return std::to_string(event.id); });
  for (const uint32_t id : {4001u, 4011u, 4002u})
    EXPECT_TRUE(The<ShopEmployeeModel>().GetNewShopEmployee(id));
  // A helper who is already there brings the 150 diamonds of her item instead and no second event.
  EXPECT_FALSE(The<ShopEmployeeModel>().GetNewShopEmployee(4001));
  EXPECT_EQ(TakeEvents(), "4001 4011 4002 ");
  EXPECT_EQ(BagController::GetDiamondNum(), 150u);

  Restart();
  const ShopEmployeeModel& helpers = The<ShopEmployeeModel>();
  // Bonuses are summed per property, and one that no helper has is 0. The income lists just those
  // who raise the money, so 4011 is left out.
  EXPECT_EQ(helpers.ShopEmployeePropertys(ValueProperty::MoneyEnhance), 0.75f);
  EXPECT_EQ(helpers.ShopEmployeePropertys(ValueProperty::OfflineLimit), 2);
  EXPECT_EQ(helpers.ShopEmployeePropertys(ValueProperty::MoodImprove), 0);
  EXPECT_EQ(helpers.ShopEmployeeIncome(), (Engine::OrderedMap<uint32_t, float>{{4001, 0.25f}, {4002, 0.5f}}));
}

}  // namespace
}  // namespace Nuvor::Game
