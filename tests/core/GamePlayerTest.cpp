/*
 * Runs a player for minutes of game time against a cloud that only takes notes, and checks when
 * the save is uploaded, when engagement is reported and what a wipe removes. Uploads are noted by
 * their version, which here is the number of stars. The cloud accepts a save at once but holds
 * back its answer to a wipe, so a test can look at the time in between and then choose the
 * outcome.
 */
#include "core/PlayerTest.h"
#include "core/save/BaseData.h"
#include "core/wallet/BagModel.h"
#include "engine/scene/Life.h"
#include "foundation/ext/DateTimeExtensions.h"

namespace Nuvor::Game {
namespace {

using Framework::LocalCode;

constexpr uint32_t stars = 3;  // item

// Notes what gets to the cloud.
class GamePlayerTest : public PlayerTest {
 protected:
  class Cloud : public NativeImpl {
   public:
    void SaveData(const std::string&, const std::string& version,
                  Answer<LocalCode, int64_t> answer) override {
      uploads += version + ' ';
      answer(LocalCode::SUCCESS, Framework::DateTimeExtensions::NowSeconds());
    }
    void DeleteRemoteData(Answer<bool> answer) override { wipe = answer; }
    void LogFunnelEvent(const std::string& event) override { events += event + ' '; }

    std::string uploads, events;
    Answer<bool> wipe;
  };

  void SetUp() override {
    PlayerTest::SetUp();
    DBLiteMgr::Start();
    // Comes after the base SetUp, whose new player installs a native layer of its own. NativeMgr
    // owns the cloud from here on, so the plain pointer is good only until the next SetCurrent.
    auto native = std::make_unique<Cloud>();
    cloud = native.get();
    NativeMgr::SetCurrent(std::move(native));
  }
  void TearDown() override {
    DBLiteMgr::Start();
    // The pace is static and would otherwise carry over into the next test.
    Engine::Clock::scale = 1;
    PlayerTest::TearDown();
  }

  // Time passes in steps of 10 s, so a number in between is rounded up.
  static void Play(int seconds) {
    for (; seconds > 0; seconds -= 10) Frame(10);
  }
  // The result can be returned directly because the cloud answers within the call; CANCELED is
  // left if no answer comes.
  static LocalCode UploadByHand() {
    LocalCode result = LocalCode::CANCELED;
    GamePlayer::MainPlayer()->PlayerUploadData([&](LocalCode code) { result = code; });
    return result;
  }

  Cloud* cloud = nullptr;
};

TEST_F(GamePlayerTest, CloudGetsTheSaveEveryFourMinutesAndWhenThePlayerAsks) {
  BagController::AddItem(EAddWay::Task, stars, 5);
  Play(230);
  EXPECT_EQ(cloud->uploads, "");
  Play(20);
  EXPECT_EQ(cloud->uploads, "5 ");
  Play(240);
  EXPECT_EQ(cloud->uploads, "5 5 ");

  EXPECT_EQ(UploadByHand(), LocalCode::SUCCESS);
  // Exactly 360 s after an upload by hand the next is still refused; one second more and it
  // passes.
  Engine::ClockControl::ShiftWall(360'000);
  EXPECT_EQ(UploadByHand(), LocalCode::FAILED);
  Engine::ClockControl::ShiftWall(1000);
  EXPECT_EQ(UploadByHand(), LocalCode::SUCCESS);
  Engine::ClockControl::ShiftWall(-86'400'000);  // a clock put back doesn't shut the player out
  EXPECT_EQ(UploadByHand(), LocalCode::SUCCESS);
  EXPECT_EQ(cloud->uploads, "5 5 5 5 5 ");
}

TEST_F(GamePlayerTest, WhatIsAskedForTooEarlyIsNamed) {
  GamePlayer::Clear();
  EXPECT_THAT([] { The<BagModel>(); },
              testing::ThrowsMessage<std::logic_error>(testing::HasSubstr("BagModel")));
  EXPECT_THAT([] { The<BaseData>(); },
              testing::ThrowsMessage<std::logic_error>(testing::HasSubstr("BaseData")));
}

TEST_F(GamePlayerTest, EngagementIsReportedOnce) {
  for (int advert = 0; advert < 3; ++advert) GamePlayer::MainPlayer()->AddAdTimes();
  Play(350);
  EXPECT_EQ(cloud->events, "");
  // Three adverts and 350 s weren't enough; by 400 s the event has gone out, and a fourth advert
  // doesn't send it again.
  Play(50);
  GamePlayer::MainPlayer()->AddAdTimes();
  EXPECT_EQ(cloud->events, "event_1 ");
}

TEST_F(GamePlayerTest, WipeTakesEverythingOrNothingAndNothingComesBack) {
  BagController::AddItem(EAddWay::Task, stars, 5);
  GamePlayer::MainPlayer()->ClearAllData([](bool cleared) { EXPECT_FALSE(cleared); });
  // Long enough for an upload every four minutes to fall due, so its absence shows that uploads
  // are held back.
  Play(250);
  EXPECT_EQ(cloud->uploads, "") << "while the cloud is asked";
  // A refusal by the cloud keeps the save on the device, and uploads go on.
  cloud->wipe(false);
  EXPECT_TRUE(Engine::Preferences::Has("BaseData10001"));
  Play(250);
  EXPECT_EQ(std::exchange(cloud->uploads, ""), "5 ");

  GamePlayer::MainPlayer()->ClearAllData([](bool cleared) { EXPECT_TRUE(cleared); });
  cloud->wipe(true);
  Play(500);
  // A change after the wipe must not write the save again, on the device or in the cloud.
  BagController::AddItem(EAddWay::Task, stars, 5);
  EXPECT_FALSE(Engine::Preferences::Has("BaseData10001"));
  EXPECT_EQ(cloud->uploads, "");
}

}  // namespace
}  // namespace Nuvor::Game
