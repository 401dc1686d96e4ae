#pragma once

#include "engine/assets/Package.h"
#include "engine/base/Member.h"

namespace Engine {

// Reads a small file that is one XML element, whose attributes are members of a record:
//   <Look mode="grey" outlineWidth="0.21"/>
// What can't be used is logged and left out. Throws when the file is damaged.
void ReadElement(const AssetFile& file, std::span<const Member> members, void* record);

template <Record T>
std::shared_ptr<T> ReadElement(const AssetFile& file) {
  auto record = std::make_shared<T>();
  ReadElement(file, MembersOf<T>(), record.get());
  return record;
}

}  // namespace Engine
