#pragma once

#include <cmath>

#include "engine/ui/RawImage.h"

namespace Nuvor::Game {

class GameExtension {
 public:
  // Lets an endless background drift; `speed` in widths of its picture.
  static void BgRawImageUpdate(Engine::RawImage& rawImage, float speed) {
    rawImage.part.x = std::fmod(rawImage.part.x - speed, 1.0f);
  }
};

}  // namespace Nuvor::Game
