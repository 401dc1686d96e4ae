#include "rooms/RenewalScreen.h"

#include "core/GamePlayer.h"
#include "core/KnownIds.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "rooms/CompanyContract.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {

using Engine::Format;
using Framework::LanguageUtility, Framework::UIHelper;

namespace {

const TextId rentText{452}, topRentText{453};
constexpr float widestName = 300;

}  // namespace

void RenewalScreen::Init(UIReContractView& view) {
  UIHelper::OnClose(view.BtnClose, [] { RoomVisit::Leave(); });
  price.Init(view.BtnCost, view.LblCost, [this] {
    const RoomData* const room = visit.Room();
    if (room && CompanyContract::Renew(*room)) RoomVisit::Leave();
  });
  UIHelper::OnButton(view.BtnReInvite, [this] {
    const RoomData* const room = visit.Room();
    if (!room || !CompanyContract::End(*room)) return;
    Close();
    inviteOthers();
  });
}

void RenewalScreen::Open() {
  screen.Open([this](UIReContractView& view) { Fill(view); });
}

void RenewalScreen::Fill(UIReContractView& view) {
  const RoomData* const room = visit.Room();
  if (!room || room->CompanyId == 0) return RoomVisit::Leave();
  CompanyModel& companies = The<CompanyModel>();
  const EnterpriseData& company = companies.GetCompanyData(room->CompanyId);
  view.ShowCompany(view, company);
  view.FitName(widestName);

  const bool isTop = company.IsMaxLvl();
  const float progress = isTop ? 1 : companies.GetCompanyExpProgress(company);
  view.Slider->SetValue(progress);
  view.LblPro->SetText(Format("{0:0.00}%", progress * 100));
  view.ObjMaxTip->SetActive(isTop);
  view.LblDes->SetText(LanguageUtility::ToWords(isTop ? topRentText : rentText, company.BaseRent(company.Lvl),
                                                company.BaseRent(company.Lvl + 1)));

  price.Show({BagController::id_SOURCE_CASH, CompanyContract::CostOf(company.Id)});
}

}  // namespace Nuvor::Game
