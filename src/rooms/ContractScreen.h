#pragma once

#include "building/RoomData.h"
#include "core/wallet/PriceButton.h"
#include "presentation/ui/Screen.h"
#include "rooms/CompanyContract.h"
#include "rooms/UIContractView.h"
#include "shop/adverts/AdvertButtons.h"

namespace Nuvor::Game {

// Shows what a company promises, and signs its contract: for cash, or for watching an advert.
class ContractScreen : public Engine::Referable {
 public:
  // `signedUp` is called with the stamp, `done` when the player has seen it.
  ContractScreen(std::function<void()> signedUp, std::function<void(const std::string& roomName)> done)
      : signedUp(std::move(signedUp)), done(std::move(done)) {}

  void Open(const std::string& roomName, uint32_t companyId);
  void Close();

 private:
  void Init(UIContractView& view);
  void Fill(UIContractView& view);
  const RoomData* Room() const;
  void Sign(CompanyContract::Payment payment);
  AdvertButtons::Reward PromiseContract();
  void ShowStamp(CompanyContract::Payment payment);

  const std::function<void()> signedUp;
  const std::function<void(const std::string& roomName)> done;
  Framework::Screen<UIContractView> screen{eVIEW_ID::CONTRACT_VIEW, SystemEntry::RoomInfo,
                                           [this](UIContractView& view) { Init(view); }};
  PriceButton price;
  AdvertButtons advert{"10007", "公司签约", [this] { return PromiseContract(); }};
  // What is to be signed.
  uint32_t companyId = 0;
  std::string roomName;
  Engine::Scope opening;
};

}  // namespace Nuvor::Game
