#pragma once

#include "foundation/systems/Controller.h"
#include "mainscreen/flyres/FlyingAmounts.h"
#include "mainscreen/flyres/IconBursts.h"

namespace Nuvor::Game {

// Rewards that fly by themselves: see FlyResModel. They wait for a feature that grants several things at once
// without the reward screen; until then only test scripts send them. What the wallet gains flies by FlyIcons.
class FlyResController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void OnGroup(DisPlayFlyResEvent& event) { amounts.Show(event.GroupId); }
  void OnBurst(ResBrustEvent& event) { bursts.Add(event); }

  FlyingAmounts amounts;
  IconBursts bursts;
};

}  // namespace Nuvor::Game
