#pragma once

#include "core/events/MergeEvents.h"
#include "foundation/systems/Controller.h"
#include "mall/kitchen/UIDevMenuView.h"
#include "presentation/ui/Screen.h"
#include "shop/adverts/AdvertButtons.h"

namespace Nuvor::Game {

// Invents dishes: the player throws ingredients together and sees what comes of them.
class DevMenuController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void Init(UIDevMenuView& view);
  void Leave();
  void Refresh(RefreshDevMenuViewEvent&);
  void ShowIngredients();
  void ShowSpecials();
  void ShowSlot(UIDevMenuView::Slot& slot, uint32_t ingredient) const;
  void ShowInfo(uint32_t ingredient);
  void SwitchDrawer();

  void Develop();
  // The pan is at work, and then there it is.
  void Cook(uint32_t menuId);
  void ShowDevSuccess(uint32_t menuId);
  void FinishDev();
  AdvertButtons::Reward PromiseAnother();
  void ReDev();

  Framework::Screen<UIDevMenuView> screen{eVIEW_ID::DEVMENU_VIEW, SystemEntry::DevMenuController,
                                          [this](UIDevMenuView& view) { Init(view); }};
  AdvertButtons another{"10012", "重新研发", [this] { return PromiseAnother(); }};
  uint32_t dish = 0;                  // on the result panel; 0: none
  std::vector<uint32_t> ingredients;  // that it was drawn with
  int32_t tries = 0;
  bool isDrawerOpen = false, leadsToBoard = false;
};

}  // namespace Nuvor::Game
