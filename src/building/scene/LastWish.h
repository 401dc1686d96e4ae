#pragma once

#include "building/scene/RoomEntity.h"
#include "core/events/CompanyEvents.h"
#include "engine/base/Routine.h"
#include "engine/scene/Template.h"

namespace Nuvor::Game {

// Celebrates a tenant who misses nothing any more and pays more from now on. It only decorates; one at a
// time.
class LastWish : public Engine::Referable {
 public:
  // Once in a run.
  void Register();
  // The scene is left.
  void OnRelease();

 private:
  void OnWishMet(LastWishEvent& event);
  void Begin(const LastWishEvent& event, Engine::Ref<Engine::Object> show);
  Engine::Routine RunHearts(Engine::Ref<Engine::Object> heart, std::vector<Engine::Ref<Commuter>> people);

  Engine::Ref<Engine::Object> present;
  Engine::Scope scene;
};

}  // namespace Nuvor::Game
