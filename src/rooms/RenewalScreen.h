#pragma once

#include "core/wallet/PriceButton.h"
#include "presentation/ui/Screen.h"
#include "rooms/RoomVisit.h"
#include "rooms/UIReContractView.h"

namespace Nuvor::Game {

// Asks what happens to a tenant whose contract is over: it stays for the same price, or another one comes.
class RenewalScreen : public Engine::Referable {
 public:
  RenewalScreen(const RoomVisit& visit, std::function<void()> inviteOthers)
      : visit(visit), inviteOthers(std::move(inviteOthers)) {}

  void Open();
  void Close() { screen.Close(); }

 private:
  void Init(UIReContractView& view);
  void Fill(UIReContractView& view);
  static void GoOn();  // to the next tenant whose time is over

  const RoomVisit& visit;
  const std::function<void()> inviteOthers;
  PriceButton price;
  Framework::Screen<UIReContractView> screen{eVIEW_ID::RECONTRACT_VIEW, SystemEntry::RoomInfo,
                                             [this](UIReContractView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
