/*
 * Decides whether a window can be seen by asking SDL's flags first and then the X server, where a
 * mapped window still counts as away when its WM_STATE says iconic. What can't be found out on the
 * way counts as seen.
 */
#include "engine/app/WindowSight.h"

#include <SDL.h>
#include <SDL_syswm.h>
#include <X11/Xutil.h>

namespace Engine {
namespace {

// What lies on another workspace may stay mapped: the window manager only writes down that it is away.
bool IsAway(Display* display, Window window) {
  const Atom name = XInternAtom(display, "WM_STATE", False);
  Atom type = None;
  int format = 0;
  unsigned long count = 0, rest = 0;
  unsigned char* state = nullptr;
  XGetWindowProperty(display, window, name, 0, 1, False, name, &type, &format, &count, &rest, &state);
  // Xlib gives format 32 as an array of long, even where long has 64 bits. Without the property
  // count stays 0 and state isn't touched.
  const bool isAway = format == 32 && count == 1 && *reinterpret_cast<const long*>(state) == IconicState;
  if (state) XFree(state);
  return isAway;
}

}  // namespace

bool IsSeen(SDL_Window& window) {
  if ((SDL_GetWindowFlags(&window) & (SDL_WINDOW_MINIMIZED | SDL_WINDOW_HIDDEN)) != 0) return false;
  SDL_SysWMinfo system;
  SDL_VERSION(&system.version);
  if (!SDL_GetWindowWMInfo(&window, &system) || system.subsystem != SDL_SYSWM_X11) return true;
  const auto& [display, shown] = system.info.x11;
  XWindowAttributes attributes;
  return XGetWindowAttributes(display, shown, &attributes) == 0 ||
         (attributes.map_state == IsViewable && !IsAway(display, shown));
}

}  // namespace Engine
