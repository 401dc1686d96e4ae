#pragma once

#include <cstdint>
#include <string>

namespace Nuvor::Game {

// What the reward screen shows of one thing that was granted.
struct RewardItem {
  uint32_t id = 0;
  int32_t count = 0;
  std::string icon;  // sprite
};

}  // namespace Nuvor::Game
