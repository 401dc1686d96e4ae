#pragma once

#include "foundation/systems/Controller.h"
#include "merge/UIStaminaView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// Sells stamina: for some adverts a day, then for diamonds.
class StaminaController final : public Controller {
 public:
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void Init(UIStaminaView& view);
  void ShowRows();
  void BuyByAd(size_t row);
  void Buy(size_t row);
  Engine::Vector2 Target() const;  // on the screen, to which stamina flies

  Framework::Screen<UIStaminaView> screen{eVIEW_ID::STAMINA_VIEW, SystemEntry::StaminaShopController,
                                          [this](UIStaminaView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
