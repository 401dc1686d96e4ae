/*
 * Keeps the wallet's numbers above the board up to date. Show sets them at once, ShowTimes renews
 * the countdowns, and OnItems lets a changed stamina roll to its new value. Both Show and OnItems
 * stop a roll still under way, so that two don't write the same number.
 */
#include "merge/BoardPurse.h"

#include <cmath>

#include "core/wallet/BagController.h"
#include "foundation/ext/DateTimeExtensions.h"

namespace Nuvor::Game {

using Framework::DateTimeExtensions;

void BoardPurse::Init(UIComposeView& newView) {
  view = newView;
  money.Begin(
      {view->CashNum, view->CashInCome, view->DiamondNum, view->CashMax, view->cashIcon, view->diamondIcon});
  stamina.Begin(view->VitNum);
}

void BoardPurse::Show() {
  money.Show();
  if (roll) roll->Stop();
  stamina.Show(BagController::GetVitNum());
  ShowTimes();
}

void BoardPurse::ShowTimes() {
  money.ShowRent();
  view->VitInCome->Owner().SetActive(BagController::GetVitNum() < BagController::GetVitLimit());
  // Rounded up, so a remainder of 0.2 still reads as 1 and not as 0.
  view->VitInCome->SetText(
      DateTimeExtensions::FormatNumM(static_cast<int64_t>(std::ceil(BagController::GetVitCD()))));
}

void BoardPurse::OnItems(const BagItemNumChangeEvent& event) {
  money.OnItems(event);
  ShowTimes();
  if (event.id != BagController::id_SOURCE_VIT) return;
  if (roll) roll->Stop();  // quick fingers don't wait for each number
  roll.emplace(view->VitNum);
  stamina.RollTo(BagController::GetVitNum(), *roll);
}

}  // namespace Nuvor::Game
