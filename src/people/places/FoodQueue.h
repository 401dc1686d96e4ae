#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Ref.h"

namespace Nuvor::Game {

class EntityEmployee;

// A dish that somebody has ordered.
struct Meal {
  uint32_t order = 0, menu = 0;  // tMenu id; 0: none
};

// The employees of an office leave for their food one after the other.
class FoodQueue {
 public:
  void NotifyTakeFoodEmployeePush(EntityEmployee& employee, Meal meal);
  // Every frame. Who isn't at his desk is passed over, and keeps his place.
  void OnUpdate(float seconds);
  void NotifyToClearTakeFood() { waiting.clear(); }

 private:
  struct Entry {
    Engine::Ref<EntityEmployee> employee;
    Meal meal;
  };
  std::vector<Entry> waiting;
  float untilNext = 0;
};

}  // namespace Nuvor::Game
