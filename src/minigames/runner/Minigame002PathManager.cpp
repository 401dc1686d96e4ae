/*
 * Moves the road towards the crowd and puts a new level on it at intervals, until cfg is used up.
 * Each level is a gate with a group of geese behind it, both wired here to the crowd's managers.
 * The two road pieces take turns, so the road doesn't end.
 */
#include "minigames/runner/Minigame002PathManager.h"

#include "engine/base/Clock.h"
#include "minigames/runner/Minigame002Door.h"
#include "minigames/runner/Minigame002EnemyGroup.h"
#include "minigames/runner/Minigame002EntityManager.h"
#include "minigames/runner/Minigame002Entry.h"

namespace Nuvor::Minigame002 {
namespace {

// Only the depth: the rest stays.
void SetDepth(Engine::Object& object, float depth) {
  const Engine::Vector3 place = object.WorldPosition();
  object.SetWorldPosition({place.x, place.y, depth});
}

}  // namespace

void Minigame002PathManager::OnFrame() {
  constexpr float moveSpeed = 8, passed = -30, nearPlace = 52, farPlace = 134;
  // Stops the spawn timer too, so a fight doesn't shorten the gap to the next gate.
  if (entityManager->IsInCombat()) return;
  spawnDoorTimer += Engine::Clock::gameTime;
  if (spawnDoorTimer > spawnDoorInterval && made < cfg.size()) SpawnLevel();

  const auto way = static_cast<float>(Engine::Clock::gameTime) * moveSpeed;
  // At 8 units a second, a gate made at depth 30 reaches the crowd after 3.75 seconds.
  MoveRoot->SetPosition(MoveRoot->Position() - Engine::Vector3(0, 0, way));
  // Once a piece is at -30, both get fixed depths, 82 apart. Setting the other one as well keeps
  // frame overshoot from building up into a gap.
  for (const auto& [piece, other] : {std::pair(Path1, Path2), std::pair(Path2, Path1)}) {
    if (piece->WorldPosition().z > passed) continue;
    SetDepth(*piece, farPlace);
    SetDepth(*other, nearPlace);
  }
}

void Minigame002PathManager::SpawnLevel() {
  constexpr float doorPlace = 30, groupPlace = 35;
  spawnDoorTimer = 0;
  const Level& level = cfg[made++];
  Minigame002Entry& entry = *Owner().GetAbove<Minigame002Entry>();
  if (const auto group = entry.Create("minigame002/Prefabs/EnemyGroup.prefab", EnemyEntitiesRoot)) {
    SetDepth(*group, groupPlace);
    const auto geese = group->Get<Minigame002EnemyGroup>();
    // Needed before the group's first fixed step, which asks the manager about combat.
    geese->entityManager = entityManager;
    geese->SetCount(level.enemies);
  }
  if (const auto object = entry.Create("minigame002/Prefabs/Door.prefab", DoorRoot)) {
    SetDepth(*object, doorPlace);
    const auto door = object->Get<Minigame002Door>();
    door->entityManager = entityManager;
    door->playerControl = playerControl;
    door->Show(level);
  }
}

}  // namespace Nuvor::Minigame002
