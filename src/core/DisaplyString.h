#pragma once

#include <cstdint>
#include <string>

#include "core/EnumDefine.h"

namespace Nuvor::Game {

// Numbers as the player reads them.
class DisaplyString {
 public:
  // A bonus: "+20%", "+2H", "+3". Empty for kinds that show nothing.
  static std::string ToDisaplyString(float v, EnumDefine::ValueProperty valueProperty);

  static std::string StarsToGo(uint32_t missing);

  // From 1 to 3999; beyond that empty, and an error in the log.
  static std::string ConvertToRoman(int32_t number);
};

}  // namespace Nuvor::Game
