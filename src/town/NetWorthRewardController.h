#pragma once

#include "core/events/CityEvents.h"
#include "core/events/RoomEvents.h"
#include "engine/base/Routine.h"
#include "foundation/systems/Controller.h"
#include "presentation/ui/Screen.h"
#include "presentation/ui/UIHelper.h"
#include "town/UINetWorthRewardView.h"

namespace Nuvor::Game {

// Congratulates on what the player has become worth by a purchase, and then ends its story. What the end of
// the game has cut short comes at the next start.
class NetWorthRewardController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;

 private:
  void OnStart(InitFurFinishEvent&);
  void MakeUpLater();
  Engine::Routine MakeUp();
  void Crown(std::function<void()> finish);
  void Celebrate();
  void OpenPanel(NetWorthEvent& event);
  void Confirm();

  bool isMakingUp = false;
  uint32_t building = 0;  // tProperty id of the house or car shop; 0: something else
  Framework::Screen<UINetWorthRewardView> screen{
      eVIEW_ID::NETWORTH_VIEW, {}, [this](UINetWorthRewardView& view) {
        Framework::UIHelper::OnBack(view.btn_conform, [this] { Confirm(); });
      }};
};

}  // namespace Nuvor::Game
