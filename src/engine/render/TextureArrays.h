#pragma once

#include <cstdint>

namespace Engine {

// Whether a region's texture is a further array of Textures, beside the first one, and not a texture of its
// own.
bool IsTextureArray(uint32_t texture);

}  // namespace Engine
