/*
 * Runs the stay in the game world: the bag is set up and the guide opened before the floor, and
 * leaving clears effects and the audio listener before the base class takes over the next state.
 */
#include "core/states/GameWorldState.h"

#include "core/wallet/BagController.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/audio/AudioManager.h"
#include "presentation/effects/EffectManager.h"

namespace Nuvor::Game {

void GameWorldState::Enter() {
  State::Enter();
  BagController::Init();
  ControllerManager::OpenSystem(SystemEntry::GuideSystem);
  EnterFinish();
}

void GameWorldState::EnterFinish() {
  State::EnterFinish();
  ControllerManager::OpenSystem(SystemEntry::Floor);
}

void GameWorldState::Exit(std::unique_ptr<State> next) {
  Framework::EffectManager::ClearActivateEffects();
  Framework::AudioManager::ChangeAudioListener(nullptr);
  State::Exit(std::move(next));
}

}  // namespace Nuvor::Game
