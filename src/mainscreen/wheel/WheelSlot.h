#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

namespace Nuvor::Game {

// A prize on the lucky wheel as it stands now.
struct WheelSlot {
  uint32_t group = 0;  // tDropGroup
  uint32_t pet = 0;    // the player can look at it; 0: it is none
  int32_t weight = 0;
  bool isSpecial = false;  // stands in for a pet that the player has
  std::string icon, text;

  // All of them, in the order of the table. Some have a stand-in: for a pet that the player has, and for what
  // is of no use before the merge board is open.
  static std::vector<WheelSlot> Now();
  // Where the wheel stops. A bonus goes to the special ones, if there are any.
  static size_t Draw(std::span<const WheelSlot> slots, bool isBonus);
};

}  // namespace Nuvor::Game
