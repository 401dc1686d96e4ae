#pragma once

#include <SDL.h>

#include <string>

namespace Engine {

// Where the window lies on the monitor: as the player had it last, as far as there is room; as large as
// possible until the player has given it another size.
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
