#include "people/PersonManager.h"

#include <algorithm>

namespace Nuvor::Game {

Engine::Ref<EntityPerson> PersonManager::AddEntity(std::unique_ptr<EntityPerson> person) {
  return persons.emplace_back(std::move(person)).get();
}

void PersonManager::RemoveEntity(const Engine::Ref<EntityPerson>& person) {
  std::erase_if(persons, [&](const auto& known) { return known.get() == person.Get(); });
}

Engine::Ref<EntityPerson> PersonManager::GetEntityByUID(int32_t uid) {
  const auto found = std::ranges::find(persons, uid, [](const auto& person) { return person->UID; });
  return found == persons.end() ? nullptr : found->get();
}

Engine::Ref<EntityProperty> PersonManager::GetEntityManager() {
  const auto found =
      std::ranges::find(persons, EntityType::Mananger, [](const auto& person) { return person->EntityType; });
  return found == persons.end() ? nullptr : Engine::Ref(found->get()).As<EntityProperty>();
}

Engine::Ref<EntityProperty> PersonManager::GetRequestServiceEvent() {
  const auto found = std::ranges::find_if(persons, [](const auto& person) {
    return person->EntityType == EntityType::Property && person->HasFlag(EntityFlag::work);
  });
  return found == persons.end() ? nullptr : Engine::Ref(found->get()).As<EntityProperty>();
}

}  // namespace Nuvor::Game
