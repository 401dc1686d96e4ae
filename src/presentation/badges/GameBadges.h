#pragma once

#include <span>

#include "presentation/badges/Matcher.h"

namespace Nuvor::Framework {

// One badge of the game.
struct GameBadge {
  const char* name;
  void (*listen)(const char* name) = nullptr;  // to the event that tells how much waits; none: lit by others
  const char* parent = "";                     // is lit, too, while this one is
  OpType lit = OpType::LargerThan;             // than 0
};

// All of them. A new one needs an event (BadgeEvents.h), a line here, and a screen that binds an
// image to its name (RedPointMgr::Bind); those of the main screen are in mainscreen/Badges.cpp.
std::span<const GameBadge> GameBadges();

}  // namespace Nuvor::Framework
