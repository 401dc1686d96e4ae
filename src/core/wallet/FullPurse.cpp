#include "core/wallet/FullPurse.h"

#include "core/KnownIds.h"
#include "core/Tips.h"
#include "core/wallet/BagController.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

static const TextId cashFullText{1629}, giveUpText{8115};

bool FullPurse::IsFull() { return int64_t{BagController::GetCashNum()} >= BagController::GetCashLimit(); }

void FullPurse::OfferGivingUp(Engine::Delegate<void()> giveUp) {
  using Framework::LanguageUtility;
  Tips::ShowBtnTips(LanguageUtility::ToWords(cashFullText), std::move(giveUp),
                    LanguageUtility::ToWords(giveUpText), true);
}

}  // namespace Nuvor::Game
