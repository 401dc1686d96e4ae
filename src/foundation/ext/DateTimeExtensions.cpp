#include "foundation/ext/DateTimeExtensions.h"

#include <algorithm>
#include <stdexcept>

#include "engine/base/DateText.h"
#include "engine/base/TextFormat.h"

namespace Nuvor::Framework {

using Engine::DateTime, Engine::LocalTime;

// --- Calendar

DateTime DateTimeExtensions::ToDateTime(int64_t seconds) { return DateTime::FromParts(PartsOf(seconds)); }

int64_t DateTimeExtensions::GetTimeStamp(int32_t year, int32_t month, int32_t day, int32_t hour,
                                         int32_t minute, int32_t second) {
  const LocalTime wanted{year, month, day, hour, minute, second};
  LocalTime real = DateTime::FromParts(wanted).Parts();
  real.weekDay = wanted.weekDay;
  real.yearDay = wanted.yearDay;
  if (real != wanted) throw std::invalid_argument("no such date or time");
  return FromParts(wanted);
}

int64_t DateTimeExtensions::NextOfWeekDay(int64_t now, int32_t weekday, bool includeToday) {
  LocalTime parts = PartsOf(now);
  const int32_t way = ((weekday - parts.weekDay) % 7 + 7) % 7;
  parts.day += way == 0 && !includeToday ? 7 : way;
  return FromParts(parts);
}

int64_t DateTimeExtensions::LastOfWeekDay(int64_t now, int32_t weekday, bool includeToday) {
  LocalTime parts = PartsOf(now);
  const int32_t way = ((parts.weekDay - weekday) % 7 + 7) % 7;
  parts.day -= way == 0 && !includeToday ? 7 : way;
  return FromParts(parts);
}

int64_t DateTimeExtensions::AddMonths(int64_t seconds, int32_t months) {
  LocalTime parts = PartsOf(seconds);
  parts.month += months;
  const LocalTime lastOfMonth = DateTime::FromParts({parts.year, parts.month + 1, 0}).Parts();
  parts.day = std::min(parts.day, lastOfMonth.day);
  return FromParts(parts);
}

// --- Days

// Where the clocks change at midnight, the day begins with the first second that exists.
int64_t DateTimeExtensions::Midnight(int64_t seconds, int32_t daysLater) {
  const LocalTime now = PartsOf(seconds);
  const LocalTime midnight{now.year, now.month, now.day + daysLater};
  return FromParts(midnight);
}

int64_t DateTimeExtensions::DaysOfDate(int64_t seconds) {
  const LocalTime now = PartsOf(seconds);
  return DateTime::FromParts({now.year, now.month, now.day}).milliseconds / (day * 1000);
}

int32_t DateTimeExtensions::GapDays(int64_t from, int64_t to) {
  return static_cast<int32_t>(std::max<int64_t>(0, DaysOfDate(to) - DaysOfDate(from) + 1));
}

int64_t DateTimeExtensions::SecondsOfDay(int64_t now) {
  const LocalTime parts = PartsOf(now);
  return parts.hour * 3600 + parts.minute * 60 + parts.second;
}

// --- Texts

std::string DateTimeExtensions::FormatNum(int64_t second) {
  second = std::max<int64_t>(0, second);
  const std::string time =
      Engine::Format("{0:00}:{1:00}:{2:00}", Hours(second), Minutes(second), second % 60);
  return second < day ? time : Engine::Format("{0:00}:{1}", TotalDays(second), time);
}

std::string DateTimeExtensions::FormatNumM(int64_t second) {
  second = std::max<int64_t>(0, second);
  return Engine::Format("{0:00}:{1:00}", TotalMinutes(second), second % 60);
}

std::string DateTimeExtensions::FormatNumHM(int64_t second) {
  second = std::max<int64_t>(0, second);
  return Engine::Format("{0:00}:{1:00}", Hours(second), Minutes(second));
}

std::string DateTimeExtensions::FormatNumMMString(int64_t second) {
  return Engine::Format("{0}min", std::max<int64_t>(0, TotalMinutes(second)));
}

std::string DateTimeExtensions::Format(int64_t second) {
  std::string text;
  const auto add = [&](int64_t number, const char* unit) {
    if (number > 0) text += std::to_string(number) + unit;
  };
  add(TotalDays(second), "天");
  add(Hours(second), "小时");
  add(Minutes(second), "分");
  add(second % 60, "秒");
  return text;
}

std::string DateTimeExtensions::ToStringAsDateTime(int64_t seconds, std::string_view format) {
  return DateText(ToDateTime(seconds), format.empty() ? Engine::generalDate : format);
}

std::string DateTimeExtensions::ToLongDateString(int64_t seconds) {
  return DateText(ToDateTime(seconds), "ddd, dd MMM yyyy");
}

DateTime DateTimeExtensions::GMTtoDateTime(std::string_view gmt) {
  for (const char* const zone : {"'GMT'", "zzz"}) {
    const auto date = Engine::ParseDate(gmt, std::string("ddd, dd MMM yyyy HH:mm:ss ") + zone);
    if (date) return ToDateTime(date->milliseconds / 1000);
  }
  return Engine::ParseDate(gmt).value_or(DateTime{});
}

}  // namespace Nuvor::Framework
