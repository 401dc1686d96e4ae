#pragma once

#include <functional>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/base/Routine.h"
#include "engine/render/Sprite.h"
#include "engine/render/Texture.h"

namespace Nuvor::Framework {

// The pictures of the loading screen. They are plain files, read before anything else; those that are missing
// stay empty.
class SplashManager {
 public:
  struct Pictures {
    Engine::Asset<Engine::Texture> LoadingBg;
    Engine::Sprite LoadingTopSprite, AgeIconSprite, HealthTextSprite, LogoSprite, BtnClose;
  };

  // Calls back when all have been read.
  static void LoadSplash(std::function<void()> callback);
  static const Pictures& Loaded();

  // Whoever shows these while the loading screen is up keeps them.
  static const Engine::Asset<Engine::Texture>& LoadingBg() { return Loaded().LoadingBg; }
  static const Engine::Sprite& BtnClose() { return Loaded().BtnClose; }

  // Shown one after another, 1 s each, before the loading screen when PackageSetting::DoSplash is on.
  static std::vector<Engine::Sprite>& GameStartSplash();
  // Shows those, then fades out what covers the loading screen until its pictures are there.
  static void StartGameStartSplash();

  static void Clear();

 private:
  static Engine::Routine Splash();
};

}  // namespace Nuvor::Framework
