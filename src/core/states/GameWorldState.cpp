#include "core/states/GameWorldState.h"

#include "assets/UIPatcherView.h"
#include "building/RoomController.h"
#include "core/Welcome.h"
#include "core/wallet/BagController.h"
#include "presentation/AudioManager.h"
#include "presentation/EffectManager.h"

namespace Nuvor::Game {

void GameWorldState::Enter() {
  State::Enter();
  BagController::Init();
  RoomController::Init();
  EnterFinish();
}

// Until the building itself opens here, the first picture does.
void GameWorldState::EnterFinish() {
  State::EnterFinish();
  Welcome::Show();
  Framework::UIPatcherView::SetInitialProgressBar(100);
}

void GameWorldState::Exit(std::unique_ptr<State> next) {
  Framework::EffectManager::ClearActivateEffects();
  Framework::AudioManager::ChangeAudioListener(nullptr);
  State::Exit(std::move(next));
}

}  // namespace Nuvor::Game
