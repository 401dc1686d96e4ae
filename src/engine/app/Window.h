#pragma once

#include <string>

namespace Engine {

class Texture;

// The window that players see. Everything is drawn through Device, which it opens.
class Window {
 public:
  // Where the player had it last, or as large as the monitor allows, in the shape of width and height. False,
  // with a line in the log or a message, when there is no display or no OpenGL ES 3.0.
  static bool Open(const std::string& title, int width, int height);
  static void SetIcon(const Texture& picture);
  // For the next time. While the preferences are still open.
  static void RememberPlace();
  static void Close();
  static bool IsOpen();

  // Hands on what happened since the last call, to Input and Application.
  static void HandleEvents();

  // A plain box of the system with one button, for when nothing else can be shown. Waits until it is closed;
  // works without a window, too.
  static void ShowMessage(const std::string& title, const std::string& text);

  // In pixels of the screen. Without a window only the picture gets this size.
  static void Resize(int width, int height);

  // Shows what was drawn; waits for the display.
  static void Show();
};

}  // namespace Engine
