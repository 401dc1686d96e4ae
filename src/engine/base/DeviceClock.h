#pragma once

#include <cstdint>

namespace Engine {

// What the device itself shows. May jump back when somebody sets it, so the program can keep its own wall
// clock, Clock::Wall, ahead of it.
class DeviceClock {
 public:
  static int64_t Now();  // UTC in milliseconds since 1970
  static void SetLead(int64_t milliseconds);
};

}  // namespace Engine
