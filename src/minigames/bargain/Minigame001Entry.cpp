/*
 * Opens the game's panel and takes it down again.
 */
#include "minigames/bargain/Minigame001Entry.h"

namespace Nuvor::Minigame001 {

void Minigame001Entry::StartGame(Base::AssetFrom assetFrom, std::function<void()> onExit, std::string lan) {
  // Must come first: Create loads from the source that this call stores.
  MinigameEntryBase::StartGame(assetFrom, std::move(onExit), std::move(lan));
  gamePanel = Create("Minigame001/Prefabs/GamePanel.prefab");
  // Without a panel nobody could leave, so onExit is called at once, even before StartGame
  // returns.
  if (!gamePanel) EndGame();
}

void Minigame001Entry::EndGame() {
  if (gamePanel) gamePanel->Destroy();
  OnExit();
}

}  // namespace Nuvor::Minigame001
