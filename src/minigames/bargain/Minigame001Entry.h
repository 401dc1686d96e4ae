#pragma once

#include "minigames/MinigameEntryBase.h"

namespace Nuvor::Minigame001 {

// "Find five flaws": the player looks for what is wrong with the goods of a seller, who asks less each time.
class Minigame001Entry final : public MinigameCommon::MinigameEntryBase {
 public:
  void StartGame(Base::AssetFrom assetFrom, std::function<void()> onExit, std::string lan) override;
  void EndGame();  // the player leaves

 private:
  Engine::Ref<Engine::Object> gamePanel;
};

}  // namespace Nuvor::Minigame001
