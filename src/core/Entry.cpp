/*
 * Ties the layers together and sets the game going. RegisterClasses tells the engine, the
 * framework and the features' own classes to register, and Start then brings up storage, hooks up
 * the teardown and enters the state machine.
 */
#include "core/Entry.h"

#include "core/Features.h"
#include "core/GamePlayer.h"
#include "core/GameStateMgr.h"
#include "core/native/DomesticImpl.h"
#include "core/save/DBLiteMgr.h"
#include "core/tips/UIPropTipsView.h"
#include "engine/app/Application.h"
#include "engine/app/RegisterEngine.h"
#include "foundation/Foundation.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/Presentation.h"
#include "presentation/loadingscreen/UIPatcherView.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {

void Entry::RegisterClasses() {
  // Keeps just a way to make the DomesticImpl; none is made until ofPhone is called.
  NativeMgr::ofPhone = []() -> std::unique_ptr<NativeImpl> { return std::make_unique<DomesticImpl>(); };
  Engine::RegisterEngineClasses();
  Framework::Foundation::RegisterClasses();
  Framework::UIPatcherView::RegisterClasses();
  Framework::Presentation::RegisterClasses();
  Framework::UIManager::RegisterView<UIPropTipsView>(eVIEW_ID::UI_PROPTIPS_VIEW);
  Features::RegisterClasses();
}

void Entry::Start() {
  FirmWare::ULogger::Dbg(0, "Game--->Android--->Release");
  FirmWare::ULogger::Dbg(0, "Game启动时间:{0}", Framework::TimerMgr::RealtimeSinceStartup());
  Engine::Application::SetRunInBackground(true);
  // Started ahead of GameStateMgr::Init, so that whatever the first state does finds it running.
  DBLiteMgr::Start();
  // Hooked up before Init, so the teardown is in place whatever Init sets off. States are cleared
  // first, while the controllers, the player and the native side are still there.
  Framework::GlobalAdaptor::loopAdaptor().onDestroy.Add([](Framework::LoopAdaptor&) {
    GameStateMgr::Clear();
    ControllerManager::Clear();
    GamePlayer::Clear();
    NativeMgr::SetCurrent(nullptr);
  });
  GameStateMgr::Init();
}

}  // namespace Nuvor::Game
