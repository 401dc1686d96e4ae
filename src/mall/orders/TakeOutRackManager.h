#pragma once

#include <cstdint>
#include <map>
#include <utility>

#include "engine/scene/Object.h"

namespace Nuvor::Game {

// The racks before the houses, on which couriers leave food and employees find it. Hands out the places there
// in turn, so that people don't stand in one another.
class TakeOutRackManager {
 public:
  // The scene is furnished.
  static void Init() { OnRelease(); }
  // It is left.
  static void OnRelease();

  // Number of the rack, and where the courier puts the food.
  static std::pair<int32_t, Engine::Vector3> GetTakeOutRackPosByDelivery(int32_t floorNum);
  // 0 0 0 for a rack without such places.
  static Engine::Vector3 GetTakeOutRackPosByEmployee(int32_t floorNum, int32_t takeOutRackIndex);

 private:
  static Engine::Ref<Engine::Object> Floor(int32_t floorNum);

  static inline std::map<int32_t, int32_t> nextRacks;                       // by floor
  static inline std::map<std::pair<int32_t, int32_t>, int32_t> nextPlaces;  // by floor and rack
};

}  // namespace Nuvor::Game
