#pragma once

#include <pugixml.hpp>
#include <string>
#include <string_view>

#include "builder/scenes/Building.h"
#include "engine/scene/Affine.h"

namespace Builder {

// The objects of a scene file while it is laid out.

// An object at a place of the world, whatever the places of those above it.
pugi::xml_node AddNode(pugi::xml_node parent, std::string_view type, std::string_view name, Place place);
// An object that lies where its parent does.
pugi::xml_node AddNode(pugi::xml_node parent, std::string_view type, std::string_view name);

// Where the object's own space lies in the game, to the last bit.
Engine::Affine WorldOf(pugi::xml_node node);
inline Engine::Vector3 PlaceOf(pugi::xml_node node) { return WorldOf(node).origin; }

// As it will stand in a file: four digits behind the point.
Engine::Vector3 Rounded(Place place);
std::string Text(double number);

std::string FileText(const pugi::xml_document& document);

}  // namespace Builder
