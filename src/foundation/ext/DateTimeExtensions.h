#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <utility>

#include "engine/base/DateTime.h"

namespace Nuvor::Framework {

// The game's time: whole seconds since 1970 (UTC). Calendar, weekdays and midnights are those of the device's
// zone. Where it has daylight-saving time, a day may have 23 or 25 hours: count days by DaysOfDate, not by
// the seconds between two midnights.
class DateTimeExtensions {
 public:
  static int64_t NowSeconds() { return Engine::Clock::Wall() / 1000; }
  // For what is shown in minutes: whether it is another one than `shown`, which then is the present one.
  static bool IsNewMinute(int64_t& shown) {
    const int64_t minute = NowSeconds() / 60;
    return std::exchange(shown, minute) != minute;
  }

  // --- Calendar

  static Engine::DateTime ToDateTime(int64_t seconds);
  // Throws std::invalid_argument for a date or time that doesn't exist.
  static int64_t GetTimeStamp(int32_t year, int32_t month, int32_t day, int32_t hour, int32_t minute,
                              int32_t second);

  static int32_t Year(int64_t seconds) { return PartsOf(seconds).year; }
  static int32_t Month(int64_t seconds) { return PartsOf(seconds).month; }
  static int32_t Day(int64_t seconds) { return PartsOf(seconds).day; }
  static int32_t Hour(int64_t seconds) { return PartsOf(seconds).hour; }
  static int32_t Minute(int64_t seconds) { return PartsOf(seconds).minute; }
  static int32_t Second(int64_t seconds) { return PartsOf(seconds).second; }
  static int32_t DayOfYear(int64_t seconds) { return PartsOf(seconds).yearDay + 1; }
  static int32_t DayOfWeek(int64_t seconds) { return PartsOf(seconds).weekDay; }  // 0 = Sunday
  static int32_t WeekDay(int32_t value) { return value % 7; }

  // Of the next or last such day, at the same time of day. Sunday is 0 or 7.
  static int64_t NextOfWeekDay(int64_t now, int32_t weekday, bool includeToday);
  static int64_t LastOfWeekDay(int64_t now, int32_t weekday, bool includeToday);

  // A day that the month doesn't have becomes its last one.
  static int64_t AddMonths(int64_t seconds, int32_t months);
  static int64_t AddYears(int64_t seconds, int32_t years) { return AddMonths(seconds, years * 12); }

  // --- Days

  // The midnight at which the day began.
  static int64_t SecondsOfDate(int64_t seconds) { return Midnight(seconds, 0); }
  static int64_t HourOfDate(int64_t seconds) { return TotalHours(SecondsOfDate(seconds)); }
  // Number of the day: 0 is the first of January 1970.
  static int64_t DaysOfDate(int64_t seconds);
  // From the one day to the other, both counted; 0 when `to` is an earlier day.
  static int32_t GapDays(int64_t from, int64_t to);
  // Time of day.
  static int64_t SecondsOfDay(int64_t now);
  // From `now` to the end of today.
  static int64_t RemainSecondsOfDay(int64_t now) { return Midnight(NowSeconds(), 1) - now; }

  // --- Lengths of time

  static int64_t TotalMonth(int64_t seconds) { return seconds / (30 * day); }
  static int64_t TotalDays(int64_t seconds) { return seconds / day; }
  static int64_t TotalHours(int64_t seconds) { return seconds / 3600; }
  static int64_t TotalMinutes(int64_t seconds) { return seconds / 60; }
  static int64_t Hours(int64_t seconds) { return seconds / 3600 % 24; }
  static int64_t Minutes(int64_t seconds) { return seconds / 60 % 60; }
  static int32_t Seconds(int64_t seconds) { return static_cast<int32_t>(seconds % 60); }
  static int64_t AddDays(int64_t seconds, int64_t days) { return seconds + days * day; }
  static int64_t AddHours(int64_t seconds, int64_t hours) { return seconds + hours * 3600; }
  static int64_t AddMinutes(int64_t seconds, int64_t minutes) { return seconds + minutes * 60; }

  // --- Texts. Less than nothing counts as nothing.

  static std::string FormatNum(int64_t second);          // 01:02:05, from a day on 01:00:00:00
  static std::string FormatNumM(int64_t second);         // 61:01
  static std::string FormatNumHM(int64_t second);        // 01:01, without days
  static std::string FormatNumMMString(int64_t second);  // 2min
  static std::string Format(int64_t second);             // 1天1小时1分1秒, without what is 0

  // By a pattern for Engine::DateText; 03/07/2024 14:05:09 when it is empty.
  static std::string ToStringAsDateTime(int64_t seconds, std::string_view format = {});
  static std::string ToLongDateString(int64_t seconds);  // Thu, 07 Mar 2024

  // The date of a web server's answer. The first day of year 1 for anything else.
  static Engine::DateTime GMTtoDateTime(std::string_view gmt);

 private:
  static constexpr int64_t day = 86400;

  static Engine::LocalTime PartsOf(int64_t seconds) { return Engine::Clock::ToLocal(seconds * 1000); }
  // Days may lie beyond the month.
  static int64_t FromParts(const Engine::LocalTime& parts) { return Engine::Clock::FromLocal(parts) / 1000; }
  static int64_t Midnight(int64_t seconds, int32_t daysLater);
};

}  // namespace Nuvor::Framework
