#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/Color.h"
#include "engine/base/Vector.h"

namespace Engine {

class QuadList;

// Draws through OpenGL ES 3.0. The program has one device, used from the main thread alone.
class Device {
 public:
  // Draws into memory, without window or display. False, with a log line, where OpenGL ES 3.0 is missing.
  static bool OpenOffscreen(int width, int height);

  // Draws with the context that is current on this thread, such as a window's. Its owner shows the pictures,
  // and closes the device before the context ends.
  static bool OpenCurrent(int width, int height);

  static void Close();
  static bool IsOpen();
  // How often it was opened: what was made for an earlier opening is gone.
  static uint32_t Openings();

  // Pixels of the target, at least 1 by 1. They can be set while the device is closed, too: places on the
  // screen are computed from them also when nothing is drawn.
  static Vector2 Size();
  static void Resize(int width, int height);

  // One whole picture on a plain ground.
  static void Draw(const QuadList& quads, const Color& ground);

  // Waits until it is drawn. Only for measuring: showing it waits, too.
  static void Finish();

  // The picture drawn last, before it is shown: rows from the top, four bytes a pixel.
  static std::vector<uint8_t> ReadPixels();

  // Writes it to a PNG file. False, with a log line, when the file can't be written.
  static bool SavePicture(const std::string& file);
};

}  // namespace Engine
