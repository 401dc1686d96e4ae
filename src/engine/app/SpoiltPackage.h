#pragma once

#include <string>
#include <string_view>

namespace Engine {

// Packages with a fault, to see how a program copes with it.
class SpoiltPackage {
 public:
  // Makes a folder that holds the same files as a package, but for one: that is missing, or so damaged that
  // only its first half is left.
  static void Make(const std::string& folder, const std::string& package, const std::string& file,
                   bool isDamaged);
  // The same, but one text in a file is another one.
  static void Change(const std::string& folder, const std::string& package, const std::string& file,
                     std::string_view text, std::string_view newText);
};

}  // namespace Engine
