#pragma once

#include <string>

#include "building/GameTimeManager.h"
#include "engine/base/TextFormat.h"

namespace Nuvor::Game {

// What the phone shows in its corner: the time of the game.
inline std::string PhoneClock() {
  const GameTime time = GameTimeManager::GetCurrGameTime();
  return Engine::Format("{0:00}:{1:00}", time.hour, time.minute);
}

}  // namespace Nuvor::Game
