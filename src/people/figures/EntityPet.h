#pragma once

#include "core/events/PetEvents.h"
#include "people/figures/Stroller.h"

namespace Nuvor::Game {

// A pet of the player. It goes up and down before its store; without one it strolls about.
class EntityPet final : public Stroller {
 public:
  explicit EntityPet(uint32_t petId) : Stroller(Game::EntityType::Pet), PetId(petId) {}

  const uint32_t PetId;  // tPets id

  // From the beginning, where it lives now.
  void NotifyStart();
  void OnRelease() override;

 protected:
  void OnInit() override;

 private:
  void WalkBeforeStore();
  void RestBeforeStore();
  void OnAward(RefreshPetAwardEvent& event);
  void ShowAward();

  int32_t route = 0;  // of the mall
  bool isBack = false;
};

}  // namespace Nuvor::Game
