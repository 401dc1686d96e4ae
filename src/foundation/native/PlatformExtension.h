#pragma once

#include <cstdint>

namespace Nuvor::Game {

enum class PhoneBenchLevel { High, Medium, Low };

// How fast the machine is.
class PlatformExtension {
 public:
  static PhoneBenchLevel Rate(int32_t megahertz, int32_t processors, int32_t megabytes);

  // Rates this machine and chooses the number of frames per second. Once, when the game starts.
  static void InitPhoneBenchLevel();

  static inline PhoneBenchLevel BenchLevel = PhoneBenchLevel::Medium;
};

}  // namespace Nuvor::Game
