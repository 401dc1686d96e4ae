#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "engine/base/OrderedSet.h"
#include "engine/base/Ref.h"

namespace Nuvor::Game {

enum class EntityType { Person, Employee, Property, Mananger, Secretary = 5, OnlineManager, OfflineManager };
enum class EntityFlag { work = 3, onDuty = 5, offDuty };

// Somebody who has a place in the building. For now everybody stays there.
class EntityPerson : public Engine::Referable {
 public:
  EntityPerson(Game::EntityType type, std::string roomName, std::pair<uint32_t, uint32_t> furIndex)
      : EntityType(type), RoomName(std::move(roomName)), FurIndex(std::move(furIndex)) {}

  bool HasFlag(EntityFlag flag) const { return flags.Contains(flag); }
  void AddFlag(EntityFlag flag) { flags.Add(flag); }
  void RemoveFlag(EntityFlag flag) { flags.Remove(flag); }

  const int32_t UID = ++lastUID;  // in this run
  const Game::EntityType EntityType;
  const std::string RoomName;
  const std::pair<uint32_t, uint32_t> FurIndex;  // category and number of their desk

 private:
  static inline int32_t lastUID = 0;
  Engine::OrderedSet<EntityFlag> flags;
};

}  // namespace Nuvor::Game
