/*
 * Checks the formatting of countdowns and the calendar arithmetic on time stamps in seconds. The
 * fixture fixes the time zone, since days, weekdays and hours are those of the local clock. Much
 * of it plays around a day on which the clocks change, where counting in steps of 86400 seconds
 * would go wrong.
 */
#include <gtest/gtest.h>

#include <stdexcept>

#include "foundation/ext/DateTimeExtensions.h"

namespace Nuvor::Framework {
namespace {

using Engine::ClockControl;
using Time = DateTimeExtensions;

class DateTimeExtensionsTest : public testing::Test {
 protected:
  DateTimeExtensionsTest() { ClockControl::SetZone("Europe/Berlin"); }
  // Local time in Berlin, by default in March 2026, the month in which the clocks change.
  static int64_t At(int day, int hour = 0, int month = 3, int year = 2026) {
    return Time::GetTimeStamp(year, month, day, hour, 0, 0);
  }
};

TEST_F(DateTimeExtensionsTest, WritesCountdowns) {
  constexpr int64_t day = 86400;
  const struct {
    std::string (*format)(int64_t);
    int64_t seconds;
    const char* text;
  } cases[] = {
      {&Time::FormatNum, 0, "00:00:00"},
      {&Time::FormatNum, 3661, "01:01:01"},
      {&Time::FormatNum, day - 1, "23:59:59"},
      {&Time::FormatNum, 10 * day + 5, "10:00:00:05"},
      {&Time::FormatNum, 100 * day, "100:00:00:00"},
      {&Time::FormatNum, -5, "00:00:00"},
      {&Time::FormatNumM, 3661, "61:01"},
      {&Time::FormatNumM, 5, "00:05"},
      {&Time::FormatNumHM, 90061, "01:01"},
      {&Time::FormatNumMMString, 59, "0min"},
      {&Time::FormatNumMMString, 125, "2min"},
      {&Time::Format, 61, "1分1秒"},
      {&Time::Format, 3600, "1小时"},
      {&Time::Format, 90061, "1天1小时1分1秒"},
      {&Time::Format, -3, ""},
  };
  // 90061 seconds are 1 day, 1 hour, 1 minute and 1 second: Format writes all four, while
  // FormatNumHM drops the day. FormatNumM lets the minutes run past 59, so 3661 gives 61:01.
  // Format leaves out parts that are zero.
  for (const auto& [format, seconds, text] : cases) EXPECT_EQ(format(seconds), text) << seconds;
}

// On the 29th of March 2026 the clocks go from 2 to 3, so that the day has 23 hours.
TEST_F(DateTimeExtensionsTest, KeepsDaysApartWhenTheClocksChange) {
  // The wall clock is set in milliseconds, while the time stamps are in seconds.
  ClockControl::SetVirtualWall(At(29, 20) * 1000);
  const int64_t now = Time::NowSeconds();
  EXPECT_EQ(now, 1'774'807'200);
  EXPECT_EQ(Time::SecondsOfDate(now), At(29));
  EXPECT_EQ(Time::SecondsOfDate(At(29) - 1), At(28));
  EXPECT_EQ(At(30) - At(29), 23 * 3600);
  EXPECT_EQ(Time::RemainSecondsOfDay(now), 4 * 3600);
  // Only 19 hours have passed since midnight, but the clock shows 20, and that is what counts.
  EXPECT_EQ(Time::SecondsOfDay(now), 20 * 3600);
  EXPECT_EQ(Time::DaysOfDate(At(30)), Time::DaysOfDate(At(28, 23)) + 2);
  // Both ends count: the 28th, 29th and 30th make 3, the same day makes 1, and an end before the
  // start makes 0.
  EXPECT_EQ(Time::GapDays(At(28, 23), At(30)), 3);
  EXPECT_EQ(Time::GapDays(At(28, 1), At(28, 23)), 1);
  EXPECT_EQ(Time::GapDays(At(29), At(28)), 0);
}

TEST_F(DateTimeExtensionsTest, FindsWeekDaysAtTheSameTime) {
  const int64_t saturday = At(28, 9);
  EXPECT_EQ(Time::DayOfWeek(saturday), 6);
  EXPECT_EQ(Time::NextOfWeekDay(saturday, 7, false), At(29, 9));
  // Sunday may be written as 7 or as 0.
  EXPECT_EQ(Time::NextOfWeekDay(saturday, 0, false), At(29, 9));
  // The flag says whether the day itself may be the answer. Without it a Saturday leads to the
  // Saturday a week away.
  EXPECT_EQ(Time::NextOfWeekDay(saturday, 6, true), saturday);
  EXPECT_EQ(Time::NextOfWeekDay(saturday, 6, false), At(4, 9, 4));
  EXPECT_EQ(Time::LastOfWeekDay(saturday, 0, false), At(22, 9));
  EXPECT_EQ(Time::LastOfWeekDay(saturday, 6, false), At(21, 9));
}

TEST_F(DateTimeExtensionsTest, KnowsTheCalendar) {
  const int64_t time = Time::GetTimeStamp(2024, 3, 7, 14, 5, 9);
  EXPECT_EQ(Time::ToStringAsDateTime(time), "03/07/2024 14:05:09");
  EXPECT_EQ(Time::ToStringAsDateTime(time, "yyyy-MM"), "2024-03");
  // 31 + 29 + 7, as 2024 is a leap year.
  EXPECT_EQ(Time::DayOfYear(time), 67);
  // A day that the target month lacks becomes the last day of that month.
  EXPECT_EQ(Time::AddYears(At(29, 8, 2, 2024), 1), At(28, 8, 2, 2025));
  EXPECT_EQ(Time::AddMonths(At(31, 8, 12, 2023), 2), At(29, 8, 2, 2024));
  EXPECT_THROW(At(30, 0, 2), std::invalid_argument);

  const Engine::DateTime never;
  // Berlin is an hour ahead of GMT in early March, so 13:05:09 GMT is 14:05:09 there.
  EXPECT_EQ(Time::GMTtoDateTime("Thu, 07 Mar 2024 13:05:09 GMT"), Time::ToDateTime(time));
  EXPECT_EQ(Time::GMTtoDateTime("Thu, 07 Mar 2024 14:05:09 +01:00"), Time::ToDateTime(time));
  // Text that names no real date gives the default DateTime, where GetTimeStamp throws.
  EXPECT_EQ(Time::GMTtoDateTime("Thu, 31 Feb 2024 13:05:09 GMT"), never);
  EXPECT_EQ(Time::GMTtoDateTime(""), never);
}

}  // namespace
}  // namespace Nuvor::Framework
