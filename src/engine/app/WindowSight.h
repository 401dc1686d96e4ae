#pragma once

struct SDL_Window;

namespace Engine {

// Whether the desktop shows the window. Some tell nobody when they turn to another workspace.
bool IsSeen(SDL_Window& window);

}  // namespace Engine
