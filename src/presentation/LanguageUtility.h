#pragma once

#include <cstdint>
#include <string>

namespace Nuvor::Framework {

class LanguageUtility {
 public:
  // A text in the chosen language. It may hold places {0}, {1} for Engine::Format. 0 gives "No Id", and an id
  // that doesn't exist an empty text and a line in the log.
  static const std::string& ToWords(uint32_t id);
  static const std::string& ToWords(int32_t id) { return ToWords(static_cast<uint32_t>(id)); }
};

}  // namespace Nuvor::Framework
