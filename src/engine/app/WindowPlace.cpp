#include "engine/app/WindowPlace.h"

#include <algorithm>
#include <cstdio>
#include <limits>
#include <optional>
#include <utility>

#include "engine/base/TextFormat.h"
#include "engine/storage/Preferences.h"

namespace Engine {
namespace {

constexpr SDL_Point smallest{320, 480};

// Width of the frame around a window. Its title bar is there only some frames after the window.
struct Frame {
  int top = 30, left = 0, bottom = 0, right = 0;
};

struct State {
  SDL_Window* window = nullptr;
  SDL_Point shape{1, 1};
  SDL_Point given{0, 0};      // the size that was asked for: while it has this one, nobody has chosen another
  SDL_Rect normal{};          // where it lies while it fills no screen
  SDL_Rect seen{};            // where it lay at the last look
  bool wasMaximized = false;  // before it filled the whole screen
  Frame frame;
  int display = 0;
  SDL_Rect area{};  // that it may fill there
} state;

// Within its frame.
SDL_Rect Place() {
  SDL_Rect place{};
  SDL_GetWindowPosition(state.window, &place.x, &place.y);
  SDL_GetWindowSize(state.window, &place.w, &place.h);
  return place;
}

bool Is(uint32_t flags) { return (SDL_GetWindowFlags(state.window) & flags) != 0; }

bool IsNormal() {
  return !Is(SDL_WINDOW_MAXIMIZED | SDL_WINDOW_MINIMIZED | SDL_WINDOW_FULLSCREEN_DESKTOP | SDL_WINDOW_HIDDEN);
}

// Within the frame.
SDL_Rect AreaOf(int display) {
  SDL_Rect area{0, 0, state.shape.x, state.shape.y};
  SDL_GetDisplayUsableBounds(display, &area);
  const Frame& frame = state.frame;
  return {area.x + frame.left, area.y + frame.top, area.w - frame.left - frame.right,
          area.h - frame.top - frame.bottom};
}

// In the middle of the area, as large as it allows.
SDL_Rect Fitting(SDL_Point shape, float largest = std::numeric_limits<float>::max()) {
  const SDL_Rect& area = state.area;
  const float scale = std::min({static_cast<float>(area.w) / static_cast<float>(shape.x),
                                static_cast<float>(area.h) / static_cast<float>(shape.y), largest});
  const int width = std::max(static_cast<int>(static_cast<float>(shape.x) * scale), smallest.x);
  const int height = std::max(static_cast<int>(static_cast<float>(shape.y) * scale), smallest.y);
  return {area.x + (area.w - width) / 2, area.y + (area.h - height) / 2, width, height};
}

void MoveTo(const SDL_Rect& place) {
  SDL_SetWindowSize(state.window, place.w, place.h);
  SDL_SetWindowPosition(state.window, place.x, place.y);
}

// The desktop may have given it a size, too. A wish for another would be refused, and SDL would believe it
// all the same.
void FitAgain() {
  const SDL_Rect place = Place();
  if (place.w == state.given.x && place.h == state.given.y) {
    const SDL_Rect fitting = Fitting(state.shape);
    state.given = {fitting.w, fitting.h};
    return MoveTo(fitting);
  }
  SDL_Rect shared{};
  const bool isInside = SDL_IntersectRect(&state.area, &place, &shared) && SDL_RectEquals(&shared, &place);
  if (!isInside) MoveTo(Fitting({place.w, place.h}, 1));
}

// --- From one start to the next

constexpr const char* key = "Window";  // "x y width height", and how it fills the screen
constexpr const char *maximized = " maximized", *full = " full";

// None when it would no longer lie on a monitor.
std::optional<SDL_Rect> RememberedPlace(const std::string& text) {
  SDL_Rect place{};
  if (std::sscanf(text.c_str(), "%d %d %d %d", &place.x, &place.y, &place.w, &place.h) != 4) return {};
  if (place.w < smallest.x || place.h < smallest.y) return {};
  for (int display = 0; display < SDL_GetNumVideoDisplays(); ++display) {
    SDL_Rect area{}, shared{};
    if (SDL_GetDisplayUsableBounds(display, &area) == 0 && SDL_IntersectRect(&area, &place, &shared) &&
        SDL_RectEquals(&shared, &place))
      return place;
  }
  return {};
}

}  // namespace

SDL_Window* WindowPlace::Open(const std::string& title, SDL_Point shape, uint32_t flags) {
  state = {.shape = shape};
  state.area = AreaOf(0);
  const std::string last = Preferences::Get(key, "");
  const std::optional<SDL_Rect> remembered = RememberedPlace(last);
  const SDL_Rect place = remembered.value_or(Fitting(shape));
  if (!remembered) state.given = {place.w, place.h};
  state.normal = {place.x + state.frame.left, place.y + state.frame.top, place.w, place.h};
  state.wasMaximized = last.find(maximized) != std::string::npos;
  if (last.find(full) != std::string::npos) {
    flags |= SDL_WINDOW_FULLSCREEN_DESKTOP;
  } else if (state.wasMaximized) {
    flags |= SDL_WINDOW_MAXIMIZED;
  }
  state.window = SDL_CreateWindow(title.c_str(), place.x, place.y, place.w, place.h, flags);
  if (state.window) SDL_SetWindowMinimumSize(state.window, smallest.x, smallest.y);
  return state.window;
}

void WindowPlace::Remember() {
  if (IsNormal()) state.normal = Place();
  const SDL_Rect& place = state.normal;
  const bool isFull = Is(SDL_WINDOW_FULLSCREEN_DESKTOP);
  const bool isMaximized = isFull ? state.wasMaximized : Is(SDL_WINDOW_MAXIMIZED);
  // A new window is placed by its frame.
  Preferences::Set(key, Format("{0} {1} {2} {3}{4}{5}", place.x - state.frame.left, place.y - state.frame.top,
                               place.w, place.h, isMaximized ? maximized : "", isFull ? full : ""));
}

void WindowPlace::SwitchFullScreen() {
  if (!Is(SDL_WINDOW_FULLSCREEN_DESKTOP)) {
    state.wasMaximized = Is(SDL_WINDOW_MAXIMIZED);
    SDL_SetWindowFullscreen(state.window, SDL_WINDOW_FULLSCREEN_DESKTOP);
    return;
  }
  SDL_SetWindowFullscreen(state.window, 0);
  if (state.wasMaximized) SDL_MaximizeWindow(state.window);
}

void WindowPlace::Follow() {
  if (!IsNormal()) return;
  // A new size may come before the news that the window now fills the screen, and after the news that it no
  // longer does.
  const SDL_Rect place = Place(), last = std::exchange(state.seen, place);
  if (!SDL_RectEquals(&place, &last)) return;
  state.normal = place;
  Frame frame;
  if (SDL_GetWindowBordersSize(state.window, &frame.top, &frame.left, &frame.bottom, &frame.right) == 0)
    state.frame = frame;
  const int display = std::max(SDL_GetWindowDisplayIndex(state.window), 0);
  const SDL_Rect area = AreaOf(display), before = std::exchange(state.area, area);
  // Another monitor is the player's wish.
  if (std::exchange(state.display, display) == display && !SDL_RectEquals(&area, &before)) FitAgain();
}

}  // namespace Engine
