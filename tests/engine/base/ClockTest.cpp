#include <gtest/gtest.h>

#include "engine/base/Clock.h"

namespace Engine {
namespace {

TEST(Clock, ConvertsByTheRulesOfTheZoneAtThatMoment) {
  ClockControl::SetZone("Europe/Berlin");
  const LocalTime summer{.year = 2026, .month = 7, .day = 1, .hour = 12};
  const LocalTime winter{.year = 2026, .month = 1, .day = 1, .hour = 12};
  EXPECT_EQ(Clock::ToLocal(Clock::FromLocal(summer)).hour, 12);
  EXPECT_EQ(Clock::FromLocal(summer) - Clock::FromLocal(winter), (181 * 24 - 1) * 3'600'000LL);
  EXPECT_EQ(Clock::ToLocal(-1).millisecond, 999);
  ClockControl::SetZone("");
}

}  // namespace
}  // namespace Engine
