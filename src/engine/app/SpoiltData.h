#pragma once

#include <string>
#include <string_view>

namespace Engine {

// Files of the player with a fault, to see how a program copes with it.
class SpoiltData {
 public:
  // "FILE": only its first half is left. "FILE:TEXT": the letter behind each such text is another one.
  static void Spoil(const std::string& folder, std::string_view fault);

  // While it is full, no file of this process can grow beyond 100 bytes.
  static void SetDiskFull(bool isFull);
  static bool IsDiskFull();
};

}  // namespace Engine
