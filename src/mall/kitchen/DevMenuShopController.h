/*
 * Declares the controller that links the ingredient shop's view to DevMenuModel; it keeps only
 * display helpers, no stock or prices.
 */
#pragma once

#include "core/wallet/PriceButton.h"
#include "foundation/systems/Controller.h"
#include "mainscreen/PurseBar.h"
#include "mall/kitchen/UIDevMenuShopView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// Sells ingredients. Each piece costs more than the one before, until new goods come.
class DevMenuShopController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  // Defined in the source file, as only the methods there need its nodes.
  struct Row;
  void Init(UIDevMenuShopView& view);
  void ShowTimes();
  void Fill(uint32_t offer, Row& row);
  void Buy(uint32_t offer);
  void Renew();
  void OnItems(BagItemNumChangeEvent& event);

  PurseBar purse;
  PriceButton renewal;
  // Declared last, so that purse and renewal, which Init uses, are built before it and destroyed
  // after it.
  Framework::Screen<UIDevMenuShopView> screen{eVIEW_ID::DEVMENUSHOP_VIEW, SystemEntry::DevMenuShopController,
                                              [this](UIDevMenuShopView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
