#include "core/wallet/FullPurse.h"

#include "core/events/WalletEvents.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

static const TextId cashFullText{1629}, toBankText{8116}, giveUpText{8115};

bool FullPurse::IsFull() { return int64_t{BagController::GetCashNum()} >= BagController::GetCashLimit(); }

void FullPurse::GoToBank() { ControllerManager::OpenIfClosed(SystemEntry::Bank); }

bool FullPurse::AsksFirst(Engine::Delegate<void()> giveUp) {
  if (!IsFull()) return false;
  using Framework::LanguageUtility;
  Tips::ShowBtnTips({.Content = LanguageUtility::ToWords(cashFullText),
                     .BtnTxt = LanguageUtility::ToWords(toBankText),
                     .action = &FullPurse::GoToBank,
                     .smallTxt = LanguageUtility::ToWords(giveUpText),
                     .smallAction = std::move(giveUp)});
  return true;
}

}  // namespace Nuvor::Game
