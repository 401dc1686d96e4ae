#include "foundation/Foundation.h"

#include "engine/scene/Classes.h"
#include "foundation/DebugSetting.h"
#include "foundation/EventEmitter.h"
#include "foundation/GlobalAdaptor.h"
#include "foundation/LoadingSetting.h"
#include "foundation/Main.h"
#include "foundation/PackageSetting.h"
#include "foundation/SystemSetting.h"
#include "foundation/TimerMgr.h"

namespace Nuvor::Framework {

void Foundation::RegisterClasses() {
  Engine::Classes::Add<Main>("Main");
  Engine::Classes::Add<LoopAdaptor>("LoopAdaptor");
}

void Foundation::Start() {
  Base::DebugSetting::Instance();
  Base::PackageSetting::Instance();
  Base::LoadingSetting::Instance();
  SystemSetting::Instance();

  LoopAdaptor& hub = GlobalAdaptor::loopAdaptor();
  hub.update.Add([](LoopAdaptor&) { TimerMgr::Updating(); });
  hub.onApplicationPause.Add(Engine::Delegate<void(bool)>::Make<&TimerMgr::Pausing>());
  hub.onDestroy.Add([](LoopAdaptor&) {
    TimerMgr::Clear();
    EventEmitter::Clear();
  });
}

}  // namespace Nuvor::Framework
