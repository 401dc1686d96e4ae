/*
 * Registers the components under the names templates use, then loads the settings and ties timers
 * and events to the application's loop. The loop adaptor is the hub: its updates and pauses reach
 * TimerMgr, and its end clears what is left.
 */
#include "foundation/Foundation.h"

#include "engine/scene/Classes.h"
#include "foundation/boot/Main.h"
#include "foundation/boot/PrivacyPolicy.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/input/EventAdaptor.h"
#include "foundation/input/WorldEventAdaptor.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/settings/DebugSetting.h"
#include "foundation/settings/LoadingSetting.h"
#include "foundation/settings/PackageSetting.h"
#include "foundation/settings/SystemSetting.h"

namespace Nuvor::Framework {

void Foundation::RegisterClasses() {
  using Engine::Classes, Engine::Op, FirmWare::EventAdaptor, FirmWare::WorldEventAdaptor;
  Classes::Add<Main>("Main");
  Classes::Add<PrivacyPolicy>("PrivacyPolicy");
  Classes::Add<LoopAdaptor>("LoopAdaptor");
  // LoopAdaptor is named as the base. The strings are the names by which the methods are called,
  // so they must stay even if a method is renamed.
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
  // The results are dropped; the calls are there so that the settings are made now and in this
  // order, not at some later first use.
  Base::DebugSetting::Instance();
  Base::PackageSetting::Instance();
  Base::LoadingSetting::Instance();
  SystemSetting::Instance();

  // Each call of Start adds these handlers to the hub, so it should run only once.
  LoopAdaptor& hub = GlobalAdaptor::loopAdaptor();
  hub.update.Add([](LoopAdaptor&) { TimerMgr::Updating(); });
  hub.onApplicationPause.Add(Engine::Delegate<void(bool)>::Make<&TimerMgr::Pausing>());
  hub.onDestroy.Add([](LoopAdaptor&) {
    TimerMgr::Clear();
    EventEmitter::Clear();
  });
}

}  // namespace Nuvor::Framework
