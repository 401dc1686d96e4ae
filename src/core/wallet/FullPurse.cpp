/*
 * Compares the player's cash with the wallet's limit and words what follows from it. WarningOf
 * looks ahead to cash that may come, while AsksFirst looks at the purse as it is and offers a
 * choice when it is full.
 */
#include "core/wallet/FullPurse.h"

#include <algorithm>

#include "core/events/WalletEvents.h"
#include "core/tables/CityTables.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

static const TextId noBiggerPigText{1628}, cashFullText{1629}, toBankText{8116}, giveUpText{8115},
    noRentText{18431};

// True when no row allows more than the limit the player has now.
static bool IsLastPig() {
  const auto& pigs = Table<Tables::tWealthLimit>::TableValues();
  return std::ranges::none_of(
      pigs, [](const Tables::tWealthLimit& pig) { return pig.wealth_limit > BagController::GetCashLimit(); });
}

// Widened to 64 bits because the cash is unsigned and the limit signed. A limit still at 0 counts
// as full.
bool FullPurse::IsFull() { return int64_t{BagController::GetCashNum()} >= BagController::GetCashLimit(); }

std::string FullPurse::WarningOf(const std::vector<RewardItem>& goods) {
  int64_t cash = 0;
  for (const RewardItem& good : goods) cash += good.id == BagController::id_SOURCE_CASH ? good.count : 0;
  // Goods without cash never warn, even when the purse is full already. With a limit of 1,000 and
  // 900 held, 100 more warns and 99 doesn't.
  const bool isFullThen = cash > 0 && BagController::GetCashNum() + cash >= BagController::GetCashLimit();
  return isFullThen ? Framework::LanguageUtility::ToWords(noRentText) : std::string();
}

void FullPurse::GoToBank() { ControllerManager::OpenIfClosed(SystemEntry::Bank); }

bool FullPurse::AsksFirst(Engine::Delegate<void()> giveUp) {
  // With room left nothing is shown and giveUp is dropped uncalled; the caller goes on to pay.
  if (!IsFull()) return false;
  using Framework::LanguageUtility;
  // With the largest limit reached the bank can't help, so its button gets neither text nor
  // action. Giving up is offered in both cases.
  const bool isLast = IsLastPig();
  Tips::ShowBtnTips({.Content = LanguageUtility::ToWords(isLast ? noBiggerPigText : cashFullText),
                     .BtnTxt = isLast ? "" : LanguageUtility::ToWords(toBankText),
                     .action = isLast ? Engine::Delegate<void()>() : &FullPurse::GoToBank,
                     .smallTxt = LanguageUtility::ToWords(giveUpText),
                     .smallAction = std::move(giveUp)});
  return true;
}

}  // namespace Nuvor::Game
