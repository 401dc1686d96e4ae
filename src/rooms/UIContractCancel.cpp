/*
 * Runs the question whether a tenant shall leave, with a free and a paid way to say yes. Init
 * wires the buttons once; Show then opens the panel for a room and chooses the button by the cost,
 * and ShowTime keeps the remaining contract time up to date.
 */
#include "rooms/UIContractCancel.h"

#include "core/GamePlayer.h"
#include "core/wallet/BagController.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "rooms/CompanyContract.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {

using Framework::UIHelper;

void UIContractCancel::Init(const Engine::Delegate<void()>& letGo) {
  // Both ways back merely hide the panel. The lambda holds its own copy of Root, so it doesn't
  // depend on `this`.
  for (const auto& back : {close, stay}) {
    UIHelper::OnBack(back, [root = Root] { root->SetActive(false); });
  }
  UIHelper::OnButton(goFree, letGo);
  // The paid way goes through the price button, the free one calls `letGo` directly.
  price.Init(goPaid, cost, letGo);
}

void UIContractCancel::Show(const Framework::View& view, const RoomData& room) {
  Root->SetActive(true);
  ShowCompany(view, The<CompanyModel>().GetCompanyData(room.CompanyId));
  ShowTime(room);
  // A cost of 0 shows the free button, anything above it the paid one, so exactly one of them is
  // visible.
  const uint32_t diamonds = CompanyContract::CancelCost(room);
  goFree->Owner().SetActive(diamonds == 0);
  goPaid->Owner().SetActive(diamonds > 0);
  price.Show({BagController::id_SOURCE_DIAMOND, diamonds});
}

void UIContractCancel::ShowTime(const RoomData& room) const {
  const int64_t end = The<CompanyModel>().GetCompanyData(room.CompanyId).ContractTime;
  // Both are in seconds: an end at 1000 and a present of 940 leave 60. At 0 or below the whole
  // line is hidden, along with the text that is still written into it.
  const int64_t left = end - Framework::DateTimeExtensions::NowSeconds();
  time->SetActive(left > 0);
  timeLeft->SetText(Framework::LanguageUtility::Duration(left));
}

}  // namespace Nuvor::Game
