#pragma once

#include <compare>
#include <cstdint>

#include "engine/base/Clock.h"

namespace Engine {

// A length of time in milliseconds.
struct TimeSpan {
  int64_t milliseconds = 0;

  static TimeSpan FromSeconds(double seconds) { return {static_cast<int64_t>(seconds * 1000)}; }
  double Seconds() const { return static_cast<double>(milliseconds) / 1000; }

  auto operator<=>(const TimeSpan&) const = default;
};

// A point in local time as the clock on the wall shows it, without any zone. Fresh ones stand at the first
// day of year 1, which means "never".
struct DateTime {
  int64_t milliseconds = -62'135'596'800'000;  // since 1970

  static DateTime Now() { return FromParts(Clock::ToLocal(Clock::Wall())); }
  // Parts beyond their range carry over ("32 January").
  static DateTime FromParts(const LocalTime& parts);
  LocalTime Parts() const;
  int64_t Day() const { return milliseconds / 86'400'000; }  // grows by one at midnight

  // Sums beyond what can be held end there: saves may bring any time.
  DateTime operator+(TimeSpan span) const { return {Add(milliseconds, span.milliseconds)}; }
  DateTime operator-(TimeSpan span) const { return {Subtract(milliseconds, span.milliseconds)}; }
  TimeSpan operator-(DateTime other) const { return {Subtract(milliseconds, other.milliseconds)}; }
  auto operator<=>(const DateTime&) const = default;

 private:
  static int64_t Add(int64_t a, int64_t b) {
    int64_t sum;
    return __builtin_add_overflow(a, b, &sum) ? (b > 0 ? INT64_MAX : INT64_MIN) : sum;
  }
  static int64_t Subtract(int64_t a, int64_t b) {
    int64_t difference;
    return __builtin_sub_overflow(a, b, &difference) ? (b < 0 ? INT64_MAX : INT64_MIN) : difference;
  }
};

}  // namespace Engine
