#include "merge/BoardPurse.h"

#include <cmath>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/wallet/BagController.h"
#include "core/wallet/FullPurse.h"
#include "engine/base/TextFormat.h"
#include "foundation/DateTimeExtensions.h"
#include "presentation/LanguageUtility.h"

namespace Nuvor::Game {

using Framework::DateTimeExtensions, Framework::LanguageUtility;

void BoardPurse::Init(UIComposeView& newView) {
  view = newView;
  cash.Begin(view->CashNum);
  diamonds.Begin(view->DiamondNum);
  stamina.Begin(view->VitNum);
}

void BoardPurse::Show() {
  if (rolls) rolls->Stop();
  rolls.emplace(view);
  cash.Show(BagController::GetCashNum());
  diamonds.Show(BagController::GetDiamondNum());
  stamina.Show(BagController::GetVitNum());
  ShowTimes();
}

void BoardPurse::ShowTimes() {
  const bool isFull = FullPurse::IsFull();
  view->CashMax->SetActive(isFull);
  view->CashInCome->Owner().SetActive(!isFull);
  view->CashInCome->SetText(Engine::Format(
      "+{0}/{1}", LanguageUtility::Number(The<FloorModel>().GetTotalRent()), LanguageUtility::Duration(30)));
  view->VitInCome->Owner().SetActive(BagController::GetVitNum() < BagController::GetVitLimit());
  view->VitInCome->SetText(
      DateTimeExtensions::FormatNumM(static_cast<int64_t>(std::ceil(BagController::GetVitCD()))));
}

void BoardPurse::OnItems(const BagItemNumChangeEvent& event) {
  if (!rolls) return;
  if (event.id == BagController::id_SOURCE_CASH) cash.RollTo(BagController::GetCashNum(), *rolls);
  if (event.id == BagController::id_SOURCE_DIAMOND) diamonds.RollTo(BagController::GetDiamondNum(), *rolls);
  if (event.id == BagController::id_SOURCE_VIT) stamina.Show(BagController::GetVitNum());
  ShowTimes();
}

}  // namespace Nuvor::Game
