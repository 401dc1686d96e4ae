/*
 * Leads from the start of the program to the point where the game can begin, with an update in
 * between if there is one. DoPatcher stores the callback and the screen, shows the splash and lets
 * the screen get ready. Then the check and the patch run as steps of one chain, whose final code
 * OnEnd turns into a finished start, a notice or the question whether to try again. The callbacks
 * find the screen and `finish` in the shared State, so one run at a time is possible.
 */
#include "assets/patcher/Patcher.h"

#include "assets/http/HttpHelper.h"
#include "assets/loader/LoaderMgr.h"
#include "assets/loadingscreen/SplashManager.h"
#include "assets/patcher/UpdateServer.h"
#include "assets/patcher/VersionHelper.h"
#include "engine/app/Application.h"
#include "engine/base/Log.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/AsyncHelper.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/settings/PackageSetting.h"

namespace Nuvor::Framework {
namespace {

using FirmWare::ULogger;
using Stage = Patcher::Stage;

struct State {
  Patcher::Finish finish;
  Patcher::IPatcherUI* screen = nullptr;
};

State& The() {
  static auto& state = *new State;
  return state;
}

// `what` is a format whose {0} becomes the time since the start.
void LogTime(const char* what) { ULogger::Log(0, what, TimerMgr::RealtimeSinceStartup()); }

void OnPatchCompleted(const std::vector<std::string>& loadSequence) {
  The().screen->OnStageChange(Stage::UpdateCompleted);
  // Bundles and their lists may have changed.
  LoaderMgr::ClearCache(LoaderMgr::ClearFlag::All);
  LoaderMgr::RefreshBundleMeta();
  // Init may answer after the caller's list is gone, so the sequence is copied.
  LoaderMgr::Init([loadSequence](LocalCode) { The().finish(loadSequence); });
}

void Check(const TaskDone& done) {
  The().screen->OnStageChange(Stage::CheckUpdate);
  VersionHelper::CheckPatcher([done](LocalCode code, const std::shared_ptr<VersionBrief>& brief) {
    ULogger::Dbg(0, "检查更新返回值:{0}  更新大小:{1}", code, brief->PatcherSize);
    // The threshold itself counts as large: at 100, a size of 100 asks the player and 99 doesn't.
    const bool isLarge = brief->PatcherSize >= Base::PackageSetting::Instance().PatcherSizeThreshold;
    if (code == LocalCode::SUCCESS && !isLarge) {
      ULogger::Dbg(0, "更新模块 --> 本次更新大小 {0} ,更新内容较少,直接下载", brief->PatcherSize);
    }
    LogTime("结束检查更新:{0}");
    // A failure goes on to OnEnd, and a small update to the next step, both without a question.
    // Otherwise the screen holds `done`, and the chain stands still until it answers.
    if (code != LocalCode::SUCCESS || !isLarge) return done(code);
    brief->Force ? The().screen->OnForeceUpdate(done) : The().screen->OnNotForceUpdate(done);
  });
}

// Needed early: OnFailure starts it again, and it reaches OnFailure through OnEnd.
void DoRealPatcher();

void OnFailure(bool retry, bool allowEnterGame) {
  ULogger::Log(0, retry ? "更新模块 --> 继续更新" : "更新模块 --> 放弃更新");
  // The whole course begins again with the check, not just the download.
  if (retry) return DoRealPatcher();
  // With neither answer nothing more happens here and `finish` isn't called; the way on is up to
  // the screen.
  if (!allowEnterGame) return;
  LogTime("结束更新环节:{0}");
  // What has arrived whole before is installed, rather than left half in place.
  VersionHelper::PutInOrder();
  OnPatchCompleted({});
}

void OnEnd(LocalCode code) {
  switch (code) {
    case LocalCode::SUCCESS:
    // A refused or needless update is no failure: the game starts with the load sequence on
    // record.
    case LocalCode::CANCELED:
    case LocalCode::NO_PATCHER_VALID:
      ULogger::Log(0, "更新模块 --> 更新流程结束,当前版本:{0}", VersionHelper::Brief()->PatchingInfo.verCode);
      return OnPatchCompleted(VersionHelper::Brief()->PatchingInfo.loadSequence);
    // This case and the next don't lead to `finish`.
    case LocalCode::PKG_OUT_OF_DATE:
      return The().screen->OnPkgOutOfDate();
    case LocalCode::NEED_RESTART:
      return The().screen->OnUpdateNeedRestart();
    default:
      // The last failure of the network would mislead when it was the disk that failed.
      Engine::Log::Warning("No update: {0}", code == LocalCode::FILE_FAILED ? "the disk refuses it"
                                                                            : HttpHelper::LastFailure());
      return The().screen->OnUpdateFaild(&OnFailure);
  }
}

void DoRealPatcher() {
  LogTime("开始检查更新:{0}");
  // Without a server there is no check. The bundle caches stay as they are, since this way changes
  // no file.
  if (!UpdateServer::IsKnown()) {
    LogTime("结束更新环节:{0}");
    The().screen->OnStageChange(Stage::UpdateCompleted);
    return The().finish({});
  }
  // A download goes on while the player looks at something else.
  Engine::Application::SetRunInBackground(true);
  // The stage changes in a step of its own, so the screen shows it only after the check and the
  // player's consent.
  const TaskList steps{&Check,
                       [](const TaskDone& done) {
                         The().screen->OnStageChange(Stage::UpdateSource);
                         done(LocalCode::SUCCESS);
                       },
                       [](const TaskDone& done) { VersionHelper::Patch(done); }};
  AsyncHelper::Waterfall(steps, &OnEnd);
}

}  // namespace

void Patcher::DoPatcher(Finish patchFinishCallBack, IPatcherUI& uiSync) {
  // Must come before LoadSplash, whose callback already uses the screen.
  The() = {std::move(patchFinishCallBack), &uiSync};
  SplashManager::LoadSplash([] {
    SplashManager::StartGameStartSplash();
    The().screen->Init(&DoRealPatcher);
  });
}

const std::shared_ptr<VersionBrief>& Patcher::VerBrief() { return VersionHelper::Brief(); }

}  // namespace Nuvor::Framework
