/*
 * Lets the disk kill a buying process at one step after another and checks what a new start finds.
 * A forked child plays and dies; the parent then opens the same folder and compares the money with
 * the number of purchases. This goes on with a later step each time until a child gets through
 * alive.
 */
#include <sys/mman.h>
#include <sys/wait.h>

#include "core/PlayerTest.h"
#include "core/SDKStartUpModel.h"
#include "core/save/LifeCycleData.h"
#include "engine/base/Background.h"
#include "engine/storage/DeadlyDisk.h"
#include "engine/storage/Files.h"

namespace Nuvor::Game {
namespace {

using Engine::Background, Engine::Preferences;

constexpr uint32_t cash = 2, start = 10'000, price = 100;

class SpendTest : public PlayerTest {
 protected:
  void TearDown() override {
    PlayerTest::TearDown();
    Preferences::Close();
    Engine::Files::Delete(folder);
  }

  // The preferences must be open before the player is created, and the player before the bag is
  // set up.
  void Open() const {
    Preferences::Open(folder + "/preferences.db");
    GamePlayer::CreatMainPlayer(std::make_shared<SDKStartUpModel>());
    BagController::Init();
  }

  // Buys something every second, until the disk kills the process.
  void Play(int deadlyStep, int& second) const {
    Open();
    // Armed after Open, so that the steps hit the saving of purchases.
    Engine::DeadlyDisk::KillAtStep(deadlyStep);
    for (second = 1; second <= 3; ++second) {
      BagController::TryPurchase(EPurchaseWay::BuyFur, cash, price);
      The<LifeCycleData>().AddRewardTimes();  // what was bought
      Engine::ClockControl::NextFrame(1);
      Preferences::EndOfFrame();
      Background::Finish();
      Background::DeliverDone();
    }
    // Leaves without running the exit handlers of the test program that was copied. The 0 tells
    // the parent that no step was left to die at.
    _exit(0);
  }

  // Made before the fork, so parent and child use the same folder although their process ids
  // differ.
  std::string folder = testing::TempDir() + "spend_test_" + std::to_string(getpid());
};

TEST_F(SpendTest, KilledAnywhereItLosesNeitherMoneyNorPurchasesOfMoreThanTwoSeconds) {
  Open();
  BagController::AddItem(EAddWay::Shop, cash, start);
  Preferences::Close();
  const std::string before = *Engine::Files::Read(folder + "/preferences.db");
  // Shared memory, because the parent has to read how far the child came after it is dead.
  int& second = *static_cast<int*>(
      mmap(nullptr, sizeof(int), PROT_READ | PROT_WRITE, MAP_SHARED | MAP_ANONYMOUS, -1, 0));

  int result = 1, deaths = 0;
  for (; result != 0; ++deaths) {
    // Every run starts from the same saved state, so one death can't influence the next.
    Engine::Files::Write(folder + "/preferences.db", before);
    Background::Stop();  // a copied process has no threads but this one
    if (fork() == 0) Play(deaths + 1, second);
    wait(&result);
    ASSERT_TRUE(WIFEXITED(result) && WEXITSTATUS(result) < 2);

    SCOPED_TRACE(Engine::Format("died at step {0} in second {1}", deaths + 1, second));
    Open();
    const int bought = The<LifeCycleData>().RewardAdTimes;
    // Money and purchases must come from the same save: with two purchases found, exactly 9,800
    // may be left.
    EXPECT_EQ(BagController::GetCashNum(), start - price * static_cast<uint32_t>(bought));
    EXPECT_LE(second - bought, 2);
    Preferences::Close();
  }
  EXPECT_GT(deaths, 10);
}

}  // namespace
}  // namespace Nuvor::Game
