#pragma once

#include <string>

#include "core/RewardItem.h"

namespace Nuvor::Game {

// What stands below the picture of a reward: how many, what it adds, or who it is.
struct RewardLine {
  std::string icon;  // sprite; may be none
  std::string text;
  std::string name;  // where neither picture nor text says what it is

  static RewardLine Of(const RewardItem& reward);
};

}  // namespace Nuvor::Game
