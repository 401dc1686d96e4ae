/*
 * Holds the program's one SDL window with its OpenGL ES context, and translates between SDL and
 * the engine. Open starts SDL's video, then makes window, context and Device in this order; a
 * failure at any step closes everything again. HandleEvents empties SDL's queue into Input,
 * Application, Device and Mixer, then checks what has no event and lends the keyboard to the text
 * field in focus. SDL counts positions from the top in points or fractions, the engine from the
 * bottom in pixels, so they are converted on the way in and out.
 */
#include "engine/app/Window.h"

#include <SDL.h>

#include <algorithm>
#include <array>
#include <csignal>
#include <vector>

#include "engine/app/Application.h"
#include "engine/app/Input.h"
#include "engine/app/WindowPlace.h"
#include "engine/app/WindowSight.h"
#include "engine/audio/Mixer.h"
#include "engine/base/Log.h"
#include "engine/render/Device.h"
#include "engine/render/Texture.h"
#include "engine/storage/Preferences.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/TextInput.h"

namespace Engine {
namespace {

// Null before Open and after Close; IsOpen, Resize and RememberPlace go by that.
SDL_Window* window = nullptr;
SDL_GLContext context = nullptr;

// SDL also offers to draw for nobody.
bool HasDisplay() {
  // If SDL can't start its video at all, this counts as a driver without a display.
  const std::string driver = SDL_Init(SDL_INIT_VIDEO) == 0 ? SDL_GetCurrentVideoDriver() : "dummy";
  return driver != "offscreen" && driver != "dummy";
}

// SDL's error is logged first, since closing may replace it. The window is closed before the
// message, so the box stands alone. The result is always false, for Open to pass on.
bool FailToDraw(const std::string& title) {
  Log::Error("There is no OpenGL ES 3.0 to draw with: {0}", SDL_GetError());
  Window::Close();
  Window::ShowMessage(title,
                      "This computer has nothing to draw with.\n"
                      "Install the packages libegl1 and libgl1-mesa-dri, then start again.");
  return false;
}

// On a dense display this is more than SDL_GetWindowSize gives, which counts in points.
Vector2 PixelSize() {
  int width = 0, height = 0;
  SDL_GL_GetDrawableSize(window, &width, &height);
  return {width, height};
}

// From the window's own points, which count from the top and may be larger than pixels.
Vector2 ToPixel(float x, float y) {
  int width = 0, height = 0;
  SDL_GetWindowSize(window, &width, &height);
  const Vector2 pixels = PixelSize();
  // With 800 by 600 points on 1600 by 1200 pixels, the point (100, 50) becomes the pixel (200,
  // 1100). The lower bound of 1 avoids a division by zero.
  return {x * pixels.x / static_cast<float>(std::max(width, 1)),
          pixels.y - y * pixels.y / static_cast<float>(std::max(height, 1))};
}

// The way back from ToPixel, cut to whole points: there, the pixel (200, 1100) gives the point
// (100, 50) again.
SDL_Point ToPoint(Vector2 pixel) {
  int width = 0, height = 0;
  SDL_GetWindowSize(window, &width, &height);
  const Vector2 pixels = PixelSize();
  return {static_cast<int>(pixel.x * static_cast<float>(width) / pixels.x),
          static_cast<int>((pixels.y - pixel.y) * static_cast<float>(height) / pixels.y)};
}

InputEvent MouseEvent(InputEvent::Kind kind, int x, int y, int button = 0) {
  return {.kind = kind, .position = ToPixel(static_cast<float>(x), static_cast<float>(y)), .button = button};
}

// Any button but left and right counts as the middle one, also those on the side of a mouse.
int ButtonNumber(uint8_t button) {
  return button == SDL_BUTTON_LEFT ? 0 : button == SDL_BUTTON_RIGHT ? 1 : 2;
}

// SDL gives fingers as fractions of the window, from 0 to 1 and from the top: 0.25 down a picture
// 1200 pixels high is 900 from the bottom.
void HandleFinger(InputEvent::Kind kind, const SDL_TouchFingerEvent& finger) {
  const Vector2 size = PixelSize();
  Input::Post(
      {.kind = kind, .position = {finger.x * size.x, (1 - finger.y) * size.y}, .finger = finger.fingerId});
}

// Pasted text takes the same way as typed letters. The event holds its own copy, so SDL's can be
// freed right after.
void Paste() {
  char* const copied = SDL_GetClipboardText();
  Input::Post({.kind = InputEvent::Kind::Text, .text = copied});
  SDL_free(copied);
}

void HandleKey(const SDL_KeyboardEvent& key) {
  const auto post = [](Key pressed) { Input::Post({.kind = InputEvent::Kind::KeyDown, .key = pressed}); };
  // Stands before the check for repeats, so a held backspace goes on deleting, while the other
  // keys count once however long they are held.
  if (key.keysym.sym == SDLK_BACKSPACE) return post(Key::Backspace);
  if (key.repeat) return;
  switch (key.keysym.sym) {
    case SDLK_ESCAPE:
      return post(Key::Escape);
    case SDLK_AC_BACK:
      return post(Key::Back);
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
      return (key.keysym.mod & KMOD_ALT) ? WindowPlace::SwitchFullScreen() : post(Key::Enter);
    case SDLK_F11:
      return WindowPlace::SwitchFullScreen();
    case SDLK_v:
      if (key.keysym.mod & KMOD_CTRL) Paste();
      return;
    default:
      return;
  }
}

// The system turns keys into letters only while a field wants them, and shows its choice of letters beside
// that field.
void LendKeyboard() {
  // Whom the keyboard was lent to at the last call, so that SDL is told only when this changes.
  static Ref<TextInput> served;
  const Ref<TextInput> typing = TextInput::Focused();
  // A field that is gone equals none, but leaves the keyboard on.
  if (typing == served && typing.Alive() == (SDL_IsTextInputActive() == SDL_TRUE)) return;
  served = typing;
  if (!typing) return SDL_StopTextInput();
  const Rectangle place = typing->Owner().GetBox()->Local();
  const SDL_Point low = ToPoint(Canvas::ToPixel(typing->Owner(), place.low));
  const SDL_Point high = ToPoint(Canvas::ToPixel(typing->Owner(), place.high));
  // Points count from the top, so the upper edge has the smaller number: corners at (100, 300) and
  // (300, 260) give a field at (100, 260), 200 wide and 40 high.
  const SDL_Rect field{low.x, high.y, high.x - low.x, low.y - high.y};
  SDL_SetTextInputRect(&field);
  SDL_StartTextInput();
}

void HandleWindow(const SDL_WindowEvent& event) {
  switch (event.event) {
    case SDL_WINDOWEVENT_SIZE_CHANGED: {
      // Asked for anew, as the event tells the size in points and Device needs pixels.
      const Vector2 size = PixelSize();
      return Device::Resize(static_cast<int>(size.x), static_cast<int>(size.y));
    }
    case SDL_WINDOWEVENT_MINIMIZED:
    case SDL_WINDOWEVENT_HIDDEN:
    case SDL_WINDOWEVENT_RESTORED:
    case SDL_WINDOWEVENT_SHOWN:
    case SDL_WINDOWEVENT_EXPOSED:
      // None of these events settles alone whether anything of the window can be seen, so IsSeen
      // decides.
      return Application::SetHidden(!IsSeen(*window));
    // The screen stays on only for who plays.
    case SDL_WINDOWEVENT_FOCUS_GAINED:
      SDL_DisableScreenSaver();
      return Application::SetFocused(true);
    case SDL_WINDOWEVENT_FOCUS_LOST:
      SDL_EnableScreenSaver();
      return Application::SetFocused(false);
    case SDL_WINDOWEVENT_LEAVE:
      return Input::Post({.kind = InputEvent::Kind::MouseLeave});
    default:
      return;
  }
}

// For what no event tells.
void LookAround() {
  constexpr uint32_t often = 200;  // milliseconds
  static uint32_t last = 0;
  // The unsigned difference stays right when the counter starts over after some 49 days: from
  // 4294967196 to 100 it is 200.
  if (SDL_GetTicks() - last < often) return;
  last = SDL_GetTicks();
  WindowPlace::Follow();
  Application::SetHidden(!IsSeen(*window));
}

void Handle(const SDL_Event& event) {
  switch (event.type) {
    case SDL_QUIT:
      return Application::Quit();
    case SDL_WINDOWEVENT:
      return HandleWindow(event.window);
    case SDL_KEYDOWN:
      return HandleKey(event.key);
    case SDL_TEXTINPUT:
      return Input::Post({.kind = InputEvent::Kind::Text, .text = event.text.text});
    case SDL_TEXTEDITING:
      return Input::Post({.kind = InputEvent::Kind::Composing, .text = event.edit.text});
    case SDL_MOUSEMOTION:
      return Input::Post(MouseEvent(InputEvent::Kind::MouseMove, event.motion.x, event.motion.y));
    case SDL_MOUSEBUTTONDOWN:
      return Input::Post(MouseEvent(InputEvent::Kind::MouseDown, event.button.x, event.button.y,
                                    ButtonNumber(event.button.button)));
    case SDL_MOUSEBUTTONUP:
      return Input::Post(MouseEvent(InputEvent::Kind::MouseUp, event.button.x, event.button.y,
                                    ButtonNumber(event.button.button)));
    case SDL_MOUSEWHEEL: {
      InputEvent wheel = MouseEvent(InputEvent::Kind::Wheel, event.wheel.mouseX, event.wheel.mouseY);
      // Touchpads and fine wheels turn by parts of a notch, which the whole number in the event
      // would lose.
      wheel.notches = event.wheel.preciseY;
      return Input::Post(wheel);
    }
    case SDL_FINGERDOWN:
      return HandleFinger(InputEvent::Kind::FingerDown, event.tfinger);
    case SDL_FINGERMOTION:
      return HandleFinger(InputEvent::Kind::FingerMove, event.tfinger);
    case SDL_FINGERUP:
      return HandleFinger(InputEvent::Kind::FingerUp, event.tfinger);
    case SDL_AUDIODEVICEREMOVED:
      // Microphones don't matter to the Mixer, and a device that was opened has a number above 0.
      if (!event.adevice.iscapture && event.adevice.which != 0) Mixer::LoseDevice();
      return;
    default:
      return;
  }
}

}  // namespace

bool Window::Open(const std::string& title, int width, int height) {
  // Else a finger is reported as a mouse, too, and every tap counts twice.
  SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
  SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
  // The same way to the driver on every display.
  SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, "1");
  // Other windows keep their shadows and transparency.
  SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
  // This starts SDL's video, so the hints have to be set before it. The attributes below must in
  // turn be set before the window is made, as it is made to suit them.
  if (!HasDisplay()) {
    Log::Error("There is no display, or it may not be used: {0}", SDL_GetError());
    Close();
    return false;
  }
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
  SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);

  window = WindowPlace::Open(title, {width, height},
                             SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI);
  if (window) context = SDL_GL_CreateContext(window);
  // Also true if there is no window, since the context then stays null.
  if (!context) return FailToDraw(title);
  // Makes Show wait for the display, which keeps the picture from tearing.
  SDL_GL_SetSwapInterval(1);
  // On desktops SDL begins with text input switched on; from here on LendKeyboard decides.
  SDL_StopTextInput();
  const Vector2 size = PixelSize();
  return Device::OpenCurrent(static_cast<int>(size.x), static_cast<int>(size.y)) || FailToDraw(title);
}

