/*
 * Shows cash, rent and diamonds for one screen and keeps a list, shared by all bars, of those
 * shown. Begin must come before Show, which sets the numbers at once and makes the sequence in
 * which OnItems lets later changes roll.
 */
#include "mainscreen/PurseBar.h"

#include <ranges>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/wallet/BagController.h"
#include "core/wallet/FullPurse.h"
#include "engine/base/TextFormat.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

using Framework::LanguageUtility;

void PurseBar::Begin(const Parts& newParts) {
  parts = newParts;
  cash.Begin(parts.cash);
  diamonds.Begin(parts.diamonds);
}

void PurseBar::Show() {
  // Removing the bar's own older entry as well keeps it in the list once and moves it to the end:
  // A, B becomes B, A when A is shown again.
  std::erase_if(shown, [this](const Parts& other) { return !other.cash || other.cash == parts.cash; });
  shown.push_back(parts);
  if (rolls) rolls->Stop();
  rolls.emplace(parts.cash);
  cash.Show(BagController::GetCashNum());
  diamonds.Show(BagController::GetDiamondNum());
  ShowRent();
}

Engine::Ref<Engine::Object> PurseBar::IconInFront(uint32_t item) {
  const bool isCash = item == BagController::id_SOURCE_CASH;
  if (!isCash && item != BagController::id_SOURCE_DIAMOND) return nullptr;
  for (const Parts& bar : std::views::reverse(shown)) {
    const Engine::Ref<Engine::Object>& icon = isCash ? bar.cashIcon : bar.diamondIcon;
    // A bar whose icon is missing or inactive is passed over for the one behind it.
    if (icon && icon->IsActive()) return icon;
  }
  return nullptr;
}

// Only as long as there is room for it.
void PurseBar::ShowRent() const {
  // A screen may do without rent, but one that has the label must have full too.
  if (!parts.rent) return;
  const bool isFull = FullPurse::IsFull();
  parts.full->SetActive(isFull);
  parts.rent->Owner().SetActive(!isFull);
  parts.rent->SetText(Engine::Format("+{0}/{1}", LanguageUtility::Number(The<FloorModel>().GetTotalRent()),
                                     LanguageUtility::Duration(FloorModel::rentPeriod)));
}

void PurseBar::OnItems(const BagItemNumChangeEvent& event) {
  // Nothing is lost before the first Show, as that reads the amounts itself.
  if (!parts.cash || !rolls) return;
  if (event.id == BagController::id_SOURCE_CASH) {
    cash.RollTo(BagController::GetCashNum(), *rolls);
    ShowRent();
  } else if (event.id == BagController::id_SOURCE_DIAMOND) {
    diamonds.RollTo(BagController::GetDiamondNum(), *rolls);
  }
}

}  // namespace Nuvor::Game
