/*
 * Checks the functions of RoomController that work by room name or furniture category: progress
 * and stars, answers for unknown rooms, the furniture lookup and the effect of a purchase on the
 * piggy bank.
 */
#include "AllocationCount.h"
#include "building/BuildingTest.h"
#include "core/events/RoomEvents.h"
#include "core/save/BaseData.h"

namespace Nuvor::Game {
namespace {

using RoomControllerTest = BuildingTest;

TEST_F(RoomControllerTest, ProgressGivesOneStarAtATime) {
  Note<RoomUpEvent>([](const RoomUpEvent& event) { return event.roomName; });
  // Office_1 starts at 20 and has steps at 40, 50 and 90. Adding 19 gives 39, one short. Adding 51
  // gives 90, which passes all the steps but brings only one star; each further call, even with 0,
  // brings the next one.
  RoomController::SetRoomExp("Office_1", 19, {0, 0});
  EXPECT_EQ(TakeEvents(), "");
  RoomController::SetRoomExp("Office_1", 51, {0, 0});  // enough for two
  EXPECT_EQ(TakeEvents(), "Office_1 ");
  RoomController::SetRoomExp("Office_1", 0, {0, 0});
  RoomController::SetRoomExp("Office_1", 0, {0, 0});
  EXPECT_EQ(BagController::GetStarNum(), 3u);
  RoomController::SetRoomExp("Office_1", 10, {0, 0});
  EXPECT_EQ(Room("Office_1").RoomExp, 90) << "at the top nothing more is counted";
}

TEST_F(RoomControllerTest, AnswersForRoomsThatArentThere) {
  EXPECT_FALSE(RoomController::IsRoomUnLock("Gym_110"));
  // An unknown room is said to be on floor 1, so callers always get a floor that exists.
  EXPECT_EQ(RoomController::GetBelongFloor("Gym_110"), 1);
  EXPECT_EQ(RoomController::GetFurnitureNum("Gym_110", desk, 1), 0);
  RoomController::SetRoomExp("Gym_110", 10, {0, 0});
  RoomController::NotifyBuildRoom_Start("Gym_110");
  RoomController::SetWorkState("Gym_110", WorkState::OnDuty);
  EXPECT_EQ(RoomController::GetWorkState("Gym_110"), WorkState::Unknown);
}

TEST_F(RoomControllerTest, LooksUpFurnitureWithoutTakingMemory) {
  const size_t before = AllocationCount();
  const Tables::tFurniture* const row = RoomController::GetFurConfigByCateAndLvl(desk, 2);
  EXPECT_EQ(AllocationCount(), before);
  ASSERT_TRUE(row);
  EXPECT_EQ(row->level, 2);
}

TEST_F(RoomControllerTest, BuyingFurnitureFillsThePiggyBank) {
  Furniture& slot = RoomController::GetFurnitureData(Room("Office_1"), desk, 2);
  for (int i = 0; i < 3; ++i) Rooms().NotifyFurUp(slot, 1);
  EXPECT_EQ(slot.Lvl, 3u);
  // Three purchases leave the bank at 2, because it fills no further than PiggyNeeds.
  EXPECT_EQ(Player().PlayerData->BaseData->PiggyBankCurrent, 2);
}

}  // namespace
}  // namespace Nuvor::Game
