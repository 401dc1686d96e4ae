#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/render/Sprite.h"
#include "foundation/loop/LocalCode.h"

namespace Nuvor::Framework {

// Finds pictures by their bare names, in the common atlases and in those that a screen has loaded for itself.
class AtlasMgr {
 public:
  using Done = std::function<void(LocalCode)>;

  // For good. A second call adds to the first.
  static void LoadCommonAtlas(Done callback, std::vector<std::string> commonAtlasNames);

  // For as long as a screen of that class is there: each load needs an unload.
  static void LoadUIPrivateAtlas(const std::string& uiName, const std::vector<std::string>& atlasNames,
                                 Done onFinsh);
  static void UnLoadUIPrivateAtlas(const std::string& uiName);

  // The common atlases come first. An empty sprite, and a line in the log, when there is none of that name.
  static Engine::Sprite GetSprite(std::string_view uiName, std::string_view spriteName);
  static Engine::Sprite GetSprite(std::string_view spriteName) { return GetSprite("", spriteName); }
  static bool ContainsSprite(std::string_view uiName, std::string_view spriteName);

  // A template shows a sprite of an atlas that nobody has loaded yet.
  static void EngineRequestAtlas(const std::string& name);

  // At the end of the program.
  static void Clear();
};

}  // namespace Nuvor::Framework
