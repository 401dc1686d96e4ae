#pragma once

#include <string>
#include <vector>

#include "building/paths/FloorPathType.h"
#include "engine/base/Record.h"
#include "engine/base/Vector.h"

namespace Nuvor::Game {

struct CommonPathInfo {
  Engine::Vector3 posA{0, 0, 0};      // where the route starts
  std::vector<Engine::Vector3> path;  // from start to end

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"posA", 1, &CommonPathInfo::posA},
                             Engine::Field{"path", 2, &CommonPathInfo::path});
  }
};

// One route. Routes from a seat to the door share the room's key; `posA` tells them apart.
struct FloorPathNode {
  EFloorPathType floorPathType = EFloorPathType::None;
  std::string desc;
  CommonPathInfo pathInfo;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"floorPathType", 1, &FloorPathNode::floorPathType},
                             Engine::Field{"desc", 2, &FloorPathNode::desc},
                             Engine::Field{"pathInfo", 3, &FloorPathNode::pathInfo});
  }
};

// All walking routes of one building scene, kept at "Path/{sceneName}/Path.asset".
struct FloorPathLib {
  std::string sceneName;
  std::vector<FloorPathNode> listPathNode;
  std::vector<int32_t> listCircleIndex;  // where the wander circles stand in listPathNode

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"sceneName", 1, &FloorPathLib::sceneName},
                             Engine::Field{"listPathNode", 2, &FloorPathLib::listPathNode},
                             Engine::Field{"listCircleIndex", 3, &FloorPathLib::listCircleIndex});
  }
};

}  // namespace Nuvor::Game
