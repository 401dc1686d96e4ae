/*
 * Checks when cars that merely pass by may appear on the street. They have to come and go out of
 * the camera's view, not beside a car in the other lane, and not while the bus is about. The
 * fixture adds a camera and a road with one car to the small house, and the tests watch whether
 * the car's object is switched on.
 */
#include "engine/render/Camera.h"
#include "people/SmallHouse.h"
#include "people/street/BusController.h"
#include "people/street/PasserBy.h"
#include "people/street/StreetLane.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;

// A road of its own, on which a car comes every second at most.
class PasserByTest : public SmallHouse {
 protected:
  void SetUp() override {
    SmallHouse::SetUp();
    camera = Object::Create("Camera")->Add<Engine::Camera>();
    camera->Owner().SetPosition({0, 4, -20});
    road = Object::Create("Road");
    car = Object::Create("Car", road)->Add<PasserBy>();
    car->speed = 10;
    lane = road->Add<StreetLane>();
    lane->kind = StreetLane::FarLane;
    // The same number for each part of the day, so the hour in the test does not matter.
    lane->byDay = lane->inTheEvening = lane->atNight = 1;
  }
  bool IsOut() const { return car->Owner().IsSwitchedOn(); }

  Ref<Engine::Camera> camera;
  Ref<Object> road;
  Ref<PasserBy> car;
  Ref<StreetLane> lane;
};

TEST_F(PasserByTest, ComesAndGoesWhereNobodySeesIt) {
  // Twice, to see that the car can come again after it has gone.
  for (int time = 0; time < 2; ++time) {
    ASSERT_TRUE(PassUntil([&] { return IsOut(); }));
    EXPECT_FALSE(camera->Sees(car->Owner().WorldPosition()));
    ASSERT_TRUE(PassUntil([&] { return camera->Sees(car->Owner().WorldPosition()); }));
    ASSERT_TRUE(PassUntil([&] { return !IsOut(); }));
    EXPECT_FALSE(camera->Sees(car->Owner().WorldPosition()));
  }
}

// They would drive one on top of the other across the screen.
TEST_F(PasserByTest, NeverSetsOutBesideOneInTheOtherLane) {
  const Ref<Object> nearRoad = Object::Create("NearRoad");
  const Ref<Object> other = Object::Create("Other", nearRoad);
  other->Add<PasserBy>()->speed = 10;
  const Ref<StreetLane> nearLane = nearRoad->Add<StreetLane>();
  nearLane->kind = StreetLane::NearLane;
  // Both lanes get the same numbers, so either may be first, and the checks below work for both
  // cases.
  for (const Ref<StreetLane>& each : {lane, nearLane}) each->byDay = each->inTheEvening = each->atNight = 6;
  ASSERT_TRUE(PassUntil([&] { return IsOut() || other->IsSwitchedOn(); }));
  const bool isFirst = IsOut();
  // Exactly one of the two may be out.
  EXPECT_NE(isFirst, other->IsSwitchedOn());
  Pass(1);
  EXPECT_FALSE(isFirst ? other->IsSwitchedOn() : IsOut());
  // The other one is only held back and still gets its turn.
  EXPECT_TRUE(PassUntil([&] { return isFirst ? other->IsSwitchedOn() : IsOut(); }));
}

TEST_F(PasserByTest, KeepsClearOfTheBus) {
  const auto person = Employ(0);
  Pass(1);
  // Going home is what brings the bus, and after 5 s it has to be on its way.
  person->NotifyDutyState(false);
  Pass(5);
  ASSERT_NE(BusController::CurPlace(), Vehicle::Place::Away);
  // Looks every half second until the bus has left. After that the car has to come, so it was the
  // bus that kept it away.
  while (BusController::CurPlace() != Vehicle::Place::Away) {
    EXPECT_FALSE(IsOut());
    Pass(0.5);
  }
  EXPECT_TRUE(PassUntil([&] { return IsOut(); }));
}

}  // namespace
}  // namespace Nuvor::Game
