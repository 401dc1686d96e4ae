/*
 * Checks the game's clock against a device clock that is moved while the game is closed. ShiftWall
 * moves the device, Restart starts the game again, and the difference in Clock::Wall is the time
 * that has passed for the player. A second test asks PlayerClock when a new day begins.
 */
#include "core/PlayerTest.h"
#include "core/save/PlayerClock.h"

namespace Nuvor::Game {
namespace {

constexpr int64_t minute = 60, hour = 3600, day = 86400, year = 365 * day;

// What the device's clock does while the game is closed, and how much later it is for the player then.
TEST_F(PlayerTest, TheClockNeverGoesBackAndCountsNoTimeTwice) {
  struct Jump {
    int64_t device, player;
  };
  // In "ahead, then right" 5 hours are counted early. The device goes back 5 and on by 3, still 2
  // short, so nothing passes; the next 3 hours go 1 beyond the old mark, and only that one counts.
  const struct {
    const char* what;
    std::vector<Jump> jumps;
  } cases[] = {
      {"right", {{8 * hour, 8 * hour}, {2 * day, 2 * day}}},
      {"back and forward again", {{-day, 0}, {day, 0}, {-year, 0}, {year, 0}, {8 * hour, 8 * hour}}},
      {"set by hand", {{-day, 0}, {day - 5 * minute, 0}, {8 * hour, 8 * hour - 5 * minute}}},
      {"back for a night", {{-year, 0}, {year + 8 * hour, 8 * hour}}},
      {"ahead, then right", {{5 * hour, 5 * hour}, {-5 * hour, 0}, {3 * hour, 0}, {3 * hour, hour}}},
      {"a year ahead, then right", {{year, year}, {-year, 0}, {8 * hour, 8 * hour}}},
      {"odd hours", {{year + hour, year + hour}, {-year - hour, 0}, {8 * hour, 7 * hour}, {day, day}}}};
  for (const auto& each : cases) {
    SCOPED_TRACE(each.what);
    Begin();
    for (const Jump& jump : each.jumps) {
      const int64_t before = Engine::Clock::Wall() / 1000;
      Engine::ClockControl::ShiftWall(jump.device * 1000);
      Restart();
      EXPECT_EQ(Engine::Clock::Wall() / 1000 - before, jump.player) << jump.device;
    }
  }
}

TEST_F(PlayerTest, ADayBeginsOnceAlsoForTravellers) {
  const Engine::DateTime seen = Engine::DateTime::FromParts(Engine::Clock::ToLocal(morning * 1000));
  // Last seen one day ahead is no new day, as a traveller's local date may fall back. 400 days
  // ahead can't come from travelling, so a day begins.
  const std::pair<int64_t, bool> cases[] = {{0, false}, {1, true}, {-1, false}, {-400, true}};
  for (const auto& [days, isNew] : cases) {
    EXPECT_EQ(PlayerClock::IsNewDay(seen - Engine::TimeSpan{days * day * 1000}), isNew) << days;
  }
}

}  // namespace
}  // namespace Nuvor::Game
