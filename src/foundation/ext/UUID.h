#pragma once

#include <cstdint>

namespace Nuvor::Framework {

// Numbers for things that exist only in this run: screens, effects, sounds that play.
class UUID {
 public:
  // 1, 2, 3 ...
  static uint64_t newID() { return ++lowIndex; }
  // A number of its own for something that a server has numbered: its lower half stays.
  static uint64_t GetLocalUUID(uint64_t serverUUID) {
    return static_cast<uint64_t>(++highIndex) << 32 | (serverUUID & UINT32_MAX);
  }

 private:
  static inline uint32_t lowIndex = 0, highIndex = 0;
};

}  // namespace Nuvor::Framework
