/*
 * Runs people and vehicles of the street through simulated seconds and checks where the bus and
 * the car stand when somebody leaves or enters the scene. The tests give orders through
 * NotifyDutyState, let time pass, then read the person's flags and the x of a vehicle. The car
 * tests also need EmployBoss and a bossCar that fits its table.
 */
#include "people/SmallHouse.h"
#include "people/street/CarController.h"
#include "presentation/scene/SceneMgr.h"
#include "town/PropertyData.h"

namespace Nuvor::Game {
namespace {

using Engine::Ref;

class StreetTest : public SmallHouse {
 protected:
  static float PlaceOf(const char* vehicle) {
    return Framework::SceneMgr::CurSceneRoot()->Find("Dynamic")->Find(vehicle)->WorldPosition().x;
  }
  // Compared exactly apart from one EXPECT_NEAR, so a vehicle has to stand on these x values, not
  // just pass close by.
  static constexpr float busStop = -9, carStop = -7, gone = -20;

  static bool IsAtHome(const Ref<EntityPerson>& person) { return person->HasFlag(EntityFlag::outScene); }
  static bool IsAtWork(const Ref<EntityPerson>& person) { return person->HasFlag(EntityFlag::work); }

  Ref<EntityProperty> EmployBoss() {
    // The id has to match the 4 that the tests put into bossCar.
    Fill<Tables::tCar>(R"([{"id":4,"pfbName":"whistler"}])");
    return EmployHandyman(EntityType::Mananger);
  }
};

// Whoever appears or disappears in the street does so at the bus, however the hours of the three lie.
TEST_F(StreetTest, PeopleComeAndGoByBus) {
  const std::vector<Ref<EntityEmployee>> people{Employ(0), Employ(1), Employ(2)};
  Pass(1);
  for (const bool isOnDuty : {false, true}) {
    // With 0 the three get their orders together; with 31 the last gets his 62 seconds after the
    // first.
    for (const float pause : {0.0f, 7.0f, 14.0f, 31.0f}) {
      for (const auto& person : people) {
        person->NotifyDutyState(isOnDuty);
        Pass(pause);
      }
      for (const auto& person : people) person->NotifyDutyState(!isOnDuty);
      // 120 seconds in steps of 0.1, so the bus is looked at within a tenth of a second after
      // somebody's state flips.
      for (int step = 0; step < 1200; ++step) {
        std::vector<bool> before;
        for (const auto& person : people) before.push_back(IsAtHome(person));
        Pass(0.1);
        for (size_t i = 0; i < people.size(); ++i) {
          if (IsAtHome(people[i]) == before[i]) continue;
          EXPECT_EQ(PlaceOf("Bus"), busStop) << pause;
        }
      }
      // The last order was !isOnDuty, so people are at home exactly when isOnDuty is true.
      for (const auto& person : people) EXPECT_EQ(IsAtHome(person), isOnDuty) << pause;
      EXPECT_EQ(PlaceOf("Bus"), gone) << "doesn't wait for ever";
    }
  }
}

TEST_F(StreetTest, WhoIsThereBeforeTheBusWaitsForIt) {
  // Tries 19 moments, from 2 to 29 seconds after the start.
  for (double moment = 2; moment < 30; moment += 1.5) {
    const auto person = Employ(0);
    Pass(0.5);
    Urge(*person);
    Pass(moment);
    person->NotifyDutyState(false);
    EXPECT_TRUE(PassUntil([&] { return IsAtHome(person); })) << moment;
    EXPECT_EQ(PlaceOf("Bus"), busStop) << moment;
    EXPECT_TRUE(PassUntil([&] { return PlaceOf("Bus") == gone; })) << moment;
    PersonManager::RemoveEntity(person);
    Pass(0.2);
  }
}

TEST_F(StreetTest, TheBossDrivesHisCar) {
  const auto boss = EmployBoss();
  The<PropertyData>().bossCar = 4;
  CarController::SetInitPos(true);
  Pass(1);
  EXPECT_EQ(PlaceOf("Car"), carStop);
  for (int day = 0; day < 2; ++day) {
    boss->NotifyDutyState(false);
    EXPECT_TRUE(PassUntil([&] { return IsAtHome(boss); }));
    EXPECT_NEAR(PlaceOf("Car"), carStop, 0.6f) << "he gets in there";
    // Day 0 calls him back after one second, while he may still be under way; day 1 first lets the
    // car vanish and a night pass.
    if (day == 1) {
      EXPECT_TRUE(PassUntil([] { return PlaceOf("Car") == gone; }));
      Pass(30);
      EXPECT_EQ(PlaceOf("Car"), gone) << "it stays with him over night";
    }
    Pass(day == 0 ? 1 : 5);
    boss->NotifyDutyState(true);
    EXPECT_TRUE(PassUntil([&] { return IsAtWork(boss); })) << "also when he was on his way home";
    EXPECT_EQ(PlaceOf("Car"), carStop);
  }
}

TEST_F(StreetTest, TheBossComesByBusWhenHisCarIsSoldOnTheWay) {
  const auto boss = EmployBoss();
  The<PropertyData>().bossCar = 4;
  CarController::NotifyNewCarComeToGate();
  Pass(2);
  EXPECT_TRUE(IsAtHome(boss));
  // He is still at home here, so the sale comes before his arrival and he has to change to the
  // bus.
  CarController::SellCar(4);
  The<PropertyData>().bossCar = 0;
  EXPECT_TRUE(PassUntil([&] { return !IsAtHome(boss); }));
  EXPECT_EQ(PlaceOf("Bus"), busStop);
  EXPECT_TRUE(PassUntil([&] { return IsAtWork(boss); }));
}

}  // namespace
}  // namespace Nuvor::Game
