#include "rooms/RenewalScreen.h"

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/RoomSigns.h"
#include "core/ControllerManager.h"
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
    if (room && CompanyContract::Renew(*room)) GoOn();
  });
  UIHelper::OnButton(view.BtnReInvite, [this] {
    const RoomData* const room = visit.Room();
    if (!room || !CompanyContract::End(*room)) return;
    Close();
    inviteOthers();
  });
}

// Most contracts end in the same morning.
void RenewalScreen::GoOn() {
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    if (!RoomSigns::Of(*room).isContractOver ||
        CompanyContract::MayRenew(*room) != CompanyContract::Answer::Yes)
      continue;
    ControllerManager::ExitSystem(SystemEntry::RoomInfo);
    return RoomController::JumpTo(room->RoomName);
  }
  RoomVisit::Leave();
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
  view.LblPro->SetText(LanguageUtility::Percent(progress));
  view.ObjMaxTip->SetActive(isTop);
  const int32_t rent = company.BaseRent(company.Lvl), better = company.NextRentLevel();
  view.LblDes->SetText(better == 0
                           ? LanguageUtility::ToWords(topRentText, rent)
                           : LanguageUtility::ToWords(rentText, rent, company.BaseRent(better), better));

  price.Show({BagController::id_SOURCE_CASH, CompanyContract::CostOf(company.Id)});
}

}  // namespace Nuvor::Game
