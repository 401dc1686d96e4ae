/*
 * Puts impossible times into the saved waits of several tables and checks that LimitTimes brings
 * them back within bounds. Settings and table rows first fix how long each wait may last. Then
 * each time is set through a reference into the player's own data, limited, and compared with
 * morning, the current time of the test.
 */
#include "core/PlayerTest.h"
#include "core/save/BaseData.h"
#include "core/tables/MallTables.h"
#include "core/tables/StoryTables.h"
#include "mall/MallData.h"
#include "mall/kitchen/DevMenuData.h"
#include "merge/ComposeData.h"
#include "shop/ShopData.h"
#include "story/TreeHoldData.h"

namespace Nuvor::Game {
namespace {

// Whatever the clock has shown, or a damaged save says: nobody waits longer than if the wait began now.
TEST_F(PlayerTest, SavedTimesLockNothingUpForYears) {
  // The units differ, as the longest waits below show: the wheel's 6 are hours, the frog's 60 and
  // 20 are minutes, the others seconds. For OrderTaking the larger number counts, 7200.
  Set(Setting::WheelAdvertPause, 6), Set(Setting::FastCookingTime, 1800),
      Set(Setting::OrderTaking, 0, {600, 7200}), Set(Setting::FrogPause, 60), Set(Setting::FrogStay, 20),
      Set(Setting::IngredientsPeriod, 28800);
  Fill<Tables::tStoretype>(R"([{"id": 105101, "buildingTime": 300}])");
  Fill<Tables::tTreeholeCondition>(R"([{"id": 1, "endingTime": 1800}, {"id": 2, "endingTime": 900}])");
  MallData& mall = The<MallData>();
  mall.DicStore[105101].Id = 105101;
  const struct {
    const char* what;
    int64_t& time;
    int64_t longest;
  } waits[] = {{"wheel", The<BaseData>().ADWheelDateTime, 6 * 3600},
               {"building a store", mall.DicStore[105101].BuildTime, 300},
               {"taking orders", mall.OrderAutoReciveCDTime, 7200},
               {"fast cooks", mall.OrderProductFastTimer, 1800},
               {"frog", mall.WaColdTime, 3600},
               {"frog's stay", mall.WaStayTime, 1200},
               {"draws of dishes", The<DevMenuData>().reDevDay, 90'000},
               {"new ingredients", The<DevMenuData>().devMenuShopRefreshCD, 28800},
               {"ending", The<TreeHoldData>().DicEndInfo[1].awardTime, 1800},
               {"generator", The<ComposeData>().ingredientPoints[1].overTime, 0},
               {"free diamonds", The<ShopData>().LastFreeDiamondTime, 0}};
  const int64_t year = 31'536'000;
  for (const auto& wait : waits) {
    // INT64_MAX would overflow if anything were added to it before the comparison. Where the
    // longest wait is 0, the time may not lie in the future at all.
    for (const int64_t odd : {morning + year, INT64_MAX}) {
      wait.time = odd;
      GamePlayer::MainPlayer()->PlayerData->LimitTimes();
      EXPECT_EQ(wait.time, morning + wait.longest) << wait.what;
    }
    // What is already past stays as it is, unless it is negative: morning - year is kept,
    // INT64_MIN becomes 0.
    for (const int64_t passed : {morning - year, INT64_MIN}) {
      wait.time = passed;
      GamePlayer::MainPlayer()->PlayerData->LimitTimes();
      EXPECT_EQ(wait.time, std::max<int64_t>(passed, 0)) << wait.what;
    }
  }
}

}  // namespace
}  // namespace Nuvor::Game
