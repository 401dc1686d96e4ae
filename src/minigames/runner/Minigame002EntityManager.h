#pragma once

#include "engine/base/Routine.h"
#include "engine/effects/Particles.h"
#include "engine/text/Label.h"
#include "minigames/runner/CrowdRules.h"
#include "minigames/runner/Minigame002Entity.h"

namespace Nuvor::Minigame002 {

class Minigame002EnemyGroup;
class Minigame002Entry;

// The player's crowd. It grows and shrinks at gates, and loses one for each goose that it meets.
class Minigame002EntityManager final : public Engine::Component {
 public:
  Engine::Ref<Engine::Object> PlayerEntitiesRoot;
  Engine::Ref<Engine::Label> PlayerCountTx;
  Engine::Ref<Engine::Particles> Feathers;  // fly while geese take bread

  bool IsInCombat() const { return isInCombat; }
  int32_t PlayerEntityCount() const { return count; }

  // Only fights take the last one, so only they force it.
  void ModifyPlayerEntityCount(const Modification& modification, bool force = false);
  void StartCombat(Engine::Ref<Minigame002EnemyGroup> group);

  void OnCreated() override;

  static constexpr auto Fields() {
    return Engine::FieldList(
        Engine::Field{"PlayerEntitiesRoot", 1, &Minigame002EntityManager::PlayerEntitiesRoot},
        Engine::Field{"PlayerCountTx", 2, &Minigame002EntityManager::PlayerCountTx},
        Engine::Field{"Feathers", 3, &Minigame002EntityManager::Feathers});
  }

 private:
  Engine::Routine Fight(Engine::Ref<Minigame002EnemyGroup> group);
  Minigame002Entry& Entry() const;

  Ranks crowd{-1};
  int32_t count = 0;
  size_t beaten = 0;  // groups
  bool isInCombat = false;
};

}  // namespace Nuvor::Minigame002
