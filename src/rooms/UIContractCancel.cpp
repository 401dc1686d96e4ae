#include "rooms/UIContractCancel.h"

#include "core/GamePlayer.h"
#include "engine/base/TextFormat.h"
#include "foundation/DateTimeExtensions.h"
#include "presentation/LanguageUtility.h"
#include "presentation/UIHelper.h"
#include "rooms/CompanyContract.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {

using Framework::LanguageUtility;

void UIContractCancel::Show(const RoomData& room) const {
  Root->SetActive(true);
  const EnterpriseData& company = The<CompanyModel>().GetCompanyData(room.CompanyId);
  const int64_t left = company.ContractTime - Framework::DateTimeExtensions::NowSeconds();
  LblTime->SetText(LanguageUtility::Duration(left));

  const uint32_t cost = CompanyContract::CancelCost(room);
  BtnFree->Owner().SetActive(cost == 0);
  BtnCost->Owner().SetActive(cost > 0);
  LblCost->SetText(LanguageUtility::Number(cost));
  Framework::UIHelper::SetUsable(BtnCost, CompanyContract::MayCancel(room) == CompanyContract::Answer::Yes);
}

}  // namespace Nuvor::Game
