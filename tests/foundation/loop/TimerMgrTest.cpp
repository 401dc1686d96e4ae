/*
 * Starts timers counted in seconds or in frames and reads from the letters in heard in which frame
 * a callback came. HeardIn runs frames and hands over the text so far. Some tests pause the
 * program or move the wall clock to tell played time from real time; others let callbacks fail or
 * lose their object, or count memory allocations.
 */
#include "AllocationCount.h"
#include "foundation/FoundationTest.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Framework {
namespace {

class TimerMgrTest : public FoundationTest {
 protected:
  // Each callback leaves its letter, each frame ends with a blank.
  TickCallback Say(char letter) {
    return [this, letter](TickInfoBase&) { heard += letter; };
  }
};

TEST_F(TimerMgrTest, CountsSecondsAfterTheFirstCallAndFramesWithIt) {
  // The texts show that a frame is a quarter of a second: a delay of 0.3 is due in the second
  // frame, and an interval of 1 brings s four frames later. A count of 3 gives f and three s in
  // seconds, but f and two s in frames. A count of 0 or less goes straight to e.
  const struct {
    bool inSeconds;
    double delay;
    int count;
    double interval;
    const char* heard;
  } cases[] = {
      {true, 0, 1, 0, "f s e    "},       {true, 0.5, 3, 0.5, " f  s  s  s e "},
      {true, 0.3, 1, 1, " f    s e    "}, {true, 1, 0, 1, "e  "},
      {false, 0, 1, 0, "f e  "},          {false, 3, 1, 0, "  f e  "},
      {false, 1, 3, 2, "f  s  s e  "},    {false, 1, -1, 0, "e  "},
  };
  for (const auto& [inSeconds, delay, count, interval, expected] : cases) {
    const int64_t id = inSeconds
                           ? TimerMgr::StartTimeTick(delay, Say('f'), Say('s'), Say('e'), count, interval)
                           : TimerMgr::StartFrameTick(static_cast<int>(delay), Say('f'), Say('s'), Say('e'),
                                                      count, static_cast<int>(interval));
    EXPECT_EQ(HeardIn(static_cast<int>(std::count(expected, expected + strlen(expected), ' '))), expected);
    Frame();
    EXPECT_FALSE(TimerMgr::GetTicker(id));
  }
}

TEST_F(TimerMgrTest, NumbersNeverComeAgain) {
  // This is INT64_MIN + 1. Both kinds of timer draw on one count, and the number of an ended timer
  // is not used again.
  EXPECT_EQ(TimerMgr::StartFrameTick(1, nullptr), -9223372036854775807);
  HeardIn(4);
  EXPECT_EQ(TimerMgr::StartTimeTick(1, nullptr), -9223372036854775806);
}

TEST_F(TimerMgrTest, LockedOnesRunUntilUnlocked) {
  // The count is 1, yet a locked timer goes on past it and ignores being cancelled or paused.
  const int64_t id = TimerMgr::StartFrameTick(1, Say('f'), Say('s'), Say('e'), 1, 1, true);
  TimerMgr::CancelTicker(id, true);
  TimerMgr::PauseTicker(id);
  EXPECT_EQ(HeardIn(4), "f s s s ");
  TimerMgr::UnlockTicker(id);
  TimerMgr::CancelTicker(id);
  TimerMgr::CancelTicker(id, true);  // too late to ask for the end callback
  EXPECT_EQ(HeardIn(2), "  ");
}

TEST_F(TimerMgrTest, PausedOnesKeepTheirTime) {
  const int64_t id = TimerMgr::StartTimeTick(0.5, Say('f'));
  Frame();
  TimerMgr::PauseAllTicker();
  EXPECT_EQ(HeardIn(9), "         ");
  TimerMgr::RecoverTicker(id);
  EXPECT_EQ(HeardIn(1), "f ");
}

// The program hears of it only when the computer has woken up.
TEST_F(TimerMgrTest, RealTimeGoesOnWhileTheComputerSleeps) {
  using Engine::ClockControl, Engine::Life;
  ClockControl::SetVirtualWall(1'000'000);
  TimerMgr::StartTimeTick(100, Say('r'), true);
  HeardIn(2);
  // The clock has moved by about 60 and then 120 seconds against a delay of 100. Two pauses follow
  // a shift, so a sleep counted twice would already bring r in the first round.
  for (const char* const expected : {"  ", "r  "}) {
    ClockControl::ShiftWall(60'000);
    for (int i = 0; i < 2; ++i) {
      Life::Pause(true);
      Life::Pause(false);
    }
    EXPECT_EQ(HeardIn(2), expected);
  }
}

// Away for a minute, away while the clock is set back, away while frames go on.
TEST_F(TimerMgrTest, RealTimeGoesOnWhileThePlayerIsAway) {
  using Engine::ClockControl, Engine::Life;
  ClockControl::SetVirtualWall(1'000'000);
  TimerMgr::StartTimeTick(10, Say('p'), Say('p'), nullptr, 9, 10);
  TimerMgr::StartTimeTick(10, Say('r'), Say('r'), nullptr, 9, 10, true);
  Life::Pause(true);
  ClockControl::ShiftWall(60'000);
  Life::Pause(false);
  EXPECT_EQ(HeardIn(2), "r  ");
  Life::Pause(true);
  ClockControl::ShiftWall(-3'600'000);
  Life::Pause(false);
  // After these frames, 38 in all, 9.5 seconds have been played. p is due at 10, in the 40th
  // frame, and r in the 41st, ten seconds after its call in the first. The clock set back by an
  // hour must not delay r, and the frame run while paused counts once.
  EXPECT_EQ(HeardIn(36), std::string(36, ' '));
  Life::Pause(true);
  HeardIn(1);
  Life::Pause(false);
  EXPECT_EQ(HeardIn(1), "p ");
  EXPECT_EQ(HeardIn(1), "r ");
}

TEST_F(TimerMgrTest, EachCancelledOneEndsOnceWhateverOthersDo) {
  int64_t last = 0;
  const int64_t failing = TimerMgr::StartTimeTick(
      9, nullptr, nullptr,
      [&](TickInfoBase&) {
        heard += 'x';
        TimerMgr::CancelTicker(last, true);
        throw std::runtime_error("on purpose");
      },
      1, 0);
  const int64_t other = TimerMgr::StartTimeTick(9, nullptr, nullptr, Say('o'), 1, 0);
  last = TimerMgr::StartTimeTick(9, nullptr, nullptr, Say('l'), 1, 0);
  TimerMgr::CancelTicker(failing, true);
  TimerMgr::CancelTicker(other, true);
  // The throw ends the work of the first frame, so o and l follow a frame later, and x is not
  // called again.
  EXPECT_EQ(HeardIn(4), "x ol   ");
  EXPECT_THAT(log, testing::ElementsAre(testing::HasSubstr("on purpose")));
}

TEST_F(TimerMgrTest, AFailingCallbackCostsTheOthersOneFrame) {
  TimerMgr::StartFrameTick(1, [](TickInfoBase&) { throw std::runtime_error("on purpose"); });
  TimerMgr::StartFrameTick(1, Say('f'));
  EXPECT_EQ(HeardIn(3), " f  ");
}

struct Lamp : Engine::Referable {
  int calls = 0;
  void OnTick(TickInfoBase&) { ++calls; }
  void OnSwitch(Event&) { ++calls; }
};

TEST_F(TimerMgrTest, EndsWithTheObjectThatItCalls) {
  auto lamp = std::make_unique<Lamp>();
  const auto tick = TickCallback::Make<&Lamp::OnTick>(lamp.get());
  const int64_t id = TimerMgr::StartFrameTick(1, tick, tick, nullptr, INT32_MAX, 1, true);
  Frame();
  lamp.reset();
  Frame();
  Frame();
  EXPECT_FALSE(TimerMgr::GetTicker(id));
}

TEST_F(TimerMgrTest, ABusyFrameTakesNoMemory) {
  Lamp lamp;
  for (int i = 0; i < 1000; ++i) {
    const auto tick = TickCallback::Make<&Lamp::OnTick>(&lamp);
    // In the measured frame the 500 timers with interval 0 are due and the 500 that wait a second
    // are not, so 500 ticks and 500 events make the 1000 calls.
    TimerMgr::StartTimeTick(0, tick, tick, nullptr, INT32_MAX, i % 2);
  }
  EventEmitter::Register<&Lamp::OnSwitch>(&lamp);
  Frame();
  lamp.calls = 0;
  const size_t before = AllocationCount();
  Frame();
  for (int i = 0; i < 500; ++i) EventEmitter::Emit(Event());
  EXPECT_EQ(AllocationCount(), before);
  EXPECT_EQ(lamp.calls, 1000);
}

}  // namespace
}  // namespace Nuvor::Framework