void Window::SetIcon(const Texture& picture) {
  std::vector<uint32_t> pixels = picture.Pixels();
  const int width = static_cast<int>(picture.Size().x), height = static_cast<int>(picture.Size().y);
  // The surface only borrows the pixels, so the vector must outlive it. Each row takes 4 bytes a
  // pixel.
  SDL_Surface* const icon =
      SDL_CreateRGBSurfaceWithFormatFrom(pixels.data(), width, height, 32, width * 4, SDL_PIXELFORMAT_RGBA32);
  SDL_SetWindowIcon(window, icon);
  // The window keeps a copy of its own.
  SDL_FreeSurface(icon);
}

void Window::RememberPlace() {
  if (window) WindowPlace::Remember();
}

void Window::Close() {
  // Device goes first, while the context it draws with still exists. The checks for null let this
  // run after an Open that got only halfway, or twice.
  Device::Close();
  if (context) SDL_GL_DeleteContext(context);
  if (window) SDL_DestroyWindow(window);
  context = nullptr;
  window = nullptr;
  SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Window::IsOpen() { return window != nullptr; }

void Window::ShowMessage(const std::string& title, const std::string& text) {
  // A signal may end the program while the box is open, with no later chance to write the
  // preferences.
  Preferences::Flush();
  // Nobody looks at the main loop's notes while the box waits, so signals end the program themselves.
  constexpr std::array signals{SIGTERM, SIGINT, SIGHUP};
  std::array<void (*)(int), signals.size()> handlers{};
  // std::signal returns the handler it replaces; these are put back once the box is closed.
  std::ranges::transform(signals, handlers.begin(), [](int number) { return std::signal(number, SIG_DFL); });
  // If no box can be shown either, the text goes to the log at least.
  if (SDL_ShowSimpleMessageBox(SDL_MESSAGEBOX_ERROR, title.c_str(), text.c_str(), window) != 0)
    Log::Error("{0}", text);
  for (size_t i = 0; i < signals.size(); ++i) std::signal(signals[i], handlers[i]);
}

void Window::HandleEvents() {
  SDL_Event event;
  while (SDL_PollEvent(&event)) Handle(event);
  // After the events, so that it sees the window as they left it.
  if (window) LookAround();
  LendKeyboard();
}

void Window::Resize(int width, int height) {
  // Without a window no event would report the new size, so Device is told directly.
  if (!window) return Device::Resize(width, height);
  SDL_SetWindowSize(window, width, height);  // HandleWindow hears of it
}

void Window::Show() { SDL_GL_SwapWindow(window); }

}  // namespace Engine
