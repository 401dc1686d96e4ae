#include "people/places/OfficeDoorTimerClose.h"

#include "engine/base/Clock.h"
#include "engine/scene/Object.h"

namespace Nuvor::Game {

using Engine::Area, Engine::Ref;

void OfficeDoorTimerClose::OnCreated() {
  zone = Owner().Get<Area>();
  if (zone && animator)
    zone->onEnter.Add(Engine::Delegate<void(Ref<Area>, int32_t)>::Make<&OfficeDoorTimerClose::Open>(this));
}

// From where the doors are, when they were closing: both clips take the same way, there and back.
void OfficeDoorTimerClose::Open() {
  const float closed = animator->CurrentClip() == "close" ? animator->Time() : 1;
  animator->Play("open");
  animator->SetTime(1 - closed);
  zone->SetEnabled(false);
  untilClosed = 1.2;
}

// Whoever stands there when it closes opens it again.
void OfficeDoorTimerClose::OnFrame() {
  if (untilClosed <= 0) return;
  untilClosed -= Engine::Clock::frameTime;
  if (untilClosed > 0) return;
  animator->Play("close");
  zone->SetEnabled(true);
}

}  // namespace Nuvor::Game
