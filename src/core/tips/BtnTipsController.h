#pragma once

#include "core/events/WalletEvents.h"
#include "core/tips/UIBtnTipsView.h"
#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// Asks the player before something happens. One question at a time: a newer one takes the place of the last.
class BtnTipsController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;

 private:
  void ShowTips(BtnTipsEvent& event);
  void InitView(UIBtnTipsView& view);
  void Answer(Engine::Delegate<void()> BtnTipsParam::*action);

  Framework::Screen<UIBtnTipsView> View{
      eVIEW_ID::BTNTIPS_VIEW, {}, [this](UIBtnTipsView& view) { InitView(view); }};
  BtnTipsParam question;  // on the screen
};

}  // namespace Nuvor::Game
