#pragma once

#include <optional>
#include <vector>

#include "core/events/WalletEvents.h"
#include "core/wallet/AwardPopup.h"
#include "core/wallet/UIRewardShowView.h"
#include "engine/motion/Sequence.h"
#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// Shows what the player has just got: see Business::Show. All of it is in the purse already, so nothing is
// lost when the player hurries on or the game ends.
class RewardShowController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;

 private:
  void OnRewardShowEvent(RewardShowEvent& event);
  void Init(UIRewardShowView& view);

  void StartShow(UIRewardShowView& view, bool fromBox);
  void Fill(UIRewardShowView& view) const;
  void Reveal(UIRewardShowView& view);
  void GoOn();
  void End();

  AwardPopup awards;
  std::vector<RewardItem> waiting;  // the first one is on the screen
  Engine::Delegate<void()> afterwards;
  std::optional<Engine::Sequence> reveal;
  Framework::Screen<UIRewardShowView> screen{
      eVIEW_ID::REWARDSHOW_VIEW, {}, [this](UIRewardShowView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
