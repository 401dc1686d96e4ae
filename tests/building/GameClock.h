#pragma once

#include "building/GameTimeManager.h"

namespace Nuvor::Game {

// Puts the game's clock to a time of the present day, at which a minute takes 2 s.
inline void SetGameClock(int hour, int minute) {
  GameTimeManager::offsetTime = 0;
  GameTimeManager::CalculateCurrGameTime();
  const GameTime now = GameTimeManager::GetCurrGameTime();
  GameTimeManager::offsetTime = ((hour - now.hour) * 60 + minute - now.minute) * 2;
  GameTimeManager::CalculateCurrGameTime();
}

}  // namespace Nuvor::Game
