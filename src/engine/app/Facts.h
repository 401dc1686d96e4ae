#pragma once

#include <string>

namespace Engine {

// What the machine tells about itself and its user.
class Facts {
 public:
  // The user's language, with the country when it is known: "zh_TW", "en". Empty when nothing is set.
  static std::string Language();
};

}  // namespace Engine
