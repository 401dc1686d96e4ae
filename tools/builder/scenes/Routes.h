#pragma once

#include <pugixml.hpp>

#include "builder/scenes/Building.h"
#include "builder/scenes/Furniture.h"
#include "building/paths/FloorPathLib.h"

namespace Builder {

// All walking routes of a building, baked from the finished nodes of its scene: `scene` is its "@Scene_Root",
// `powerBoxes` where a repairer stands in each room, in the order of the rooms.
Nuvor::Game::FloorPathLib BakeRoutes(const Building& building, pugi::xml_node scene,
                                     const std::vector<Engine::Vector3>& powerBoxes, FurnitureModels& models);

}  // namespace Builder
