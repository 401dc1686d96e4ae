#pragma once

#include "people/EntityPerson.h"

namespace Nuvor::Game {

// The frog. It waits before the stores for a dish of its taste, and tells who taps it which.
class EntityWa final : public EntityPerson {
 public:
  EntityWa() : EntityPerson(Game::EntityType::Wa) {}

  void NotifyStartPathIn();
  void NotifyReachPos();  // it is there
  void NotifyStartPathOut();

 protected:
  void OnInit() override;

 private:
  void ShowWish(bool isShown) const;
};

}  // namespace Nuvor::Game
