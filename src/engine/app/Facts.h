#pragma once

#include <cstdint>
#include <string>

namespace Engine {

// What the machine tells about itself and its user.
class Facts {
 public:
  // The user's language, with the country when it is known: "zh_TW", "en". Empty when nothing is set.
  static std::string Language();

  static int32_t Processors();
  static int32_t MemoryMegabytes();
  // At its fastest; 2000 when the system doesn't say.
  static int32_t ProcessorMegahertz();
};

}  // namespace Engine
