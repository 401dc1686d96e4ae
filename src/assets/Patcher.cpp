/*
 * Starts the game by way of the loading screen. Once the splash pictures are loaded, the view is
 * looked up by name in the scene and set up, and its callback marks the update as completed before
 * it lets the game go on. A build that is set to update itself logs an error and starts all the
 * same.
 */
#include "assets/Patcher.h"

#include "assets/SplashManager.h"
#include "assets/UIPatcherView.h"
#include "engine/scene/Scene.h"
#include "foundation/PackageSetting.h"
#include "foundation/TimerMgr.h"
#include "foundation/ULogger.h"

namespace Nuvor::Framework {

using FirmWare::ULogger;

void Patcher::DoPatcher(std::function<void()> patchFinishCallBack) {
  if (Base::PackageSetting::Instance().DoPatcher) ULogger::Error(0, "this build can't be updated");
  SplashManager::LoadSplash([finish = std::move(patchFinishCallBack)] {
    const Engine::Ref<Engine::Object> screen = Engine::Scene::FindAnywhereInAll("UILoadingView");
    const Engine::Ref<UIPatcherView> view = screen->Get<UIPatcherView>();
    SplashManager::StartGameStartSplash();
    view->Init([view, finish] {
      ULogger::Dbg(0, "结束更新环节:{0}", TimerMgr::RealtimeSinceStartup());
      view->UpdateCompleted();
      finish();
    });
  });
}

}  // namespace Nuvor::Framework
