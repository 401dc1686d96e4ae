#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/render/Textures.h"

namespace Engine {

// Pictures that were drawn, not photographed, take a thirtieth of their size when they are packed, and come
// back faster than from a PNG file.

std::string Pack(const Pixels& picture);

// Four bytes for each pixel. `packed` may go on behind the picture. Throws std::runtime_error when it ends
// too early or makes no sense.
std::vector<uint32_t> Unpack(std::string_view packed, int width, int height);
// The same into memory that was used before: getting new one takes longer than the unpacking.
void Unpack(std::string_view packed, int width, int height, std::vector<uint32_t>& pixels);

}  // namespace Engine
