/*
 * Leads a game from start to exit. StartGame makes the panel, which stays for all runs, while
 * GameStart replaces the scene for each run. GameEnd only shows the menu over the finished scene;
 * EndGame clears both and hands control back through OnExit.
 */
#include "minigames/runner/Minigame002Entry.h"

#include "foundation/KnownIds.h"
#include "minigames/runner/Minigame002GamePanel.h"
#include "presentation/audio/AudioT.h"

namespace Nuvor::Minigame002 {
namespace {

const Game::SoundId wonSound{12}, lostSound{17};

}  // namespace

void Minigame002Entry::StartGame(Base::AssetFrom assetFrom, std::function<void()> onExit, std::string lan) {
  MinigameEntryBase::StartGame(assetFrom, std::move(onExit), std::move(lan));
  if (const auto panel = Create("minigame002/Prefabs/GamePanel.prefab"))
    gamePanel = panel->Get<Minigame002GamePanel>();
  // Without a panel there would be no menu to end a run, so the game exits at once.
  gamePanel ? GameStart() : EndGame();
}

void Minigame002Entry::GameStart() {
  if (sceneAsset) sceneAsset->Destroy();
  sceneAsset = Create("minigame002/Prefabs/SceneAsset.prefab");
  if (!sceneAsset) EndGame();
}

void Minigame002Entry::GameEnd(bool success) {
  Game::AudioT::PlayGeneralAudio(success ? wonSound : lostSound);
  gamePanel->ShowMenu(true);
}

void Minigame002Entry::EndGame() {
  // Either may be absent, as EndGame also follows a failed Create.
  if (gamePanel) gamePanel->Owner().Destroy();
  if (sceneAsset) sceneAsset->Destroy();
  OnExit();
}

}  // namespace Nuvor::Minigame002
