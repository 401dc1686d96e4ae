#include "merge/BoardPurse.h"

#include <cmath>

#include "core/wallet/BagController.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

using Framework::DateTimeExtensions, Framework::LanguageUtility;

void BoardPurse::Init(UIComposeView& newView) {
  view = newView;
  money.Begin({view->CashNum, view->CashInCome, view->DiamondNum, view->CashMax});
}

void BoardPurse::Show() {
  money.Show();
  ShowTimes();
}

void BoardPurse::ShowTimes() {
  money.ShowRent();
  view->VitNum->SetText(LanguageUtility::Number(BagController::GetVitNum()));
  view->VitInCome->Owner().SetActive(BagController::GetVitNum() < BagController::GetVitLimit());
  view->VitInCome->SetText(
      DateTimeExtensions::FormatNumM(static_cast<int64_t>(std::ceil(BagController::GetVitCD()))));
}

void BoardPurse::OnItems(const BagItemNumChangeEvent& event) {
  money.OnItems(event);
  ShowTimes();
}

}  // namespace Nuvor::Game
