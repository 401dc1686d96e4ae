/*
 * Checks how real seconds become the time of the game, in which a minute takes 2 s by day and 1 s
 * at night, so that a whole day takes 1440 + 720 = 2160 s. Some tests jump by shifting the wall
 * clock and calculating once, which shows the mapping alone. Others play frame by frame, which is
 * what sends events and carries out the skipping of a night. The rest initialise the manager again
 * and check that it continues from the save.
 */
#include "building/BuildingTest.h"
#include "building/GameTimeManager.h"
#include "core/events/ClockEvents.h"
#include "core/save/BaseData.h"
#include "core/save/LifeCycleData.h"
#include "foundation/loop/GlobalAdaptor.h"

namespace Nuvor::Game {
namespace {

// Days of 24 real minutes from 8 to 20, nights of 12.
class GameTimeManagerTest : public BuildingTest {
 protected:
  void SetUp() override {
    BuildingTest::SetUp();
    StartAt(15, 20);
  }
  void TearDown() override {
    GameTimeManager::Release();
    BuildingTest::TearDown();
  }
  // Clears the saved begin and the time last seen, so that Init treats the player as new and takes
  // the given wall time as the beginning. The clock therefore has to be set before Init.
  static void StartAt(int hour, int minute) {
    Player().PlayerData->BaseData->SetBeginTime(0);
    Player().PlayerData->LifeCycleData->SeenTime = 0;
    Engine::ClockControl::SetVirtualWall(
        Engine::Clock::FromLocal({.year = 2024, .month = 5, .day = 7, .hour = hour, .minute = minute}));
    GameTimeManager::Init();
    GameTimeManager::CalculateCurrGameTime();
  }
  static std::string Time() {
    const GameTime time = GameTimeManager::GetCurrGameTime();
    return Engine::Format("{0}+{1:00}:{2:00}", time.day, time.hour, time.minute);
  }
  // Plays in frames of a quarter of a second and updates the game's clock after each.
  static void Seconds(int seconds) {
    for (int i = 0; i < seconds * 4; ++i) {
      Frame(0.25);
      GameTimeManager::GameTimeUpdate(Framework::GlobalAdaptor::loopAdaptor());
    }
  }
};

TEST_F(GameTimeManagerTest, BeginsInTheMorningAndHurriesAtNight) {
  const BaseData& base = *Player().PlayerData->BaseData;
  EXPECT_EQ(Time(), "0+08:00");
  // The offset moves the player's first moment to 8:00 in the morning: 15:20 less 7:20.
  EXPECT_EQ(base.DBBeginOffset, -(7 * 3600 + 20 * 60));
  const struct {
    int seconds;
    const char* time;
    // The steps add up. After 1439 s it is 719 minutes past 8:00, and from 20:00 on each second is
    // a minute. At midnight the day is still 0, because days are counted from 8:00. The last step
    // is three whole days and 60 s, or 30 minutes.
    bool isDay, isDeepNight;
  } cases[] = {{1439, "0+19:59", true, false}, {1, "0+20:00", false, false},
               {1, "0+20:01", false, true},    {239, "0+00:00", false, true},
               {480, "1+08:00", true, false},  {2160 * 3 + 60, "4+08:30", true, false}};
  for (const auto& each : cases) {
    Engine::ClockControl::ShiftWall(each.seconds * 1000);
    GameTimeManager::CalculateCurrGameTime();
    EXPECT_EQ(Time(), each.time);
    EXPECT_EQ(GameTimeManager::IsDay(), each.isDay) << each.time;
    EXPECT_EQ(GameTimeManager::isDeepNight, each.isDeepNight) << each.time;
  }
}

TEST_F(GameTimeManagerTest, TheSunTakesAnHour) {
  // These steps lead to 19:30, 20:00, 20:15, 20:30 and 7:45. The light fades evenly over the hour
  // around 20:00 and comes back in the hour around 8:00.
  const std::pair<int, float> cases[] = {{1380, 1}, {60, 0.5f}, {15, 0.25f}, {15, 0}, {675, 0.25f}};
  for (const auto& [seconds, light] : cases) {
    Engine::ClockControl::ShiftWall(seconds * 1000);
    GameTimeManager::CalculateCurrGameTime();
    EXPECT_FLOAT_EQ(GameTimeManager::DayLight(), light) << Time();
  }
}

TEST_F(GameTimeManagerTest, KnowsHowFarATimeOfThePlayersDayIs) {
  // These are real seconds from the device's 15:20, not hours of the game.
  EXPECT_EQ(GameTimeManager::SetOffsetTime(16, 0), 40 * 60);
  EXPECT_EQ(GameTimeManager::SetOffsetTime(15, 0), -20 * 60);
}

TEST_F(GameTimeManagerTest, KnowsHowLongItsOwnHoursTake) {
  // Counted from 8:00: 21 takes the whole day of 1440 s and 60 s of the night. The present hour
  // gives 0 and not a full day, and 7 means the next morning, 1440 + 660.
  const std::pair<int64_t, int64_t> cases[] = {{8, 0},     {9, 120},   {20, 1440},
                                               {21, 1500}, {24, 1680}, {7, 2100}};
  for (const auto& [hour, seconds] : cases)
    EXPECT_EQ(GameTimeManager::SecondsUntil(hour * 60), seconds) << hour;
}

TEST_F(GameTimeManagerTest, BeginsInTheMorningForThoseWhoBeginBeforeIt) {
  StartAt(3, 0);
  // 19 hours before 3:00 is 8:00 of the day before, so the offset never points to a morning still
  // to come.
  EXPECT_EQ(Player().PlayerData->BaseData->DBBeginOffset, -19 * 3600);
  EXPECT_EQ(Time(), "0+08:00");
}

TEST_F(GameTimeManagerTest, GoesOnWhenTheDevicesClockWasAheadAtFirst) {
  Engine::ClockControl::ShiftWall(-48LL * 3600 * 1000);
  // The clock now shows a time two days before the beginning. The minute played must still count,
  // instead of the game waiting for the clock to catch up.
  Seconds(60);
  EXPECT_EQ(Time(), "0+08:30");
}

TEST_F(GameTimeManagerTest, TellsOfDayNightAndTheNightVisitor) {
  Note<DayComingEvent>([](const DayComingEvent&) { return "day"; });
  Note<NightComingEvent>([](const NightComingEvent&) { return "night"; });
  Note<NPCAnimaEvent>([](const NPCAnimaEvent& event) { return std::to_string(event.eventId); });
  Note<NPCAwayEvent>([](const NPCAwayEvent&) { return "away"; });
  Seconds(1440 - 5);
  EXPECT_EQ(TakeEvents(), "");
  Seconds(720 + 10);
  EXPECT_EQ(TakeEvents(), "night 100 away day ");
}

TEST_F(GameTimeManagerTest, SkipsTheRestOfANight) {
  GameTimeManager::skipTheNightAway();
  Seconds(1440 + 210);
  EXPECT_EQ(Time(), "0+23:30") << "by day there is nothing to skip";
  GameTimeManager::skipTheNightAway();
  // At 23:30 the night has 510 s left, which pass within these 6.
  Seconds(6);
  EXPECT_TRUE(GameTimeManager::IsDay());
  EXPECT_EQ(GameTimeManager::GetCurrGameTime().hour, 8);
  EXPECT_FALSE(GameTimeManager::CanSkipNight());
}

// Else orders of today would be those of yesterday.
TEST_F(GameTimeManagerTest, GoesOnAfterSkippedNightsAndInAnotherTimeZone) {
  for (int night = 0; night < 3; ++night) {
    Seconds(1440 + 100);
    EXPECT_TRUE(GameTimeManager::CanSkipNight());
    GameTimeManager::skipTheNightAway();
    EXPECT_FALSE(GameTimeManager::CanSkipNight()) << "it passes already";
    Seconds(6);
    const std::string before = Time();
    // Init reads the save again, so both the time skipped so far and the offset of the first zone
    // have to be kept there. Otherwise the hour or the number of the day would change.
    Engine::ClockControl::SetZone(night == 0 ? "Asia/Shanghai" : "UTC");
    GameTimeManager::Init();
    GameTimeManager::CalculateCurrGameTime();
    EXPECT_EQ(Time(), before);
    EXPECT_EQ(GameTimeManager::GetCurrGameTime().day, night + 1);
  }
}

TEST_F(GameTimeManagerTest, WhoComesBackAtNightSeesTheSunRise) {
  Seconds(600);
  const std::string before = Time();
  GameTimeManager::BeginMorning();
  EXPECT_EQ(Time(), before) << "by day the clock goes on";
  Seconds(900);
  GameTimeManager::BeginMorning();
  // 7:45 lies within the sunrise, and the day is still 0 because the next one begins at 8:00.
  EXPECT_EQ(Time(), "0+07:45");
}

TEST_F(GameTimeManagerTest, ASleepingComputerAndAClosedGameBringTheSameHour) {
  const struct {
    int played, away;  // seconds
    bool isSkipping;
    // The first case ends in the night after 4201 s and is moved on to the morning. The second
    // comes to 5101 s, which is 781 s into day 2. In the third the skipped rest of the night, 660
    // s, counts as passed too, which leads to day 3.
    const char* time;
  } cases[] = {{600, 3600, false, "1+07:45"}, {1500, 3600, false, "2+14:30"}, {1500, 4500, true, "3+09:30"}};
  for (const auto& each : cases) {
    for (const bool isClosed : {false, true}) {
      GameTimeManager::Release();
      StartAt(15, 20);
      Seconds(each.played);
      if (each.isSkipping) GameTimeManager::skipTheNightAway();
      Seconds(1);
      Engine::ClockControl::ShiftWall(each.away * 1000);
      if (isClosed) {
        GameTimeManager::Release();
        GameTimeManager::Init();
      }
      GameTimeManager::BeginMorning();
      EXPECT_EQ(Time(), each.time) << (isClosed ? "closed" : "asleep");
      // Ten more seconds stay within the same hour at normal speed, so comparing day and hour
      // shows whether a skip is still running.
      Seconds(10);
      EXPECT_EQ(Time().substr(0, 4), std::string(each.time).substr(0, 4)) << "nothing is skipped any more";
    }
  }
}

}  // namespace
}  // namespace Nuvor::Game
