#pragma once

#include <cstdint>

#include "engine/base/Record.h"

// Where a screen shows, and how long it is kept.
namespace Nuvor::Game {

// From back to front.
enum class eUILayerType : int32_t {
  Scene,  // marks over people
  Default,
  FullScreen,
  Tip,
  Announcement,
  Loading,
  Guide,
  ScreenCAP,
  GM,
};
constexpr auto NamesOf(eUILayerType) { return Engine::NamesInCode<eUILayerType>(); }

// The states of the game that a screen outlives. Each is a bit.
enum class eCachePriority : int32_t {
  LOGIN = 1,
  Lobby = 2,
  GAME = 4,
  NORMAL = 8,
  FOREVER = INT32_MIN,
};

}  // namespace Nuvor::Game
