#pragma once

#include "foundation/systems/Controller.h"
#include "phone/BankPage.h"
#include "phone/UIBankView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// The bank on the phone: it holds more cash for those with more stars, and knows who is how rich. Whoever
// overtakes somebody gets stars for it, once.
class BankController final : public Controller {
 public:
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void Init(UIBankView& view);
  void SwitchPage(BankPage page);
  void RefreshBank();
  void RefreshRank();
  void RefreshMine();
  void ShowRival();
  void UpdateItem(int32_t index, RankRow& row);
  void BankLvlUp();
  void GetRankReward();
  void ShowBadges();

  Framework::Screen<UIBankView> screen{eVIEW_ID::BANK_VIEW, SystemEntry::Bank,
                                       [this](UIBankView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
