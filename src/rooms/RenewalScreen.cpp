#include "rooms/RenewalScreen.h"

#include "core/ControllerManager.h"
#include "core/GamePlayer.h"
#include "core/KnownIds.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "presentation/LanguageUtility.h"
#include "presentation/UIHelper.h"
#include "rooms/CompanyContract.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {

using Engine::Format;
using Framework::LanguageUtility, Framework::UIHelper;

namespace {

const TextId rentText{452}, topRentText{453};
constexpr float widestName = 300;

void Exit() { ControllerManager::ExitSystem(SystemEntry::RoomInfo); }

}  // namespace

void RenewalScreen::Init(UIReContractView& view) {
  UIHelper::OnClose(view.BtnClose, [] { Exit(); });
  UIHelper::OnButton(view.BtnCost, [this] {
    const RoomData* const room = visit.Room();
    if (room && CompanyContract::Renew(*room)) Exit();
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

void RenewalScreen::Close() {
  if (!screen.IsOpen()) return;
  screen.Close();
}

void RenewalScreen::Fill(UIReContractView& view) {
  const RoomData* const room = visit.Room();
  if (!room || room->CompanyId == 0) return Exit();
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

  view.LblCost->SetText(LanguageUtility::Number(CompanyContract::CostOf(company.Id)));
  ShowPrice();
}

void RenewalScreen::ShowPrice() {
  const RoomData* const room = visit.Room();
  if (screen && room)
    UIHelper::SetUsable(screen->BtnCost, CompanyContract::MayRenew(*room) == CompanyContract::Answer::Yes);
}

}  // namespace Nuvor::Game
