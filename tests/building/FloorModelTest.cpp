/*
 * Follows the house through its life: the first start, restarts from the save, moves between
 * buildings, rent, power, breakdowns and the rooms that tasks point at. Most tests write levels,
 * counts or states straight into the saved data and then ask FloorModel for the result. Where
 * totals are kept rather than calculated on demand, as with power and stars, InitRoomData has to
 * run again to take such changes in. Breakdowns are driven by moving the wall clock and calling
 * the check by hand.
 */
#include "building/BuildingTest.h"
#include "core/events/RoomEvents.h"
#include "core/tables/ShopTables.h"
#include "shop/ShopEmployeeModel.h"

namespace Nuvor::Game {
namespace {

class FloorModelTest : public BuildingTest {
 protected:
  // Runs a single check however many seconds are skipped, so a long skip tests waiting times and
  // not repeated wear.
  static void SkipSeconds(int seconds) {
    Engine::ClockControl::ShiftWall(seconds * 1000);
    House().LoopCheckRoomBroken();
  }
};

TEST_F(FloorModelTest, BeginsWithTheRoomsThatCostNothing) {
  std::string built;
  for (const RoomData* room : House().Rooms()) {
    if (room->RoomState == RoomState::Built) built += room->RoomName + ' ';
  }
  EXPECT_EQ(built, "Office_1 ManagerRoom_104 ShuiDianFang_103 ");
  EXPECT_EQ(RoomController::GetFurnitureNum("Office_1", desk, 1), 2);
  EXPECT_EQ(Room("Office_1").RoomExp, 20);

  // A second start must not hand out the free furniture and staff again.
  House().InitRoomData();
  EXPECT_EQ(Room("Office_1").ListFurData.size(), 2u);
  EXPECT_EQ(Room("ManagerRoom_104").ListPropertyPersonData.size(), 1u);
}

TEST_F(FloorModelTest, KeepsTheHouseUntilTheNextStart) {
  Companies().NotifyCompanySettle("Office_1", post);
  Companies().GetEmployeeByFurInfo(post, desk, 1)->mood = 50;
  RoomController::NotifyBuildRoom_Start("Toilet_102");
  SetLevel("Office_1", desk, 2, 3);
  Rooms().NotifyPersonUp("PropertyCenter_100", 106001, bench, 1);
  const int32_t rent = House().GetTotalRent();

  Restart();
  RoomController::Init();
  House().InitRoomData();
  EXPECT_EQ(House().GetTotalRent(), rent);
  // BuildTime holds the moment when building ends: the toilets' unlock_times of 60 is added to the
  // time of the start.
  EXPECT_EQ(Room("Toilet_102").BuildTime, morning + 60);
  EXPECT_TRUE(RoomController::HasHireStaff(Room("PropertyCenter_100"), 106001, 1));
  EXPECT_EQ(Companies().GetEmployeeByFurInfo(post, desk, 1)->mood, 50);
  EXPECT_TRUE(Companies().IsCompanyInContract(post));
}

// As when an update that brought it is gone again.
TEST_F(FloorModelTest, FurnitureOfAnUnknownLevelCountsAsTheHighestKnown) {
  const auto levels =
      static_cast<uint32_t>(Table<Tables::tFurniture>::FindIdsByMatch("furniture_id", desk).size());
  // The desk has 3 levels in the table, so the saved level becomes 5 below. It earns as level 3
  // does, but the 5 stays in the save, as the last line shows.
  SetLevel("Office_1", desk, 0, levels);
  const int32_t rent = House().GetFurRent("Office_1");
  SetLevel("Office_1", desk, 0, levels + 2);
  House().InitRoomData();
  EXPECT_EQ(House().GetFurRent("Office_1"), rent);
  EXPECT_EQ(RoomController::GetFurnitureNum("Office_1", desk, levels + 2), 1);
}

TEST_F(FloorModelTest, AnUpdateBringsStarsForWhatWasBoughtBefore) {
  SetLevel("Office_1", desk, 0, 3);
  SetLevel("Office_1", desk, 1, 3);
  // Two desks of level 3 bring 30 each, and 60 passes the steps at 40 and 50 but not the one at
  // 90. The second round makes sure that another start doesn't pay the same two stars again.
  for (int start = 0; start < 2; ++start) {
    House().InitRoomData();
    EXPECT_EQ(Room("Office_1").RoomLvl, 2);
    EXPECT_EQ(BagController::GetStarNum(), 2u);
  }
}

// Rooms are known by name, so those of another building wait in the same save.
TEST_F(FloorModelTest, TakesRoomsAlongToTheNextBuildingAndBack) {
  SetLevel("Office_1", desk, 0, 3);
  Floor().SetBuildingId(101202);
  House().InitRoomData();
  // GetFurnitureNum counts furniture of at least the given level. The desk brought along at level
  // 3 therefore counts for level 2 as well, together with the new one.
  EXPECT_EQ(RoomController::GetFurnitureNum("Office_1", desk, 3), 1);
  EXPECT_EQ(RoomController::GetFurnitureNum("Office_1", desk, 2), 2)
      << "the new house adds a desk of level 2";
  EXPECT_FALSE(Rooms().GetRoomData("Toilet_102"));
  Companies().NotifyCompanySettle("Office_5", post);
  EXPECT_GT(House().GetTotalRent(), 0);

  Floor().SetBuildingId(101201);
  House().InitRoomData();
  EXPECT_FALSE(Rooms().GetRoomData("Office_5"));
  EXPECT_EQ(House().GetTotalRent(), 30) << "only the boss's desk";
  // A tenant has one office at a time, even across buildings. Moving into Office_1 has to clear
  // the tenant from Office_5, which at this point is found only in the saved data and not among
  // the rooms of the model.
  Companies().NotifyCompanySettle("Office_1", post);
  EXPECT_EQ(Floor().DicRoomData.Find("Office_5")->CompanyId, 0u);
}

// There is no place where the player could see it, or bring it to the level that the tenant wants.
TEST_F(FloorModelTest, FurnitureOfALargerBuildingWaitsForTheNextOne) {
  Floor().SetBuildingId(101202);
  House().InitRoomData();
  const int32_t power = House().PowerConsume;
  // Index 3 is the fourth desk, a place that exists only in building 101202.
  SetLevel("Office_1", desk, 3, 1);
  Floor().SetBuildingId(101201);
  House().InitRoomData();
  EXPECT_EQ(House().PowerConsume, 2 * 2 + 1);
  // The tenant wants desks of level 2. If the waiting desk of level 1 counted here, the rent would
  // fall below 100 and the player could do nothing about it.
  Companies().NotifyCompanySettle("Office_1", post);
  for (uint32_t i = 0; i < 3; ++i) SetLevel("Office_1", desk, i, 2);
  SetLevel("Office_1", printer, 0, 1);
  EXPECT_EQ(House().GetCompanyRent("Office_1"), 100);
  EXPECT_EQ(RoomController::GetFurnitureNum("Office_1", desk, 1), 3);

  Floor().SetBuildingId(101202);
  House().InitRoomData();
  EXPECT_EQ(RoomController::GetFurnitureNum("Office_1", desk, 1), 4);
  EXPECT_GT(House().PowerConsume, power);
}

TEST_F(FloorModelTest, TenantsPayByLevelAndLessWhenTheyMissFurniture) {
  Companies().NotifyCompanySettle("Office_1", post);  // wants desks of level 2 and a printer
  // Company levels count from 1 in the base rents 100, 125 and 150; level 0 pays like 1, and 9
  // like the last. An empty desk place, level 0, does no harm. A desk that stands there below
  // level 2 halves the rent, and so does a missing printer: at level 3 that gives 150 / 2 = 75.
  const struct {
    int32_t companyLevel;
    uint32_t desks[3], printer;
    float rent;
  } cases[] = {{0, {2, 2, 0}, 1, 100}, {1, {2, 3, 0}, 1, 100}, {2, {2, 2, 2}, 1, 125}, {9, {2, 2, 0}, 1, 150},
               {1, {2, 1, 0}, 1, 50},  {1, {2, 2, 1}, 1, 50},  {3, {2, 2, 2}, 0, 75}};
  for (const auto& each : cases) {
    Companies().GetCompanyData(post).Lvl = each.companyLevel;
    for (uint32_t i = 0; i < 3; ++i) SetLevel("Office_1", desk, i, each.desks[i]);
    SetLevel("Office_1", printer, 0, each.printer);
    EXPECT_EQ(House().GetCompanyRent("Office_1"), each.rent) << &each - cases;
  }
}

TEST_F(FloorModelTest, RoundsTheRentUpAfterAllBonuses) {
  SetLevel("Office_1", printer, 0, 1);  // would take rent away
  EXPECT_EQ(House().GetTotalRent(), 30) << "furniture of an empty office earns nothing";
  Companies().NotifyCompanySettle("Office_1", socks);
  EXPECT_EQ(House().GetTotalRent(), 60 + 2 * 20 + 30);
  Fill<Tables::tShopEmployee>(
      R"([{"id":1,"propertyNum":0.01},{"id":2,"propertyNum":0.09},{"id":3,"propertyNum":1e9}])");
  uint32_t helper = 0;
  // The bonuses add up over the helpers and the sum is rounded once. From 130, one percent gives
  // 131.3 and so 132, and ten percent gives 143. Rounding after each helper would give 132 * 1.09
  // and so 144. The last bonus would overflow, so the rent stays at the largest int32_t.
  for (const int32_t rent : {132, 143, INT32_MAX}) {
    The<ShopEmployeeModel>().GetNewShopEmployee(++helper);
    EXPECT_EQ(House().GetTotalRent(), rent);
  }
}

TEST_F(FloorModelTest, CountsPowerAsFurnitureComes) {
  Note<PowerChangeEvent>([](const PowerChangeEvent& power) {
    return Engine::Format("{0}/{1}{2}", power.curResume, power.totalPower, power.notEnoughtPower ? "!" : "");
  });
  EXPECT_EQ(House().PowerLeft(), 10 - 2 * 2 - 1);
  // Starting at 5 used of 10, each call adds only the difference to the level before: the desk
  // takes 2 and then 4 - 2, the generator gives 16 - 10 and then 10 for another one. Office 2
  // comes with one desk, which takes 2. The warning appears at 9 of 10 because the 1 left is less
  // than the next purchase may take.
  House().CountPowerOfFurniture(desk, 1);
  House().CountPowerOfFurniture(desk, 2);
  House().CountPowerOfFurniture(generator, 2);
  House().CountPowerOfFurniture(generator, 1);
  House().CountPowerOfNewRoom(Room("Office_2"));
  EXPECT_EQ(TakeEvents(), "7/10 9/10! 9/16 9/26 11/26 ");
}

// Here a purchase takes 3 at most in Office 1 and nothing elsewhere.
TEST_F(FloorModelTest, AllGaugesTurnRedWhenTheNextPurchasesTakeAllPower) {
  Room("Office_1").BrokenId = 200;
  Room("Toilet_102").BrokenId = 201;
  const struct {
    int32_t used;
    bool isScarce;
    // The expected share is the power left divided by three of the largest purchases, 3 * 3 = 9,
    // and kept between 0 and 1. With 7 used, 3 / 9 remains, which is just enough for one purchase;
    // with 8 used, 2 / 9 is too little.
    float share;
  } cases[] = {{0, false, 1}, {7, false, 1.0f / 3}, {8, true, 2.0f / 9}, {10, true, 0}, {12, true, 0}};
  for (const auto& each : cases) {
    House().PowerConsume = each.used;
    EXPECT_EQ(House().IsPowerScarce(), each.isScarce) << each.used;
    EXPECT_FLOAT_EQ(House().FreeShare(), each.share) << each.used;
  }
  // The last case left 12 in use, so a total of 12 leaves nothing and only 13 ends the breakdown
  // of Office_1, whose BrokenId of 200 is the one that power cures.
  House().AddTotalPower(2);
  EXPECT_TRUE(RoomController::IsRoomBroken(Room("Office_1"))) << "still none left";
  House().AddTotalPower(1);
  EXPECT_FALSE(RoomController::IsRoomBroken(Room("Office_1")));
  EXPECT_TRUE(RoomController::IsRoomBroken(Room("Toilet_102"))) << "it has a fault of its own";
}

// Chances of 0 and of more than 100 percent, so luck has no part in it.
TEST_F(FloorModelTest, BreaksRoomsByUseAndByLoad) {
  Companies().NotifyCompanySettle("Office_1", post);
  const struct {
    const char* emergency;
    const char* room;
    int64_t uses;
    int32_t power;
    // The toilets have a times_threshold of 60: at 60 uses the chance is still 0, at 120 it is
    // certain. At 121 the room holds unless the row has a random_interval. For type 1 the load
    // counts: 15 of 10 is 150 percent, above a happen_threshold of 97 but below 151, while a load
    // of 50 percent breaks nothing even at 20.
    bool breaks;
  } cases[] = {
      {R"("type":2,"room_category":[4])", "Toilet_102", 60, 0, false},
      {R"("type":2,"room_category":[4])", "Toilet_102", 120, 0, true},
      {R"("type":2,"room_category":[4])", "Toilet_102", 121, 0, false},
      {R"("type":2,"room_category":[4],"random_interval":11)", "Toilet_102", 121, 0, true},
      {R"("type":2,"room_category":[1])", "Toilet_102", 120, 0, false},
      {R"("type":3,"room_category":[4])", "Toilet_102", 1500, 0, false},
      {R"("type":3,"room_category":[4])", "Toilet_102", 3060, 0, true},
      {R"("type":1,"room_category":[1],"happen_threshold":97)", "Office_1", 0, 15, true},
      {R"("type":1,"room_category":[1],"happen_threshold":151)", "Office_1", 0, 15, false},
      {R"("type":1,"room_category":[1],"happen_threshold":20)", "Office_1", 0, 5, false},
      {R"("type":7,"room_category":[4])", "Toilet_102", 120, 0, false},
  };
  Floor().ChangeRoomState(Room("Toilet_102"), RoomState::Built, 0);
  // An office where nobody works doesn't break, so the load cases need it on duty.
  RoomController::SetWorkState("Office_1", WorkState::OnDuty);
  for (const auto& each : cases) {
    SCOPED_TRACE(&each - cases);
    Fill<Tables::tEmergency>(("[{\"id\":202," + std::string(each.emergency) + "}]").c_str());
    RoomData& room = Room(each.room);
    // A case that breaks the room would otherwise leave its fault and waiting time to the next
    // one.
    room.BrokenId = 0;
    room.BrokenCDTimer.Clear();
    room.UseCount = each.uses;
    House().PowerConsume = each.power;
    SkipSeconds(1);
    EXPECT_EQ(RoomController::IsRoomBroken(room), each.breaks);
  }
}

TEST_F(FloorModelTest, OfficesWearOnlyWhileTheyWork) {
  Fill<Tables::tEmergency>(R"([{"id":202,"type":2,"room_category":[1],"random_interval":2}])");
  Room("Office_1").UseCount = 120;
  SkipSeconds(1);
  EXPECT_EQ(Room("Office_1").BrokenId, 0u) << "nobody works here";
  EXPECT_EQ(Room("Office_1").UseCount, 122);
  House().LoopCheckRoomBroken();
  EXPECT_EQ(Room("Office_1").UseCount, 122) << "only once a second";
  // The check compares with the time of the last one. A clock put back an hour must count as a new
  // second, or wear would stand still until the old time came round again.
  SkipSeconds(-3600);
  EXPECT_EQ(Room("Office_1").UseCount, 124) << "also when the device's clock was put back";
}

TEST_F(FloorModelTest, FirstBreakdownComesWithTheFirstVisitor) {
  Fill<Tables::tEmergency>(R"([{"id":201,"type":2,"room_category":[4],"cool_time":100}])");
  Note<RoomBrokenEvent>([](const RoomBrokenEvent& event) { return event.roomName + " broke"; });
  RoomData& toilet = Room("Toilet_102");
  Floor().ChangeRoomState(toilet, RoomState::Built, 0);
  SkipSeconds(1);
  // One use is far below the threshold of 60, yet it is enough for the first breakdown. The check
  // before it, with no use at all, and the one after it, in the room already broken, report
  // nothing.
  toilet.UseCount = 1;
  SkipSeconds(1);
  SkipSeconds(1);
  EXPECT_EQ(TakeEvents(), "Toilet_102 broke ");

  House().FixBrokenRoomComplete("Toilet_102");
  // The waiting time of 100 s has to be exceeded: after 99 and 100 s the room still holds, and at
  // 101 s it breaks. The use count is set again each time to 120, at which a breakdown is certain.
  for (const auto& [seconds, breaks] : {std::pair(99, false), {1, false}, {1, true}}) {
    toilet.UseCount = 120;
    SkipSeconds(seconds);
    EXPECT_EQ(RoomController::IsRoomBroken(toilet), breaks);
  }
}

TEST_F(FloorModelTest, PointsTasksAtRooms) {
  EXPECT_EQ(House().GetRoomIdByFurId(desk, 1), 102104u);
  // With both desks of Office 2 at level 2 there is nothing left to raise there, so the task moves
  // to Office 1, where the desks are still at level 1. An answer of 0 means no room.
  SetLevel("Office_2", desk, 0, 2);
  SetLevel("Office_2", desk, 1, 2);
  EXPECT_EQ(House().GetRoomIdByFurId(desk, 2), 102101u);
  EXPECT_EQ(House().GetRoomIdByFurId(desk, 0), 0u);
  EXPECT_EQ(House().FindFurInRoom(102101, 3, desk), 102101u);
  EXPECT_EQ(House().FindFurInRoom(102101, 4, desk), 0u);

  Rooms().NotifyPersonUp("PropertyCenter_100", 106001, bench, 1);
  const TaskJump free = House().FindStaffInRoom(102103, 106001, 1);
  EXPECT_EQ(free.furindex, 2 + 0) << "the first place is still free";
  // Place 0 is raised twice and reaches level 2, while place 1 stays at level 1. A task that wants
  // level 2 must point at place 1; furindex is the place plus 2.
  Rooms().NotifyPersonUp("PropertyCenter_100", 106001, bench, 0);
  Rooms().NotifyPersonUp("PropertyCenter_100", 106001, bench, 0);
  const TaskJump weakest = House().FindStaffInRoom(102103, 106001, 2);
  EXPECT_EQ(weakest.furindex, 2 + 1);
  EXPECT_EQ(weakest.furLvl, 1u);
}

}  // namespace
}  // namespace Nuvor::Game
