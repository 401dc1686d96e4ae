#pragma once

#include <string>

#include "engine/base/Routine.h"

namespace Nuvor::Game {

// The very first tenants are watched on their way from the bus to their desks; then the lesson goes on in
// their room.
class FirstArrival : public Engine::Referable {
 public:
  // A contract was signed for this room. Nothing happens unless it is the first one, and somebody explains
  // it.
  void Watch(const std::string& roomName);

 private:
  Engine::Routine FollowFirst(std::string roomName);
};

}  // namespace Nuvor::Game
