/*
 * Checks when the badge of the wheel lights up. Wheel() lets the badges update and reads the count
 * they sent last: 0 lights it, 1 keeps it dark, and a larger number is the time in seconds at
 * which it will light.
 */
#include "core/save/BaseData.h"
#include "mainscreen/Badges.h"
#include "mainscreen/MainScreenTest.h"
#include "phone/PhoneData.h"
#include "presentation/badges/BadgeEvents.h"
#include "presentation/badges/RedPointManager.h"

namespace Nuvor::Game {
namespace {

class BadgesTest : public MainScreenTest {
 protected:
  void SetUp() override {
    MainScreenTest::SetUp();
    Framework::RedPointManager::Initial();
    badges.Register();
    badges.Init(view);
  }
  static void GiveStars(uint32_t count) {
    BagController::AddItem(EAddWay::GuideLimit, BagController::id_SOURCE_STAR, count);
  }
  // As it was told last; 0 lights it.
  int64_t Wheel() {
    badges.Update(1);
    return EventEmitter::Last<WheelRedPointEvent>().count;
  }

  Badges badges;
};

TEST_F(BadgesTest, WheelWaitsForStarsAndForItsTime) {
  constexpr int64_t now = 1'700'000'000;
  // The wall clock is set in milliseconds, the times of the wheel are in seconds.
  Engine::ClockControl::SetVirtualWall(now * 1000);
  GiveStars(7);
  EXPECT_EQ(Wheel(), 1);
  // The eighth star opens the wheel.
  GiveStars(1);
  EXPECT_EQ(Wheel(), 0);
  The<BaseData>().SetFreeWheelState();
  EXPECT_EQ(Wheel(), 0);
  The<BaseData>().SetAdWheelDateTime(now + 60);
  EXPECT_EQ(Wheel(), now + 60);
  // A free turn in the bag outweighs the waiting time; once it is spent, the time counts again.
  BagController::AddItem(EAddWay::GuideLimit, BagController::id_SOURCE_FREEWHEEL, 1);
  EXPECT_EQ(Wheel(), 0);
  BagController::TryPurchase(EPurchaseWay::Wheel, BagController::id_SOURCE_FREEWHEEL, 1);
  EXPECT_EQ(Wheel(), now + 60);
  Engine::ClockControl::SetVirtualWall((now + 60) * 1000);
  EXPECT_EQ(Wheel(), 0);
  view.BtnWheel->Owner().SetActive(false);
  EXPECT_EQ(Wheel(), 1);
}

}  // namespace
}  // namespace Nuvor::Game
