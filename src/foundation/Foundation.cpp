#include "foundation/Foundation.h"

#include "engine/scene/Classes.h"
#include "foundation/DebugSetting.h"
#include "foundation/EngineExtensions.h"
#include "foundation/EventAdaptor.h"
#include "foundation/EventEmitter.h"
#include "foundation/GlobalAdaptor.h"
#include "foundation/InstancePool.h"
#include "foundation/LoadingSetting.h"
#include "foundation/Main.h"
#include "foundation/PackageSetting.h"
#include "foundation/PrivacyPolicy.h"
#include "foundation/ScreenExtensions.h"
#include "foundation/SystemSetting.h"
#include "foundation/TimerMgr.h"
#include "foundation/WorldEventAdaptor.h"

namespace Nuvor::Framework {

void Foundation::RegisterClasses() {
  using Engine::Classes, Engine::Op, FirmWare::EventAdaptor, FirmWare::WorldEventAdaptor;
  Classes::Add<Main>("Main");
  Classes::Add<PrivacyPolicy>("PrivacyPolicy");
  Classes::Add<LoopAdaptor>("LoopAdaptor");
  Classes::Add<EventAdaptor, LoopAdaptor>(
      "EventAdaptor", {Op<&EventAdaptor::SDKCall>("SDKCall"),
                       Op<&EventAdaptor::EmitterPointerClickEvent>("EmitterPointerClickEvent"),
                       Op<&EventAdaptor::ScrollCellReturn>("ScrollCellReturn"),
                       Op<&EventAdaptor::ScrollCellIndex>("ScrollCellIndex")});
  Classes::Add<WorldEventAdaptor, LoopAdaptor>("WorldEventAdaptor",
                                               {Op<&WorldEventAdaptor::OnAnimationEvent>("OnAnimationEvent"),
                                                Op<&WorldEventAdaptor::SDKCall>("SDKCall")});
}

void Foundation::Start() {
  Base::DebugSetting::Instance();
  Base::PackageSetting::Instance();
  Base::LoadingSetting::Instance();
  SystemSetting::Instance();
  ScreenExtensions::Print();
  EngineExtensions::SetPauseGame(false);  // the run before may have ended in a pause

  LoopAdaptor& hub = GlobalAdaptor::loopAdaptor();
  hub.update.Add([](LoopAdaptor&) { TimerMgr::Updating(); });
  hub.onApplicationPause.Add(Engine::Delegate<void(bool)>::Make<&TimerMgr::Pausing>());
  hub.onDestroy.Add([](LoopAdaptor&) {
    InstancePool::Clear();
    TimerMgr::Clear();
    EventEmitter::Clear();
  });
}

}  // namespace Nuvor::Framework
