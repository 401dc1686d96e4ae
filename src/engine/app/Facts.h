#pragma once

#include <cstdint>
#include <string>

namespace Engine {

// What the machine tells about itself and its user.
class Facts {
 public:
  // The user's language, with the country when it is known: "zh_TW", "en". Empty when nothing is set.
  static std::string Language();

  // Empty, or 0, when the system doesn't say.
  static std::string Maker();      // of the machine
  static std::string Model();      // the maker's name for it
  static std::string System();     // "Linux 6.1.0"
  static std::string Processor();  // its name
  static int32_t FreeMegabytes();
  static int32_t UsedMegabytes();  // by this program

  static int32_t BatteryPercent();  // 100 without a battery
  static int32_t Processors();
  static int32_t MemoryMegabytes();
  // At its fastest; 2000 when the system doesn't say.
  static int32_t ProcessorMegahertz();
};

}  // namespace Engine
