#pragma once

#include "core/Controller.h"
#include "mainscreen/flyres/FlyingAmounts.h"
#include "mainscreen/flyres/IconBursts.h"

namespace Nuvor::Game {

// Rewards that fly by themselves, apart from those of the wallet: see FlyResModel.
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
