#pragma once

#include <cstdint>
#include <string>

namespace Engine {

// A point in local time, split into its parts.
struct LocalTime {
  int year = 1970, month = 1, day = 1, hour = 0, minute = 0, second = 0, millisecond = 0;
  int weekDay = 4;  // 0 = Sunday
  int yearDay = 0;  // 0 = first of January
  bool operator==(const LocalTime&) const = default;
};

// All times that the program knows. They change only between two frames; everybody reads them, the main loop
// alone moves them on.
class Clock {
 public:
  static const double& runTime;       // seconds since start-up; stands still while the application is paused
  static const double& frameTime;     // real length of the previous frame, never capped
  static const double& gameTime;      // frameTime x scale
  static const int32_t& frameNumber;  // 1 in the first frame

  static float scale;  // 0 pauses the game, 1 is normal

  // UTC in milliseconds since 1970. May jump back when the player sets the device's clock.
  static int64_t Wall();

  // Converted by the rules of the local zone at that moment, daylight-saving time included. Parts beyond
  // their range carry over ("32 January"); of an hour that occurs twice the first is meant.
  static LocalTime ToLocal(int64_t wall);
  static int64_t FromLocal(const LocalTime& local);
};

// The hands of the clock: for the main loop and for tests.
class ClockControl {
 public:
  static void Reset();
  static void NextFrame(double length);

  // Wall time from now on runs with the frames, beginning here, instead of with the system.
  static void SetVirtualWall(int64_t milliseconds);
  static void ShiftWall(int64_t milliseconds);

  // Name of a zone like "Asia/Shanghai"; the system's own when empty.
  static void SetZone(const std::string& name);
};

}  // namespace Engine
