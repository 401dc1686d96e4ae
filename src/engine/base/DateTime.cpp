/*
 * Converts between milliseconds since 1970 and calendar parts with the calendar of std::chrono,
 * without any time zone.
 */
#include "engine/base/DateTime.h"

#include <chrono>

namespace Engine {

using namespace std::chrono;
using Milliseconds = std::chrono::milliseconds;

DateTime DateTime::FromParts(const LocalTime& parts) {
  const int months = parts.year * 12 + parts.month - 1;
  // The month within its year, from 0 to 11 even for negative sums. Month 13 of 2024 becomes
  // January 2025, month 0 December 2023.
  const int over = (months % 12 + 12) % 12;
  const year_month_day first{year((months - over) / 12), month(static_cast<unsigned>(over + 1)), day(1)};
  // Days and smaller parts are added as lengths of time, so they carry over by themselves.
  const auto time = sys_days(first) + days(parts.day - 1) + hours(parts.hour) + minutes(parts.minute) +
                    seconds(parts.second) + Milliseconds(parts.millisecond);
  return {duration_cast<Milliseconds>(time.time_since_epoch()).count()};
}

LocalTime DateTime::Parts() const {
  const sys_time<Milliseconds> time{Milliseconds(milliseconds)};
  // Rounded down, not towards zero, so that the time of day is never negative: -1 ms is
  // 23:59:59.999 on 31 December 1969.
  const sys_days date = floor<days>(time);
  const year_month_day calendar(date);
  const hh_mm_ss clock(time - date);
  LocalTime parts;
  parts.year = static_cast<int>(calendar.year());
  parts.month = static_cast<int>(static_cast<unsigned>(calendar.month()));
  parts.day = static_cast<int>(static_cast<unsigned>(calendar.day()));
  parts.hour = static_cast<int>(clock.hours().count());
  parts.minute = static_cast<int>(clock.minutes().count());
  parts.second = static_cast<int>(clock.seconds().count());
  parts.millisecond = static_cast<int>(clock.subseconds().count());
  parts.weekDay = static_cast<int>(weekday(date).c_encoding());
  parts.yearDay = static_cast<int>((date - sys_days(calendar.year() / January / 1)).count());
  return parts;
}

}  // namespace Engine
