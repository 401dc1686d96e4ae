#pragma once

#include <unordered_map>

#include "engine/scene/Component.h"

namespace Engine {

// What holds for all components of a class. It is found out with the first of them, since asking each for its
// type takes long.
template <class Value>
class ByClass {
 public:
  explicit ByClass(Value (*find)(const Component&)) : find(find) {}

  Value Of(const Component& component) {
    const auto [known, isNew] = values.try_emplace(&component.Class());
    if (isNew) known->second = find(component);
    return known->second;
  }

 private:
  Value (*find)(const Component&);
  std::unordered_map<const ComponentClass*, Value> values;
};

}  // namespace Engine
