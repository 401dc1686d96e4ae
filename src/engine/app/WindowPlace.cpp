#include "engine/app/WindowPlace.h"

#include <algorithm>
#include <cstdio>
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

// All places begin where the frame does, and are as large as the window within it.
struct State {
  SDL_Window* window = nullptr;
  SDL_Rect wanted{};          // while it fills no screen, also where the monitor is too small for that
  SDL_Rect given{};           // what the monitor allows of it
  SDL_Rect seen{};            // where it lay at the last look
  bool wasMaximized = false;  // before it filled the whole screen
  Frame frame;
  int display = 0;
  SDL_Rect area{};  // that it may fill there
} state;

SDL_Rect Place() {
  SDL_Rect place{};
  SDL_GetWindowPosition(state.window, &place.x, &place.y);
  SDL_GetWindowSize(state.window, &place.w, &place.h);
  place.x -= state.frame.left;
  place.y -= state.frame.top;
  return place;
}

bool Is(uint32_t flags) { return (SDL_GetWindowFlags(state.window) & flags) != 0; }

bool IsNormal() {
  return !Is(SDL_WINDOW_MAXIMIZED | SDL_WINDOW_MINIMIZED | SDL_WINDOW_FULLSCREEN_DESKTOP | SDL_WINDOW_HIDDEN);
}

SDL_Rect AreaOf(int display) {
  SDL_Rect area{};
  SDL_GetDisplayUsableBounds(display, &area);
  const Frame& frame = state.frame;
  return {area.x, area.y, area.w - frame.left - frame.right, area.h - frame.top - frame.bottom};
}

// As large as it is wanted and the area allows, and as near to where it is wanted.
SDL_Rect Fitting() {
  const SDL_Rect &area = state.area, &wanted = state.wanted;
  const float scale = std::min({static_cast<float>(area.w) / static_cast<float>(wanted.w),
                                static_cast<float>(area.h) / static_cast<float>(wanted.h), 1.f});
  const int width = std::max(static_cast<int>(static_cast<float>(wanted.w) * scale), smallest.x);
  const int height = std::max(static_cast<int>(static_cast<float>(wanted.h) * scale), smallest.y);
  const auto nearest = [](int place, int low, int room) {
    return SDL_WINDOWPOS_ISCENTERED(place) ? low + room / 2 : std::clamp(place, low, low + std::max(room, 0));
  };
  return {nearest(wanted.x, area.x, area.w - width), nearest(wanted.y, area.y, area.h - height), width,
          height};
}

// Who gives it another place or size than it was given here wants that one: the player, or a desktop that
// lays its windows side by side.
void Notice(const SDL_Rect& place) {
  const SDL_Rect given = std::exchange(state.given, place);
  SDL_Rect& wanted = state.wanted;
  if (place.x != given.x || place.y != given.y) wanted = {place.x, place.y, wanted.w, wanted.h};
  if (place.w != given.w || place.h != given.h) wanted = {wanted.x, wanted.y, place.w, place.h};
}

// A desktop may refuse a wish, and SDL would believe it all the same: what fits already isn't asked for.
void FitAgain() {
  const SDL_Rect place = std::exchange(state.given, Fitting()), &given = state.given;
  if (SDL_RectEquals(&place, &given)) return;
  SDL_SetWindowSize(state.window, given.w, given.h);
  SDL_SetWindowPosition(state.window, given.x + state.frame.left, given.y + state.frame.top);
}

// --- From one start to the next

constexpr const char* key = "Window";  // the place that is wanted, the frame, and how it fills the screen
constexpr const char *maximized = " maximized", *full = " full";

}  // namespace

SDL_Window* WindowPlace::Open(const std::string& title, SDL_Point shape, uint32_t flags) {
  constexpr int vast = 100;  // larger than any monitor
  SDL_Rect wanted{SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, shape.x * vast, shape.y * vast};
  Frame frame;
  const std::string last = Preferences::Get(key, "");
  std::sscanf(last.c_str(), "%d %d %d %d %d %d %d %d", &wanted.x, &wanted.y, &wanted.w, &wanted.h, &frame.top,
              &frame.left, &frame.bottom, &frame.right);
  const SDL_Point corner{wanted.x, wanted.y};
  const int display = SDL_WINDOWPOS_ISCENTERED(corner.x) ? 0 : std::max(SDL_GetPointDisplayIndex(&corner), 0);
  state = {.wanted = wanted,
           .wasMaximized = last.find(maximized) != std::string::npos,
           .frame = frame,
           .display = display};
  state.area = AreaOf(display);
  state.given = Fitting();
  if (last.find(full) != std::string::npos) {
    flags |= SDL_WINDOW_FULLSCREEN_DESKTOP;
  } else if (state.wasMaximized) {
    flags |= SDL_WINDOW_MAXIMIZED;
  }
  const SDL_Rect& place = state.given;
  state.window = SDL_CreateWindow(title.c_str(), place.x, place.y, place.w, place.h, flags);
  if (state.window) SDL_SetWindowMinimumSize(state.window, smallest.x, smallest.y);
  return state.window;
}

void WindowPlace::Remember() {
  if (IsNormal()) Notice(Place());
  const SDL_Rect& wanted = state.wanted;
  const Frame& frame = state.frame;
  const bool isFull = Is(SDL_WINDOW_FULLSCREEN_DESKTOP);
  const bool isMaximized = isFull ? state.wasMaximized : Is(SDL_WINDOW_MAXIMIZED);
  Preferences::Set(
      key, Format("{0} {1} {2} {3} {4} {5} {6} {7}{8}{9}", wanted.x, wanted.y, wanted.w, wanted.h, frame.top,
                  frame.left, frame.bottom, frame.right, isMaximized ? maximized : "", isFull ? full : ""));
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
  Frame frame;
  if (SDL_GetWindowBordersSize(state.window, &frame.top, &frame.left, &frame.bottom, &frame.right) == 0)
    state.frame = frame;
  // A new size may come before the news that the window now fills the screen, and after the news that it no
  // longer does.
  const SDL_Rect place = Place(), last = std::exchange(state.seen, place);
  if (!SDL_RectEquals(&place, &last)) return;
  Notice(place);
  const int display = std::max(SDL_GetWindowDisplayIndex(state.window), 0);
  const SDL_Rect area = AreaOf(display), before = std::exchange(state.area, area);
  // Another monitor is the player's wish.
  if (std::exchange(state.display, display) == display && !SDL_RectEquals(&area, &before)) FitAgain();
}

}  // namespace Engine
