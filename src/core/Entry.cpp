#include "core/Entry.h"

#include "core/ControllerManager.h"
#include "core/GamePlayer.h"
#include "core/GameStateMgr.h"
#include "core/save/DBLiteMgr.h"
#include "engine/app/Application.h"
#include "foundation/GlobalAdaptor.h"

namespace Nuvor::Game {

void Entry::Start() {
  Engine::Application::SetRunInBackground(true);
  DBLiteMgr::Start();
  Framework::GlobalAdaptor::loopAdaptor().onDestroy.Add([](Framework::LoopAdaptor&) {
    GameStateMgr::Clear();
    ControllerManager::Clear();
    GamePlayer::Clear();
  });
  GameStateMgr::Init();
}

}  // namespace Nuvor::Game
