#pragma once

#include "people/EntityPerson.h"

namespace Nuvor::Game {

// Somebody without a desk, who strolls about the house and the street and rests now and then.
class Stroller : public EntityPerson {
 public:
  using EntityPerson::EntityPerson;

  // Begins anywhere.
  void NotifyRandomWalk();
  // Sets out on his next round now, and runs.
  void Hurry();

 protected:
  void OnInit() override;
  void OnLost() override { Rest(); }

  const char* walkAni = nullptr;  // in place of "walk"

 private:
  void WalkOn();
  void Rest();

  int32_t circle = 0;  // of FloorPathManager
  bool isInHurry = false;
};

}  // namespace Nuvor::Game
