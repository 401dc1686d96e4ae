/*
 * Declares the component that scrolls the road and fills it with gates and geese. OnFrame drives
 * it all and calls SpawnLevel when the timer is due; the manager and the control are held mainly
 * to be passed on to what it creates.
 */
#pragma once

#include "engine/scene/Object.h"

namespace Nuvor::Minigame002 {

class Minigame002EntityManager;
class Minigame002PlayerControl;

// The road, which comes towards the crowd with all that stands on it.
class Minigame002PathManager final : public Engine::Component {
 public:
  // New gates and groups are made under DoorRoot and EnemyEntitiesRoot; only MoveRoot is shifted
  // each frame.
  Engine::Ref<Engine::Object> MoveRoot, DoorRoot, EnemyEntitiesRoot;
  Engine::Ref<Engine::Object> Path1, Path2;  // two pieces that follow each other without end
  Engine::Ref<Minigame002EntityManager> entityManager;
  Engine::Ref<Minigame002PlayerControl> playerControl;

  void OnFrame() override;

  static constexpr auto Fields() {
    using Engine::Field;
    return Engine::FieldList(Field{"MoveRoot", 1, &Minigame002PathManager::MoveRoot},
                             Field{"DoorRoot", 2, &Minigame002PathManager::DoorRoot},
                             Field{"EnemyEntitiesRoot", 3, &Minigame002PathManager::EnemyEntitiesRoot},
                             Field{"Path1", 4, &Minigame002PathManager::Path1},
                             Field{"Path2", 5, &Minigame002PathManager::Path2},
                             Field{"entityManager", 6, &Minigame002PathManager::entityManager},
                             Field{"playerControl", 7, &Minigame002PathManager::playerControl});
  }

 private:
  static constexpr double spawnDoorInterval = 4;  // seconds

  // Needs made to be below cfg.size(), which OnFrame checks first.
  void SpawnLevel();

  // Starts full, so the first gate comes as soon as game time moves, not after four seconds.
  double spawnDoorTimer = spawnDoorInterval;
  // Also the index of the next level in cfg.
  size_t made = 0;  // gates
};

}  // namespace Nuvor::Minigame002
