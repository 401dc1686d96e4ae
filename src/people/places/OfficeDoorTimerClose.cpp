#include "people/places/OfficeDoorTimerClose.h"

#include "engine/scene/Object.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Game {

using Engine::Area, Engine::Ref;

void OfficeDoorTimerClose::OnCreated() {
  zone = Owner().Get<Area>();
  if (zone && animator)
    zone->onEnter.Add(Engine::Delegate<void(Ref<Area>, int32_t)>::Make<&OfficeDoorTimerClose::Open>(this));
}

void OfficeDoorTimerClose::Open() {
  constexpr double standsOpen = 1.2;
  animator->Play("open");
  zone->SetEnabled(false);
  Framework::TimerMgr::StartTimeTick(standsOpen,
                                     Framework::TickCallback::Make<&OfficeDoorTimerClose::Close>(this));
}

// Whoever stands there now opens it again.
void OfficeDoorTimerClose::Close() {
  animator->Play("close");
  zone->SetEnabled(true);
}

}  // namespace Nuvor::Game
