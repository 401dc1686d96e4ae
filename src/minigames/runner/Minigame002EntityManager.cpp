/*
 * Owns the size of the player's crowd and runs its fights. Gates and fights both change it through
 * ModifyPlayerEntityCount, which also updates the ranks and reports a lost game at zero. While
 * isInCombat is set, the road and the steering stand still.
 */
#include "minigames/runner/Minigame002EntityManager.h"

#include "foundation/KnownIds.h"
#include "minigames/runner/Minigame002EnemyGroup.h"
#include "minigames/runner/Minigame002Entry.h"
#include "presentation/audio/AudioT.h"

namespace Nuvor::Minigame002 {
namespace {

const Game::SoundId geeseSound{31};

}  // namespace

Minigame002Entry& Minigame002EntityManager::Entry() const { return *Owner().GetAbove<Minigame002Entry>(); }

// Adding 1 to the initial 0 makes the first runner through the usual path.
void Minigame002EntityManager::OnCreated() { ModifyPlayerEntityCount({ModifyType::Add, 1}); }

void Minigame002EntityManager::ModifyPlayerEntityCount(const Modification& modification, bool force) {
  // Without force at least one stays: "/2" turns 1 into 0, which is raised to 1 again.
  count = std::max(modification.Apply(count), force ? 0 : 1);
  crowd.SetCount(count, *PlayerCountTx, [this] {
    return Entry().Create("minigame002/Prefabs/PlayerEntity.prefab", PlayerEntitiesRoot);
  });
  if (count == 0) Entry().GameEnd(false);
}

void Minigame002EntityManager::StartCombat(Engine::Ref<Minigame002EnemyGroup> group) {
  isInCombat = true;
  Game::AudioT::PlayGeneralAudio(geeseSound);
  crowd.Play("idle");
  Engine::Routines::Start(Engine::Ref(this), Fight(group));
}

Engine::Routine Minigame002EntityManager::Fight(Engine::Ref<Minigame002EnemyGroup> group) {
  // Fixed for the whole fight, from the sizes at its start.
  const float step = StepOfFight(count, group->Count());
  while (count > 0 && group->Count() > 0) {
    co_await Engine::Seconds(step);
    Feathers->Play();
    ModifyPlayerEntityCount({ModifyType::Sub, 1}, true);
    group->SetCount(group->Count() - 1);
  }
  // Checked first, so a tie is lost: 5 against 5 ends with both at 0. The combat flag stays set,
  // which keeps the road still behind the menu.
  if (count == 0) {
    group->Celebrate();
    co_return;
  }
  group->Owner().Destroy();
  if (++beaten == cfg.size()) {
    crowd.Play("happy");
    Entry().GameEnd(true);
    co_return;
  }
  isInCombat = false;
  crowd.Play("run");
}

}  // namespace Nuvor::Minigame002
