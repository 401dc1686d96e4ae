#pragma once

#include <functional>
#include <string>

#include "building/paths/FloorPathLib.h"
#include "engine/assets/Asset.h"

namespace Nuvor::Game {

// The walking routes of the present building. Those who walk keep the index of their route; -1 is none.
class FloorPathManager {
 public:
  // Always answers: a building without routes has none.
  static void InitInfo(const std::string& sceneName, std::function<void()> callback);
  static void OnRelease();

  static int32_t GetCommonPathIndex(EFloorPathType floorPathType);
  // The one that starts at this seat.
  static int32_t GetWorkPosToDoorPathIndex(EFloorPathType floorPathType, const Engine::Vector3& workPos);

  // From start to end; none for a wrong index.
  static const std::vector<Engine::Vector3>* GetPathByIndex(int32_t index);

  // Wander circles, by number from 0.
  static int32_t GetCircleTotalCount();
  static int32_t GetRandomCircleIndex();
  static int32_t GetCirclePathIndex(int32_t index);

 private:
  static inline Engine::Asset<FloorPathLib> library;
};

}  // namespace Nuvor::Game
