#pragma once

#include "core/events/RoomEvents.h"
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

  // Once in a run.
  void Register();

  void Open();
  void Close() { screen.Close(); }
  // The player is done with this tenant, or with choosing the next one.
  void Leave();

 private:
  void Init(UIReContractView& view);
  void Fill(UIReContractView& view);
  void ShowPrice(const UIReContractView& view, const RoomData& room);
  void LetGo();
  void GoOn();
  void OnTask(ChangeFurIndexEvent& event);

  const RoomVisit& visit;
  const std::function<void()> inviteOthers;
  PriceButton price;

  // Where a task was leading when the contract came in between.
  struct Goal {
    std::string roomName;
    ChangeFurIndexEvent place;
  };
  std::optional<Goal> goal;
  Framework::Screen<UIReContractView> screen{eVIEW_ID::RECONTRACT_VIEW, SystemEntry::RoomInfo,
                                             [this](UIReContractView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
