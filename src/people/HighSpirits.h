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
  bool Begin(int64_t now);

  EntityEmployee& person;
  int64_t end = 0, rest = 0;  // seconds since 1970; rest: until they can begin again
  Engine::Ref<Engine::Object> glow;
};

}  // namespace Nuvor::Game
