#pragma once

#include "minigames/MinigameEntryBase.h"

namespace Nuvor::Minigame002 {

class Minigame002GamePanel;

// "Geese want bread": a crowd runs along a road, grows at gates, and has to get past four groups of geese.
class Minigame002Entry final : public MinigameCommon::MinigameEntryBase {
 public:
  void StartGame(Base::AssetFrom assetFrom, std::function<void()> onExit, std::string lan) override;

  void GameStart();  // a new run
  void GameEnd(bool success);
  void EndGame();  // the player leaves

 private:
  Engine::Ref<Engine::Object> sceneAsset;
  Engine::Ref<Minigame002GamePanel> gamePanel;
};

}  // namespace Nuvor::Minigame002
