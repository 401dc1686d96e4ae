#pragma once

#include <pugixml.hpp>

#include "builder/scenes/Building.h"

namespace Builder {

// Where couriers, cooks, pets and visitors of the mall walk, as routes of the street; a template has the
// places of the stores.
void AddMallRoutes(pugi::xml_node parent, const Building& building);

}  // namespace Builder
