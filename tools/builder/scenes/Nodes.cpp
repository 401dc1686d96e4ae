/*
 * Lays out nodes by places of the world but stores them relative to their parents, rounded to four
 * digits; WorldOf adds the stored places up again.
 */
#include "builder/scenes/Nodes.h"

#include <cmath>
#include <glm/common.hpp>
#include <sstream>

#include "engine/base/AttributeValue.h"

namespace Builder {

Engine::Vector3 Rounded(Place place) {
  constexpr double steps = 10000;
  return glm::round(place * steps) / steps + 0.0;  // never -0
}

std::string Text(double number) { return Engine::WriteAttribute(Rounded({number, 0, 0}).x); }

pugi::xml_node AddNode(pugi::xml_node parent, std::string_view type, std::string_view name) {
  pugi::xml_node node = parent.append_child(std::string(type).c_str());
  if (!name.empty()) node.append_attribute("name") = std::string(name).c_str();
  return node;
}

pugi::xml_node AddNode(pugi::xml_node parent, std::string_view type, std::string_view name, Place place) {
  pugi::xml_node node = AddNode(parent, type, name);
  // Measured from where the parent's rounded places really lead, so rounding errors don't add up
  // with depth. The parent must already hang in its tree with its own place set.
  const Engine::Vector3 local = Rounded(place - Place(PlaceOf(parent)));
  if (local != Engine::Vector3(0)) node.append_attribute("at") = Engine::WriteAttribute(local).c_str();
  return node;
}

Engine::Affine WorldOf(pugi::xml_node node) {
  // The document above the topmost element ends the climb.
  if (node.type() != pugi::node_element) return {};
  Engine::Vector3 at(0);
  if (const pugi::xml_attribute place = node.attribute("at")) Engine::ReadAttribute(place.value(), at);
  // Only "at" counts: a turn or a scale on a node is ignored here.
  return WorldOf(node.parent()) * Engine::Affine::From(at, Engine::Vector3(0), Engine::Vector3(1));
}

std::string FileText(const pugi::xml_document& document) {
  std::ostringstream text;
  document.save(text, "  ", pugi::format_indent | pugi::format_no_declaration);
  return text.str();
}

}  // namespace Builder
