#pragma once

#include "core/events/MallEvents.h"
#include "mall/guests/UIFrogEventView.h"
#include "mall/guests/UIMallPositiveNpcView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

struct MenuData;

// What visitors of the mall have for the player: the thankful one some cash, the frog a reward for dishes of
// the kind that it has asked for.
class MallGuests : public Engine::Referable {
 public:
  void Register();

  // Of the dishes that the frog has noted the one it likes best; null for none.
  static const MenuData* BestDish();
  // tShopevent row: how much it likes a dish, and what it gives.
  static uint32_t RewardFor(uint32_t menuId);

 private:
  void OnThanks(OpenMallPositiveNpcEvent& event);
  void OnFrog(OpenFrogView&);
  void InitFrog(UIFrogEventView& view);
  void ShowFrog(UIFrogEventView& view);
  void ShowTime(UIFrogEventView& view);
  void Claim();

  Framework::Screen<UIMallPositiveNpcView> thanks{eVIEW_ID::MALL_POSITIVENPC_VIEW};
  Framework::Screen<UIFrogEventView> frog{
      eVIEW_ID::FROG_EVENT_VIEW, {}, [this](UIFrogEventView& view) { InitFrog(view); }};
};

}  // namespace Nuvor::Game
