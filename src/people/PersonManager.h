#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/scene/Object.h"
#include "people/EntityProperty.h"

namespace Nuvor::Game {

// Everybody in the building.
class PersonManager {
 public:
  static Engine::Ref<EntityPerson> AddEntity(std::unique_ptr<EntityPerson> person);
  static void RemoveEntity(const Engine::Ref<EntityPerson>& person);
  // The scene is left.
  static void OnRelease() { persons.clear(); }

  static Engine::Ref<EntityPerson> GetEntityByUID(int32_t uid);
  static Engine::Ref<EntityProperty> GetEntityManager();        // the boss
  static Engine::Ref<EntityProperty> GetRequestServiceEvent();  // staff of the property centre, at work

  // The frog, as long as he visits the mall. He doesn't come yet.
  static Engine::Ref<Engine::Object> GetEntityWa() { return nullptr; }

  // Their remarks about hours that have changed. They make none yet.
  static void ClearEmployeeWorkStatePop(uint32_t /*companyId*/) {}

 private:
  static inline std::vector<std::unique_ptr<EntityPerson>> persons;
};

}  // namespace Nuvor::Game
