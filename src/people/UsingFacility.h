/*
 * Asks the visit on entering how long the use lasts, counts that down, and has the visit stand the
 * person up when time is over.
 */
#pragma once

#include "people/FacilityVisit.h"
#include "people/StateBase.h"

namespace Nuvor::Game {

// Uses a facility for a while.
class UsingFacility final : public StateBase {
 public:
  explicit UsingFacility(FacilityVisit& visit) : StateBase(Game::StateType::Interact), visit(visit) {}

  void OnEnter() override { left = visit.Use(); }
  void OnUpdate(float seconds) override {
    left -= seconds;
    if (left <= 0) visit.StandUp();
  }

 private:
  FacilityVisit& visit;
  float left = 0;
};

}  // namespace Nuvor::Game
