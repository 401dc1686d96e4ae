#include "engine/app/WindowSight.h"

#include <SDL.h>
#include <SDL_syswm.h>

namespace Engine {

bool IsSeen(SDL_Window& window) {
  if ((SDL_GetWindowFlags(&window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN)) != 0) return false;
  SDL_SysWMinfo system;
  SDL_VERSION(&system.version);
  if (!SDL_GetWindowWMInfo(&window, &system) || system.subsystem != SDL_SYSWM_X11) return true;
  XWindowAttributes attributes;
  return XGetWindowAttributes(system.info.x11.display, system.info.x11.window, &attributes) == 0 ||
         attributes.map_state == IsViewable;
}

}  // namespace Engine
