#pragma once

#include <SDL.h>

#include <string>

namespace Engine {

// Where the window lies on the monitor: as large as that allows, until the player gives it another place, and
// as the player had it last from the next start on.
class WindowPlace {
 public:
  // Makes the window; `shape` is what it looks like as long as the player hasn't chosen. Null when it fails.
  static SDL_Window* Open(const std::string& title, SDL_Point shape, uint32_t flags);
  // For the next time. While the preferences are still open.
  static void Remember();

  static void SwitchFullScreen();
  // Follows the player, and a monitor that changes. To be called a few times a second.
  static void Follow();
};

}  // namespace Engine
