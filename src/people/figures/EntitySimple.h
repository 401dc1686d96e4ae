#pragma once

#include "core/events/PeopleEvents.h"
#include "people/figures/Commuter.h"

namespace Nuvor::Game {

// The secretary and the managers: they sit at their desks, and show when they have something to tell.
class EntitySimple final : public Commuter {
 public:
  using Commuter::Commuter;

  void OnRelease() override;
  void OnSeated() override { Refresh(); }
  void OnLeftSeat() override { Refresh(); }

 protected:
  void OnInit() override;

 private:
  void OnMessage(RefreshSecretaryDialogEvent&) { Refresh(); }
  void Refresh();
  bool HasNews() const;
  void Tell();
  void TellOfTenant();
  void IntroduceHimself();
};

}  // namespace Nuvor::Game
