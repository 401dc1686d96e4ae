#pragma once

#include "core/events/CityEvents.h"
#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"
#include "presentation/ui/UIHelper.h"
#include "town/UINetWorthRewardView.h"

namespace Nuvor::Game {

// Congratulates on what the player has become worth by a purchase, and then ends its story.
class NetWorthRewardController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;

 private:
  void OpenPanel(NetWorthEvent& event);
  void Confirm();

  uint32_t building = 0;  // tProperty id of the house or car shop; 0: something else
  Framework::Screen<UINetWorthRewardView> screen{
      eVIEW_ID::NETWORTH_VIEW, {}, [this](UINetWorthRewardView& view) {
        Framework::UIHelper::OnBack(view.btn_conform, [this] { Confirm(); });
      }};
};

}  // namespace Nuvor::Game
