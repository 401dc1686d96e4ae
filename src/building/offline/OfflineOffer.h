#pragma once

#include "building/offline/OfflineIncome.h"
#include "building/offline/UIOfflineView.h"
#include "core/events/ClockEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/ShopEvents.h"
#include "presentation/ui/Screen.h"
#include "shop/adverts/AdvertButtons.h"

namespace Nuvor::Game {

// Welcomes the player back with what the house has earned meanwhile.
class OfflineOffer : public Engine::Referable {
 public:
  void Register();
  // When the building stands. Only the first time in a run counts.
  void Begin();

 private:
  void InitView(UIOfflineView& view);
  void Show();
  void ShowTime(UIOfflineView& view) const;
  void Close();

  void Take(uint32_t times);
  bool HasNoRoom();  // then the player is asked
  AdvertButtons::Reward PromiseThreefold();
  void TakeThreefold(uint32_t worth);
  void Postpone();

  void OnPause(bool isPaused);
  void OnTime(UpdateTimeEvent&);
  void OnOpenAgain(OpenOfflineViewEvent&);
  void OnPurchase(ShopPurchaseResultEvent& event);

  OfflineIncome income;
  AdvertButtons threefold{"10001", "离线3倍奖励", [this] { return PromiseThreefold(); }};
  Framework::Screen<UIOfflineView> screen{
      eVIEW_ID::OFFLINE_VIEW, {}, [this](UIOfflineView& view) { InitView(view); }};
};

}  // namespace Nuvor::Game
