#pragma once

#include "building/RoomData.h"
#include "engine/base/Scope.h"
#include "engine/scene/Object.h"

namespace Nuvor::Game {

// White shapes where desks will stand: as many as an office still lacks for a tenant.
class MissingDesks {
 public:
  void Show(const RoomData& room) const;
  // The scene is left.
  void OnRelease() { scene.Renew(); }

 private:
  void Draw(Engine::Ref<Engine::Object> place) const;

  Engine::Scope scene;
};

}  // namespace Nuvor::Game
