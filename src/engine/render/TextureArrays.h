#pragma once

#include <cstdint>

namespace Engine {

// Whether a region's texture is a further array of Textures, beside the first one, and not a texture of its
// own.
bool IsTextureArray(uint32_t texture);

// Takes all the memory that Textures usually needs, which lasts a while: best done while nobody waits for the
// next picture. Else it happens when the first pictures have filled their layer.
void ReserveTextures();

}  // namespace Engine
