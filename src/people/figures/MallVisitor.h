#pragma once

#include <cstdint>

#include "core/events/MallEvents.h"
#include "core/tables/MallTables.h"
#include "engine/ui/Image.h"
#include "people/EntityPerson.h"

namespace Nuvor::Game {

// Somebody who comes to the mall and wants to be tapped a few times. Between two visits he is out of sight.
class MallVisitor : public EntityPerson {
 public:
  void OnRelease() override;

 protected:
  // `row`: his place in tEvent.
  MallVisitor(Game::EntityType type, int32_t row);

  void OnInit() override;
  void Come(int32_t path, Arrival then);
  // He is there.
  void AskForTaps();
  void Leave(int32_t path);
  bool IsHere() const { return isHere; }  // and not on his way back
  // With every tap from the last one on.
  virtual void OnTapped() = 0;
  // He has to go, or has waited long enough.
  virtual void OnSentAway() = 0;

  const Tables::tEvent Config;

 private:
  void OnOut(MallNpcOutEvent&);
  void Tap();

  Engine::Ref<Engine::Object> button;
  Engine::Ref<Engine::Image> filling;
  int32_t tapsLeft = 0;
  bool isHere = false;
};

}  // namespace Nuvor::Game
