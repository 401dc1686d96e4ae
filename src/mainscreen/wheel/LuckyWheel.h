#pragma once

#include <vector>

#include "core/events/HostEvents.h"
#include "core/wallet/PriceButton.h"
#include "engine/motion/Tween.h"
#include "mainscreen/wheel/UIWheelView.h"
#include "mainscreen/wheel/WheelLights.h"
#include "mainscreen/wheel/WheelTurn.h"
#include "presentation/ui/Screen.h"
#include "shop/adverts/AdvertButtons.h"

namespace Nuvor::Game {

// The screen of the lucky wheel: turns for free, for diamonds or for an advert.
class LuckyWheel : public Engine::Referable {
 public:
  // Once in a run.
  void Register();
  // When the player sees the main screen: gives what is owed from the last run.
  void Begin();

 private:
  void OnOpen(OpenWheelEvent&);
  void OnScreen(Framework::SomeViewStatusChange& event);

  void Init(UIWheelView& view);
  // Buttons rest while the wheel turns.
  void OnButton(const UIWheelView::Button& button, void (LuckyWheel::*action)());
  void Show(UIWheelView& view);
  void ShowSlots(UIWheelView& view);
  void ShowButtons(UIWheelView& view);
  void ShowTime(UIWheelView& view);
  void ShowPet(size_t slot);
  void Close();

  void TurnForFree() { Turn(WheelTurn::Way::Free); }
  AdvertButtons::Reward PromiseTurn();
  void TurnForAdvert();

  void Turn(WheelTurn::Way way);
  void Animate(const UIWheelView& view);
  void PayOut();
  void OnSeen();
  void Rest();
  void BeginBonus();

  std::vector<WheelSlot> slots;
  WheelLights lights;
  PriceButton price;
  AdvertButtons advert{"10011", "转盘广告", [this] { return PromiseTurn(); }};
  bool isTurning = false;     // from its start until the player has seen the prize
  bool isPrizeShown = false;  // the reward screen is open for it
  bool hasSeenAdvert = false;
  int passedSlots = 0;
  Engine::Tween flicked;  // the goose's beak comes back
  Framework::Screen<UIWheelView> screen{eVIEW_ID::WHEEL_VIEW, {}, [this](UIWheelView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
