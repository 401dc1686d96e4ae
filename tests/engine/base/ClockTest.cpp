/*
 * Converts between local time and milliseconds since 1970 in a zone with summer time.
 */
#include <gtest/gtest.h>

#include "engine/base/Clock.h"

namespace Engine {
namespace {

TEST(Clock, ConvertsByTheRulesOfTheZoneAtThatMoment) {
  ClockControl::SetZone("Europe/Berlin");
  const LocalTime summer{.year = 2026, .month = 7, .day = 1, .hour = 12};
  const LocalTime winter{.year = 2026, .month = 1, .day = 1, .hour = 12};
  EXPECT_EQ(Clock::ToLocal(Clock::FromLocal(summer)).hour, 12);
  // There are 181 days from January to July, less the hour lost in spring.
  EXPECT_EQ(Clock::FromLocal(summer) - Clock::FromLocal(winter), (181 * 24 - 1) * 3'600'000LL);
  EXPECT_EQ(Clock::ToLocal(-1).millisecond, 999);
  const LocalTime twice{.year = 2026, .month = 10, .day = 25, .hour = 2, .minute = 30};
  for (const LocalTime& askedBefore : {summer, winter}) {
    Clock::FromLocal(askedBefore);
    // Half past two comes twice that night. The earlier one, still in summer time, is meant,
    // whatever was asked before.
    EXPECT_EQ(Clock::FromLocal(twice), 1'792'888'200'000);
  }
}

}  // namespace
}  // namespace Engine
