#pragma once

#include "building/scene/RoomEntity.h"
#include "engine/base/Routine.h"
#include "engine/scene/Template.h"

namespace Nuvor::Game {

// Shows what happens to new rooms as it deserves: the shutter rolls up, and later the neighbours come to
// look. It only decorates, and goes by itself.
class NewRoomShow : public Engine::Referable {
 public:
  // The scene is being put up.
  void Load();

  void Open(const RoomEntity& room) const;
  // As soon as the player can see it.
  void Unveil(const std::string& roomName);

 private:
  Engine::Routine Await(std::string roomName, Engine::ScopeToken token) const;
  void Unveil(const RoomEntity& room) const;

  Engine::Asset<Engine::Template> opening, unveiling;
  Engine::Scope scene;
};

}  // namespace Nuvor::Game
