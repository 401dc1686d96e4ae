#pragma once

#include <cstdint>
#include <memory>

#include "people/EntityProperty.h"

namespace Nuvor::Game {

// Everybody in the building.
class PersonManager {
 public:
  // With the building's scene.
  static void Init();
  static void OnRelease();

  static Engine::Ref<EntityPerson> AddEntity(std::unique_ptr<EntityPerson> person);
  static void RemoveEntity(const Engine::Ref<EntityPerson>& person);

  static Engine::Ref<EntityProperty> GetEntityManager();        // the boss
  static Engine::Ref<EntityProperty> GetRequestServiceEvent();  // staff of the property centre, at work

  // Their remarks about the hours that have changed.
  static void ClearEmployeeWorkStatePop(uint32_t /*companyId*/) {}
};

}  // namespace Nuvor::Game
