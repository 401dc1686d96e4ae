/*
 * Keeps the table that leads from a name in data to its component class, and finds operations by
 * name. Register fills the table and Find reads it, giving null for an unknown name.
 */
#include "engine/scene/Classes.h"

#include <algorithm>
#include <array>
#include <unordered_map>

#include "engine/base/Log.h"
#include "engine/base/OrderedMap.h"

namespace Engine {
namespace {

auto& Registered() {
  // Made on first use and never destroyed, so the table is there whenever static objects start or
  // end.
  static auto& registered =
      *new std::unordered_map<std::string, const ComponentClass*, TextHash, std::equal_to<>>;
  return registered;
}

}  // namespace

const Operation* ComponentClass::FindOperation(std::string_view operation) const {
  // Begins with the class itself, so its operation hides one of the same name in a base.
  for (const ComponentClass* level = this; level; level = level->base) {
    for (const Operation& known : level->operations) {
      if (known.name == operation) return &known;
    }
  }
  return nullptr;
}

const ComponentClass* Classes::Find(std::string_view name) {
  const auto found = Registered().find(name);
  return found == Registered().end() ? nullptr : found->second;
}

void Classes::Register(const ComponentClass& known) {
  constexpr std::array<std::string_view, 17> taken{"name",  "on",    "tag",     "layer", "at",     "turn",
                                                   "scale", "box",   "anchors", "pivot", "offset", "size",
                                                   "with",  "count", "from",    "step",  "slot"};
  for (const Member& member : known.members) {
    if (std::ranges::find(taken, member.name) == taken.end()) continue;
    // A clash is only logged; the class is registered all the same.
    Log::Error("templates can't set {0} of {1}: every object has an attribute of that name", member.name,
               known.name);
  }
  // Stores a pointer, so the class must outlive the table's use; a later class of the same name
  // takes the place.
  Registered()[known.name] = &known;
}

}  // namespace Engine
