/*
 * Opens a door when the first person enters its area and closes it once the last has left.
 */
#include "people/DoorAni.h"

#include <utility>

#include "engine/scene/Object.h"

namespace Nuvor::Game {

using Engine::Area, Engine::Ref;
using Passing = Engine::Delegate<void(Ref<Area>, int32_t)>;

void DoorAni::OnCreated() {
  const Ref<Area> zone = Owner().Get<Area>();
  if (!zone || !animator) return;
  zone->onEnter.Add(Passing::Make<&DoorAni::Enter>(this));
  zone->onLeave.Add(Passing::Make<&DoorAni::Leave>(this));
}

void DoorAni::Enter() {
  if (++inside == 1) animator->Play("open");
}

void DoorAni::Leave() {
  if (--inside > 0) return;
  // std::exchange returns the old value, so a toilet's closings alternate between the two clips.
  const bool isAlone = isToilet && std::exchange(closesItself, !closesItself);
  animator->Play(isAlone ? "toilet_auto_close" : "close");
}

}  // namespace Nuvor::Game
