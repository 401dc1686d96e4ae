#pragma once

#include <pugixml.hpp>

#include "builder/scenes/Building.h"

namespace Builder {

// Adds all that is built: rooms with what hangs on their walls, lifts, doors, walls and slabs.
void AddHouse(pugi::xml_node parent, const Building& building, const House& house);

}  // namespace Builder
