/*
 * Clears the previous state's sound and screens, then opens the lobby module if it isn't open.
 */
#include "core/states/LobbyState.h"

#include "foundation/systems/ControllerManager.h"
#include "presentation/audio/AudioManager.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {

using namespace Framework;

void LobbyState::Enter() {
  State::Enter();
  // Stops just the channels numbered below Background, so the background channel plays on.
  for (int channel = 0; channel < static_cast<int>(AudioChannel::Background); ++channel) {
    AudioManager::StopChannel(static_cast<AudioChannel>(channel));
  }
  UIManager::DestroyUIWithout(eCachePriority::Lobby);
  EnterFinish();
}

void LobbyState::EnterFinish() {
  State::EnterFinish();
  ControllerManager::OpenIfClosed(SystemEntry::TestLobbyModule);
}

}  // namespace Nuvor::Game
