/*
 * Checks the buttons that lead through the floors of a house. Entering a house emits
 * EnterHouseEvent, the buttons are set from its number of floors, and each tap sends a
 * SwitchFloorEvent, which the fixture writes down as "from>to".
 */
#include "core/events/CityEvents.h"
#include "core/tables/CityTables.h"
#include "engine/base/TextFormat.h"
#include "mainscreen/HouseFloors.h"
#include "mainscreen/MainScreenTest.h"

namespace Nuvor::Game {
namespace {

class HouseFloorsTest : public MainScreenTest, public Engine::Referable {
 protected:
  void SetUp() override {
    MainScreenTest::SetUp();
    Tables::tHouse cottage, castle;
    // One floor needs no buttons, three give a bottom, a middle and a top to check.
    cottage.id = 1;
    cottage.floorNumber = 1;
    castle.id = 2;
    castle.floorNumber = 3;
    Table<Tables::tHouse>::Fill({.items = {cottage, castle}});
    EventEmitter::Register<&HouseFloorsTest::OnSwitch>(this);
    floors.Register();
    floors.Init(view);
  }
  static void Enter(uint32_t house) { EventEmitter::Emit(EnterHouseEvent{.buildingId = house}); }
  void OnSwitch(SwitchFloorEvent& event) {
    way += Engine::Format("{0}>{1} ", event.lastFloor, event.currFloor);
  }

  HouseFloors floors;
  std::string way;
};

TEST_F(HouseFloorsTest, LeadFromTheGroundToTheTop) {
  Enter(1);
  EXPECT_FALSE(view.houseUI->IsActive());
  Enter(2);
  EXPECT_TRUE(view.houseUI->IsActive() && !view.btnFloorDown->IsEnabled());
  Tap(view.btnFloorUp);
  EXPECT_TRUE(view.btnFloorDown->IsEnabled() && view.btnFloorUp->IsEnabled());
  Tap(view.btnFloorUp);
  EXPECT_FALSE(view.btnFloorUp->IsEnabled());
  // Each entry reports "2>1", even for the cottage with its single floor; the two taps then add
  // "1>2" and "2>3".
  EXPECT_EQ(way, "2>1 2>1 1>2 2>3 ");
  EventEmitter::Emit(ExitHouseEvent());
  EXPECT_FALSE(view.houseUI->IsActive());
}

}  // namespace
}  // namespace Nuvor::Game
