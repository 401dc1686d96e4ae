#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/render/Textures.h"

namespace Engine {

// Pictures that were drawn, not photographed, take a thirtieth of their size when they are packed, and come
// back faster than from a PNG file.

std::string Pack(const Pixels& picture);

// Gives the picture back row by row, from the top: memory for all of it would take longer to get than the
// unpacking does.
class Unpacker {
 public:
  // `packed` must outlive it, and may go on behind the picture.
  Unpacker(std::string_view packed, int width, int height);

  // Four bytes for each pixel; holds until the next one. Throws std::runtime_error when the picture ends too
  // early or makes no sense. There are no more than `height`.
  const uint32_t* NextRow();

 private:
  void Begin(uint8_t step);
  const char* Take(size_t count);

  std::string_view packed;
  size_t pixelsLeft;
  std::vector<uint32_t> row;
  std::array<uint32_t, 64> recent{};  // the last colour for each mark
  uint32_t last = 0;
  size_t runLeft = 0;  // pixels that are like the last one or, when `isAbove`, like those above
  bool isAbove = false, isFirstRow = true;
};

// All rows at once.
std::vector<uint32_t> Unpack(std::string_view packed, int width, int height);

}  // namespace Engine
