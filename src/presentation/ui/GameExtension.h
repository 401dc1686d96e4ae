#pragma once

#include <cmath>

#include "engine/ui/RawImage.h"

namespace Nuvor::Game {

class GameExtension {
 public:
  // Lets an endless background drift; `speed` in widths of its picture, which keeps its size on every screen.
  static void BgRawImageUpdate(Engine::RawImage& rawImage, float speed) {
    if (!rawImage.texture) return;
    const Engine::Vector2 tiles = rawImage.Owner().GetBox()->Size() / rawImage.texture->Size();
    rawImage.part = {std::fmod(rawImage.part.x - speed, 1.0f), 0, tiles.x, tiles.y};
  }
};

}  // namespace Nuvor::Game
