#include "engine/ui/Group.h"
#include "presentation/ScreenTest.h"
#include "presentation/ui/InputLock.h"

namespace Nuvor::Framework {
namespace {

struct InputLockTest : ScreenTest {
  static float Veil() {
    return Engine::Scene::FindInAll("#UIRoot/Cover/Content")->Get<Engine::Group>()->alpha;
  }
};

TEST_F(InputLockTest, HoldsTapsUntilTheLastOneEnds) {
  InputLock screen(false);
  {
    const InputLock payment(true), copy = payment;
    UIManager::LockInput(false);
    UIManager::UnlockInput();  // frees nobody else's
    payment.End();
    EXPECT_FALSE(copy);
  }
  EXPECT_TRUE(IsLocked());
  screen = {};
  EXPECT_FALSE(IsLocked());

  const InputLock forgotten(true);
  Frames(61 * 60);
  EXPECT_FALSE(IsLocked());
}

TEST_F(InputLockTest, ShowsOnlyWaitsThatLast) {
  InputLock lock(true);
  Frames(15);
  EXPECT_EQ(Veil(), 0);
  Frames(15);
  EXPECT_EQ(Veil(), 1);
  lock = InputLock(true);  // from wait to wait without a flash
  EXPECT_EQ(Veil(), 1);
  lock = {};
  lock = InputLock(true);
  EXPECT_EQ(Veil(), 0);
}

}  // namespace
}  // namespace Nuvor::Framework
