/*
 * Keeps all times of the program in one static set of hands, which the public references of
 * `Clock` show read-only. `NextFrame` moves them on. Wall time is the system's or the virtual one,
 * plus a shift, plus the lead that only `Clock::Wall` adds.
 */
#include "engine/base/Clock.h"

#include <chrono>
#include <cmath>
#include <cstdlib>
#include <ctime>

#include "engine/base/DeviceClock.h"

namespace Engine {
namespace {

struct Hands {
  double runTime = 0, frameTime = 0, gameTime = 0;
  int32_t frameNumber = 0;
  bool virtualWall = false;
  // A double, so that fractions add up: frames of 1/60 s add 16.67 ms each, not 16.
  double wall = 0;  // milliseconds, only when virtual
  int64_t wallShift = 0, lead = 0;
};

// Constant-initialised, so it can be read even while other static objects are being constructed.
constinit Hands hands;

int64_t SystemWall() {
  using namespace std::chrono;
  return duration_cast<milliseconds>(system_clock::now().time_since_epoch()).count();
}

}  // namespace

constinit const double& Clock::runTime = hands.runTime;
constinit const double& Clock::frameTime = hands.frameTime;
constinit const double& Clock::gameTime = hands.gameTime;
constinit const int32_t& Clock::frameNumber = hands.frameNumber;
float Clock::scale = 1;

int64_t Clock::Wall() { return DeviceClock::Now() + hands.lead; }

int64_t DeviceClock::Now() {
  return (hands.virtualWall ? static_cast<int64_t>(hands.wall) : SystemWall()) + hands.wallShift;
}
void DeviceClock::SetLead(int64_t milliseconds) { hands.lead = milliseconds; }

LocalTime Clock::ToLocal(int64_t wall) {
  // Rounds down before 1970 too: -1 gives second -1 and millisecond 999, never a negative
  // millisecond.
  const int64_t seconds = wall >= 0 ? wall / 1000 : (wall - 999) / 1000;
  const time_t time = seconds;
  std::tm parts{};
  localtime_r(&time, &parts);
  return {parts.tm_year + 1900,
          parts.tm_mon + 1,
          parts.tm_mday,
          parts.tm_hour,
          parts.tm_min,
          parts.tm_sec,
          static_cast<int>(wall - seconds * 1000),
          parts.tm_wday,
          parts.tm_yday};
}

int64_t Clock::FromLocal(const LocalTime& local) {
  std::tm parts{};
  parts.tm_year = local.year - 1900;
  parts.tm_mon = local.month - 1;
  parts.tm_mday = local.day;
  parts.tm_hour = local.hour;
  parts.tm_min = local.minute;
  parts.tm_sec = local.second;
  // Lets mktime find out whether daylight-saving time applies.
  parts.tm_isdst = -1;
  time_t time = std::mktime(&parts);

  // Of an hour that occurs twice, mktime gives whichever was asked for last.
  const time_t before = time - 3600;
  std::tm partsBefore{};
  localtime_r(&before, &partsBefore);
  // If 2:30 occurs twice and mktime chose the second, an hour earlier the clock also shows hour 2,
  // so the earlier one is taken. `parts` has been normalised by mktime, so hours carried over
  // compare rightly.
  if (partsBefore.tm_hour == parts.tm_hour) time = before;
  return static_cast<int64_t>(time) * 1000 + local.millisecond;
}

void ClockControl::Reset() {
  // Assigned in place, as the references in `Clock` are bound to these fields.
  hands = {};
  Clock::scale = 1;
}

void ClockControl::NextFrame(double length) {
  ++hands.frameNumber;
  hands.frameTime = length;
  hands.runTime += length;
  hands.gameTime = length * Clock::scale;
  hands.wall += length * 1000;
}

void ClockControl::SetVirtualWall(int64_t milliseconds) {
  hands.virtualWall = true;
  hands.wall = static_cast<double>(milliseconds);
  hands.wallShift = hands.lead = 0;
}

void ClockControl::ShiftWall(int64_t milliseconds) { hands.wallShift += milliseconds; }

void ClockControl::SetZone(const std::string& name) {
  if (name.empty()) {
    unsetenv("TZ");
  } else {
    setenv("TZ", name.c_str(), 1);
  }
  // localtime_r need not look at TZ again by itself.
  tzset();
}

}  // namespace Engine
