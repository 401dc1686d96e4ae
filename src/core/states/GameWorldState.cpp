#include "core/states/GameWorldState.h"

#include "assets/UIPatcherView.h"
#include "building/RoomController.h"
#include "building/SceneSwitch.h"
#include "core/ControllerManager.h"
#include "core/EventCollection.h"
#include "core/GamePlayer.h"
#include "core/OpenSelectModel.h"
#include "core/Welcome.h"
#include "core/wallet/BagController.h"
#include "foundation/EventEmitter.h"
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
static void ShowHouse() {
  Welcome::Show();
  Framework::UIPatcherView::SetInitialProgressBar(100);
}

void GameWorldState::EnterFinish() {
  State::EnterFinish();
  if (GamePlayer::MainPlayer()->GetModel<OpenSelectModel>()->IsSelectBoss()) return ShowHouse();
  Framework::EventEmitter::Register(typeid(OpenSelectFinishEvent), [] {
    ShowHouse();
    SceneSwitch::SceneSwitchSetTriggerOpen();
  });
  ControllerManager::OpenSystem(SystemEntry::OpenSelect);
}

void GameWorldState::Exit(std::unique_ptr<State> next) {
  Framework::EffectManager::ClearActivateEffects();
  Framework::AudioManager::ChangeAudioListener(nullptr);
  State::Exit(std::move(next));
}

}  // namespace Nuvor::Game
