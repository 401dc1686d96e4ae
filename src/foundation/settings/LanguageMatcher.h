#pragma once

#include <string>

namespace Nuvor::Framework {

// Which language the game speaks.
class LanguageMatcher {
 public:
  // Its code, as in Languages.h. Chosen by the package, or by the device where it may,
  // when the game starts for the first time; a choice of the player's holds from the next start on.
  static const std::string& SelectLan();
  // Whether its letters are wide, and few of them say much.
  static bool HasWideLetters();

  // What it will speak from the next start on.
  static std::string Chosen();
  static void Choose(const std::string& code);
};

}  // namespace Nuvor::Framework
