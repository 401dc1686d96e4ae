#pragma once

#include <bitset>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Record.h"
#include "engine/scene/Object.h"
#include "people/StateBase.h"

namespace Nuvor::Game {

enum class EntityType {
  Person,
  Employee,
  Property,  // staff who repair
  Mananger,  // the boss
  Secretary = 5,
  OnlineManager,
  OfflineManager,
  Guard,
  Pet,
  Delivery,
  MallPositiveNpc,
  MallNegativeNpc,
  StoreWorker,
  Wa  // the frog
};
constexpr auto NamesOf(EntityType) { return Engine::NamesInCode<EntityType>(); }

enum class EntityFlag {
  work,        // at the desk
  onDuty,      // within working hours
  offDuty,     // beyond them
  dismiss,     // no longer belongs here: goes, and doesn't come back
  bybus,       // waits for the bus, or rides in it
  onWayExit,   // may go home now
  outScene,    // not to be seen: at home, or on the way from there
  storeQueue,  // couriers: before a store
  Count
};

// What all who live in the scene have in common: a number, flags, and one state at a time.
class EntityBase : public Engine::Referable {
 public:
  explicit EntityBase(Game::EntityType type) : EntityType(type) {}

  // Takes its place in the scene. Only then there is a root.
  void Init(Engine::Ref<Engine::Object> root);
  // Every frame: what it is doing goes on, then it turns to what it is to do next.
  void Update(float seconds);
  // It leaves the game.
  virtual void OnRelease();

  // From the end of the next update. Several wishes until then: the last one counts. What it is doing already
  // isn't begun anew.
  void SetState(StateType type);
  // The same, but begins anew at once what it is doing already.
  void ForceState(StateType type);
  StateBase* CurState() const { return current; }
  bool IsIn(StateType type) const { return current && current->StateType == type; }

  void AddFlag(EntityFlag flag) { flags.set(static_cast<size_t>(flag)); }
  void RemoveFlag(EntityFlag flag) { flags.reset(static_cast<size_t>(flag)); }
  bool HasFlag(EntityFlag flag) const { return flags.test(static_cast<size_t>(flag)); }

  uint32_t UId = 0;  // in this run, from 1
  const Game::EntityType EntityType;
  Engine::Ref<Engine::Object> Root;

 protected:
  virtual void OnInit() {}
  virtual void OnUpdate(float /*seconds*/) {}
  // The first state added is the one that it begins with.
  void AddState(std::unique_ptr<StateBase> state);

 private:
  StateBase* FindState(StateType type) const;

  static inline uint32_t lastUId = 0;

  std::bitset<static_cast<size_t>(EntityFlag::Count)> flags;
  std::vector<std::unique_ptr<StateBase>> states;
  StateBase *current = nullptr, *next = nullptr;
  bool hasComplained = false;  // of a state that he lacks
};

}  // namespace Nuvor::Game
