/*
 * Checks how an address begins, then hands it to SDL if a window is open.
 */
#include "engine/app/Browser.h"

#include <SDL.h>

#include "engine/app/Window.h"
#include "engine/base/Log.h"

namespace Engine {

bool OpenPage(const std::string& address) {
  if (!address.starts_with("https://") && !address.starts_with("http://")) {
    Log::Warning("\"{0}\" is no page for a browser", address);
    return false;
  }
  Log::Information("opens {0}", address);
  // Without a window the page counts as opened, so play without one goes on alike.
  if (!Window::IsOpen() || SDL_OpenURL(address.c_str()) == 0) return true;
  Log::Warning("no browser: {0}", SDL_GetError());
  return false;
}

}  // namespace Engine
