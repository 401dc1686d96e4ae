/*
 * Walks between the main screen, the map and a house, and checks which systems are open and
 * whether the main screen shows its own parts or the return button. Each step opens a system and
 * then reports where the player came from, which is what the button goes by.
 */
#include "core/events/HostEvents.h"
#include "mainscreen/MainScreenTest.h"
#include "mainscreen/ReturnButton.h"

namespace Nuvor::Game {
namespace {

class ReturnButtonTest : public MainScreenTest {
 protected:
  void SetUp() override {
    MainScreenTest::SetUp();
    EventEmitter::Register(typeid(OpenCashPackageEvent), [this] { ++offers; });
    button.Register();
    button.Init(view);
  }
  void GoTo(SystemEntry system, SystemEntry from) {
    ControllerManager::OpenSystem(system);
    EventEmitter::Emit(ReturnBtnEvent{.currSystem = system, .lastSystem = from});
  }
  void Return() {
    Tap(view.btnReturn);
    Frames(10);
  }
  bool IsHome() const {
    // The two halves of the main screen go together, and the return button shows exactly when they
    // don't. Each question about home checks this too.
    EXPECT_EQ(view.bottom->IsActive(), view.middle->IsActive());
    EXPECT_NE(view.bottom->IsActive(), IsShown(view.btnReturn));
    return view.bottom->IsActive();
  }

  ReturnButton button;
  int offers = 0;
};

TEST_F(ReturnButtonTest, LeadsHomeStepByStep) {
  Controller &map = AddSystem(SystemEntry::CityMap), &house = AddSystem(SystemEntry::House);
  GoTo(SystemEntry::CityMap, SystemEntry::Host);
  EXPECT_FALSE(IsHome());
  // The map closes before the house opens, so the first Return has to open it again and not just
  // uncover it.
  ControllerManager::ExitSystem(SystemEntry::CityMap);
  GoTo(SystemEntry::House, SystemEntry::CityMap);
  Return();
  EXPECT_TRUE(map.IsOpen && !house.IsOpen && !IsHome());
  Return();
  EXPECT_TRUE(!map.IsOpen && IsHome());
  // Two steps back bring one offer, not two.
  EXPECT_EQ(offers, 1);
}

TEST_F(ReturnButtonTest, NoHouseStaysOpenWhoeverLeadsHome) {
  Controller &map = AddSystem(SystemEntry::CityMap), &house = AddSystem(SystemEntry::House);
  GoTo(SystemEntry::House, SystemEntry::CityMap);
  // Leaves the house without a tap, through the static way that other code can use.
  ReturnButton::LeaveFor(SystemEntry::CityMap);
  Frames(10);
  EXPECT_TRUE(map.IsOpen && !house.IsOpen && !IsHome());
  ControllerManager::OpenSystem(SystemEntry::House);
  // The event names only the map, yet the house opened over it has to close as well.
  EventEmitter::Emit(BackHostEvent{.currSystem = SystemEntry::CityMap, .byClickBuilding = 1});
  EXPECT_TRUE(!map.IsOpen && !house.IsOpen && IsHome());
}

TEST_F(ReturnButtonTest, LeadsHomeAlsoFromWhatIsClosedAlready) {
  AddSystem(SystemEntry::CityMap);
  GoTo(SystemEntry::CityMap, SystemEntry::Host);
  ControllerManager::ExitSystem(SystemEntry::CityMap);
  // There is no open system left to exit, but the main screen must still come back, this time
  // without an offer.
  Return();
  EXPECT_TRUE(IsHome());
  EXPECT_EQ(offers, 0);
}

}  // namespace
}  // namespace Nuvor::Game
