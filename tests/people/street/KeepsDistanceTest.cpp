/*
 * Sends three cars down one street and checks in each frame that they do not touch, and at the end
 * that none got stuck. Drive builds a car with its own route, and DoAnyTouch compares the cars in
 * pairs.
 */
#include <gtest/gtest.h>

#include "engine/app/Application.h"
#include "engine/motion/Route.h"
#include "engine/scene/Object.h"
#include "people/street/KeepsDistance.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref, Engine::Vector3;

class KeepsDistanceTest : public testing::Test {
 protected:
  static constexpr float farLane = -1.5f, nearLane = -2.26f;

  void SetUp() override { street = Object::Create("Street"); }
  void TearDown() override { street->Destroy(); }

  // Speed and route are set before the car starts. Car and route are children of the street, so
  // TearDown removes them even when an assertion ends the test early.
  void Drive(float speed, const std::vector<Vector3>& way) {
    const Ref<Object> car = Object::Create("Car", street);
    const auto route = Object::Create("Way", street)->Add<Engine::Route>();
    route->points = way;
    const auto mover = car->Add<Engine::RouteMover>();
    car->Add<KeepsDistance>();
    mover->speed = speed;
    mover->route = route;
    mover->StartMoving();
    cars.push_back(car);
  }
  bool DoAnyTouch() const {
    for (const auto& car : cars) {
      for (const auto& other : cars) {
        const Vector3 way = car->WorldPosition() - other->WorldPosition();
        // The lanes are 0.76 apart, so a car counts as in the way from half of that, when it is
        // changing over.
        if (car != other && std::abs(way.x) < 2.2f && std::abs(way.y) < 0.38f) return true;
      }
    }
    return false;
  }

  Ref<Object> street;
  std::vector<Ref<Object>> cars;
};

TEST_F(KeepsDistanceTest, NobodyDrivesIntoOthersOrWaitsForEver) {
  // Thirty starts for the third car, up to frame 580, so that it pulls in before, between and
  // behind the others. The fast car begins 12 units behind the slow one and has to brake for it.
  for (int moment = 0; moment < 600; moment += 20) {
    cars.clear();
    Drive(2.4f, {{8, nearLane, 0}, {-200, nearLane, 0}});
    Drive(7, {{20, nearLane, 0}, {-200, nearLane, 0}});
    // 1500 frames are 25 s. Even the slowest car covers 60 units in that time and should be well
    // beyond -20.
    for (int frame = 0; frame < 1500; ++frame) {
      if (frame == moment) Drive(5, {{3, farLane, 0}, {0.6f, nearLane, 0}, {-200, nearLane, 0}});
      Engine::Application::Frame(1.0 / 60);
      ASSERT_FALSE(DoAnyTouch()) << moment << ", " << frame;
    }
    for (const Ref<Object>& car : cars) EXPECT_LT(car->WorldPosition().x, -20) << moment;
    for (const Ref<Object>& car : cars) car->Destroy();
  }
}

}  // namespace
}  // namespace Nuvor::Game
