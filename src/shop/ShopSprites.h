#pragma once

#include <string>

#include "presentation/atlas/AtlasMgr.h"

namespace Nuvor::Game {

class ShopSprites {
 public:
  // Drawn for a large place, where the screen's atlases have it so.
  static Engine::Sprite Large(const std::string& screen, const std::string& name) {
    const std::string large = name + "-big";
    const bool isThere = Framework::AtlasMgr::ContainsSprite(screen, large);
    return Framework::AtlasMgr::GetSprite(screen, isThere ? large : name);
  }
};

}  // namespace Nuvor::Game
