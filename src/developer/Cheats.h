#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <string_view>

namespace Nuvor::Game {

// What developers can do to the player's game from the panel or by script.
struct Cheat {
  std::string_view name;   // of its button
  std::string_view label;  // what the button says
  std::string (*use)();    // says what it has done, or why it hasn't

  static std::span<const Cheat> All();

  // Gives the player so much of an item, and says how much there is now.
  static std::string Give(uint32_t item, uint32_t count);
};

}  // namespace Nuvor::Game
