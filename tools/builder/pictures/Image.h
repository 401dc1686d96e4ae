#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Builder {

// Pixels with premultiplied alpha, rows from the top.
class Image {
 public:
  Image() = default;
  Image(int width, int height) : width(width), height(height), pixels(size_t(width) * height * 4) {}

  int Width() const { return width; }
  int Height() const { return height; }
  // Red, green, blue, alpha.
  uint8_t* At(int x, int y) { return &pixels[(size_t(y) * width + x) * 4]; }
  const uint8_t* At(int x, int y) const { return &pixels[(size_t(y) * width + x) * 4]; }

  // Copies a picture to this place and repeats its outermost pixels `edge` times around it.
  void Draw(const Image& picture, int x, int y, int edge);

  // As a PNG file, with plain alpha like everybody else's.
  std::string Png() const;

 private:
  int width = 0, height = 0;
  std::vector<uint8_t> pixels;
};

}  // namespace Builder
