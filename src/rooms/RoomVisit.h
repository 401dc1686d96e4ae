#pragma once

#include <string>

#include "building/RoomData.h"
#include "engine/base/Scope.h"

namespace Nuvor::Game {

// The room whose panel is open, until it is left: where the player taps meanwhile doesn't change it.
class RoomVisit {
 public:
  // Of the room that was tapped last. False when there is none.
  bool Begin();
  void End() { visit.End(); }
  // The player is done here: all screens of the room close, and the view goes back to where it was.
  static void Leave();

  const std::string& RoomName() const { return roomName; }
  // None when the building has changed.
  RoomData* Room() const;
  // For whatever ends later: it may be too late then.
  Engine::ScopeToken Token() const { return visit.Token(); }

 private:
  std::string roomName;
  Engine::Scope visit;
};

}  // namespace Nuvor::Game
