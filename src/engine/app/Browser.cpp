#include "engine/app/Browser.h"

#include <SDL.h>

#include "engine/app/Window.h"
#include "engine/base/Log.h"

namespace Engine {

void OpenPage(const std::string& address) {
  if (!address.starts_with("https://") && !address.starts_with("http://")) {
    return Log::Warning("\"{0}\" is no page for a browser", address);
  }
  Log::Information("opens {0}", address);
  if (Window::IsOpen() && SDL_OpenURL(address.c_str()) != 0) Log::Warning("no browser: {0}", SDL_GetError());
}

}  // namespace Engine
