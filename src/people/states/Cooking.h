#pragma once

#include "engine/ui/Image.h"
#include "people/figures/EntityStoreWorker.h"

namespace Nuvor::Game {

// Cooks one dish after another of what his store has to do.
class Cooking final : public StateBase {
 public:
  explicit Cooking(EntityStoreWorker& person);

  void OnEnter() override;
  void OnUpdate(float seconds) override;
  void OnExit() override;

 private:
  void Begin(const StoreEntity& store);
  void GoOn(StoreEntity& store, float seconds);
  void Wait(float seconds);

  EntityStoreWorker& person;
  Engine::Ref<Engine::Object> mark;
  Engine::Ref<Engine::Image> filling;
  float total = 0, left = 0;  // seconds of the dish, at the usual speed
  float waited = 0;           // seconds without one
};

}  // namespace Nuvor::Game
