/*
 * Keeps the count of a group and its visible geese in step, and starts the fight once the road has
 * brought the group to the crowd.
 */
#include "minigames/runner/Minigame002EnemyGroup.h"

#include "minigames/runner/Minigame002EntityManager.h"
#include "minigames/runner/Minigame002Entry.h"

namespace Nuvor::Minigame002 {

void Minigame002EnemyGroup::SetCount(int32_t value) {
  count = value;
  geese.SetCount(count, *CountTxt, [this] {
    return Owner().GetAbove<Minigame002Entry>()->Create("minigame002/Prefabs/EnemyEntity.prefab", Owner());
  });
}

void Minigame002EnemyGroup::OnFixedStep() {
  constexpr float contact = 0.5f;
  // Runs at each step, so the combat check keeps one contact from starting several fights.
  if (Owner().WorldPosition().z <= contact && !entityManager->IsInCombat()) entityManager->StartCombat(this);
}

}  // namespace Nuvor::Minigame002
