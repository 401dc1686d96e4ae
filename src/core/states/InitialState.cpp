/*
 * Starts the game's basic services and then hands over to the SDK start-up. Enter gives a list of
 * tasks to AsyncHelper::Parallel, and each task reports through its own `done`. The closing
 * callback opens the next system, provided that the tables are loaded. The functions behind the
 * tasks are static and the callbacks don't capture the state object, so they don't depend on its
 * lifetime.
 */
#include "core/states/InitialState.h"

#include "assets/loader/DefaultFont.h"
#include "assets/loader/LoaderMgr.h"
#include "assets/loadingscreen/SystemTips.h"
#include "core/ChannelDefine.h"
#include "core/Features.h"
#include "core/TableMgr.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/PlatformExtension.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/audio/AudioManager.h"
#include "presentation/badges/RedPointGameService.h"
#include "presentation/badges/RedPointManager.h"
#include "presentation/loadingscreen/UIPatcherView.h"
#include "presentation/text/LanguageData.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {

using namespace Framework;

void InitialState::Enter() {
  State::Enter();
  FirmWare::ULogger::Dbg(0, "InitialState启动时间:{0}", TimerMgr::RealtimeSinceStartup());
  ChannelDefine::InitChannel();
  PlatformExtension::InitPhoneBenchLevel();
  UIPatcherView::SetInitialProgressBar(0);
  AsyncHelper::Parallel(Tasks(), [](LocalCode code) {
    UIPatcherView::SetInitialProgressBar(35);
    // Without tables there is no game; everything else can be done without.
    if (!TableMgr::IsLoaded()) return;
    // A failed font, atlas or the like ends up here: it is logged, and the start goes on
    // regardless.
    if (code != LocalCode::SUCCESS) {
      FirmWare::ULogger::Error(0, "Enter initial state not complete all tasks ,return code : {0}", code);
    }
    UIPatcherView::SetInitialProgressBar(40);
    ControllerManager::OpenSystem(SystemEntry::SDKStartUp);
  });
}

TaskList InitialState::Tasks() {
  return {[](const TaskDone& done) { LoaderMgr::PreloadShaderBundle(done); },
          [](const TaskDone& done) { DefaultFont::LoadDefaultFont(done); },
          [](const TaskDone& done) { LanguageData::Init(done); },
          [](const TaskDone& done) {
            UIPatcherView::SetInitialProgressBar(10);
            LoadTables([done](LocalCode code) {
              done(code);
              UIPatcherView::SetInitialProgressBar(20);
            });
          },
          [](const TaskDone& done) {
            Features::RegisterControllers();
            RedPointGameService::Init();
            UIPatcherView::SetInitialProgressBar(25);
            done(LocalCode::SUCCESS);
          },
          [](const TaskDone& done) {
            AtlasMgr::LoadCommonAtlas(done, {"common", "Icon"});
          },
          [](const TaskDone& done) {
            AudioManager::Init();
            UIManager::InitLayerParent();
            UIPatcherView::SetInitialProgressBar(30);
            done(LocalCode::SUCCESS);
          }};
}

// The player may try again as often as it takes.
void InitialState::LoadTables(const TaskDone& done) {
  // `done` is called only on success. After a failure the task stays open while the player is
  // told, and each retry passes the same `done` on, so it still reports once, when the tables are
  // there.
  TableMgr::LoadScTable([done](LocalCode code) {
    if (code == LocalCode::SUCCESS) {
      // Comes before `done`, which may be the last one awaited and so lead straight to the next
      // system.
      RedPointManager::Initial();
      return done(code);
    }
    FirmWare::ULogger::Error(0, "no data tables: {0}", code);
    // Captured by value: the parameter is a reference, and what it refers to may be gone when the
    // player answers.
    SystemTips::TellDamaged([done] { LoadTables(done); });
  });
}

}  // namespace Nuvor::Game
