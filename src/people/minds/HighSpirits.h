#pragma once

#include <cstdint>

#include "engine/scene/Object.h"

namespace Nuvor::Game {

class EntityEmployee;

// Now and then somebody who feels very well works for two, and glows.
class HighSpirits {
 public:
  explicit HighSpirits(EntityEmployee& person) : person(person) {}

  bool AreHigh() const { return end != 0; }
  // Once a second. True when they begin and everybody is to see it.
  bool Pass();
  void End();

 private:
  bool Begin(double now);

  EntityEmployee& person;
  double end = 0, rest = 0;  // seconds of the run; rest: until they can begin again
  Engine::Ref<Engine::Object> glow;
};

}  // namespace Nuvor::Game
