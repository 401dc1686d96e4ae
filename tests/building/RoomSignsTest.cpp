/*
 * Checks which signs a room shows for its state. Each test changes the saved room step by step and
 * compares the whole RoomSigns, so a sign that appears without being expected fails as well.
 */
#include "building/BuildingTest.h"
#include "building/RoomSigns.h"

namespace Nuvor::Game {
namespace {

class RoomSignsTest : public BuildingTest {
 protected:
  // Puts the tenant in directly, with the office on duty and the contract ending at the given
  // time, instead of going through the settling of a company.
  static RoomData& Let(const std::string& name, int64_t contractEnd) {
    RoomData& room = Room(name);
    room.CompanyId = post;
    room.WorkState = WorkState::OnDuty;
    Companies().GetCompanyData(post).ContractTime = contractEnd;
    return room;
  }
};

TEST_F(RoomSignsTest, RoomThatWaitsForAnotherOrForStarsIsLocked) {
  EXPECT_EQ(RoomSigns::Of(Room("Toilet_102")), (RoomSigns{.canBeBuilt = true}));
  // Office 2 needs the toilets and 2 stars. While the toilets are missing only the lock is shown,
  // and the lack of stars is named once they stand.
  EXPECT_EQ(RoomSigns::Of(Room("Office_2")), (RoomSigns{.isDark = true, .isLocked = true}));

  Room("Toilet_102").RoomState = RoomState::Built;
  EXPECT_EQ(RoomSigns::Of(Room("Office_2")),
            (RoomSigns{.isDark = true, .isLocked = true, .lacksStars = true}));
  BagController::AddItem(EAddWay::None, BagController::id_SOURCE_STAR, 2);
  EXPECT_EQ(RoomSigns::Of(Room("Office_2")), (RoomSigns{.canBeBuilt = true}));
}

TEST_F(RoomSignsTest, RoomIsBareUntilSomethingIsBought) {
  RoomData& toilet = Room("Toilet_102");
  toilet.RoomState = RoomState::Built;
  EXPECT_EQ(RoomSigns::Of(toilet), RoomSigns{});
  toilet.ListFurData[0].Lvl = 0;  // the player has only looked at it
  EXPECT_EQ(RoomSigns::Of(toilet), (RoomSigns{.isBare = true}));
}

TEST_F(RoomSignsTest, OfficeShowsOneThingAtATime) {
  RoomData& office = Room("Office_1");
  EXPECT_EQ(RoomSigns::Of(office), (RoomSigns{.isToLet = true}));
  // One desk is left where deskNeed asks for 2, and this hides the sign that the office is to let.
  SetLevel("Office_1", desk, 1, 0);
  EXPECT_EQ(RoomSigns::Of(office), (RoomSigns{.lacksDesks = true}));

  Let("Office_1", morning - 1);
  EXPECT_EQ(RoomSigns::Of(office), (RoomSigns{.isContractOver = true}));
  // A level-up waiting to be collected goes before the contract that has ended. Off duty and
  // broken, the office shows neither of them.
  Companies().GetCompanyData(post).ListAwardLvl = {1};
  EXPECT_EQ(RoomSigns::Of(office), (RoomSigns{.hasLevelUp = true}));
  office.WorkState = WorkState::OffDuty;
  office.BrokenId = 200;
  EXPECT_EQ(RoomSigns::Of(office), (RoomSigns{.isDark = true, .isBroken = true, .isOffDuty = true}));
}

}  // namespace
}  // namespace Nuvor::Game
