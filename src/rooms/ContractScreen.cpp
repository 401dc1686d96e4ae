/*
 * Offers a room to a company and signs the contract, either for cash through the price button or
 * as a favour through the advert. Open stores what is to be signed and Fill writes its terms into
 * the view. A successful Sign leads to ShowStamp, which closes the screen after a pause and then
 * calls `done`. Callbacks that come late hold a token of `opening`, which Open and Close renew, so
 * they can tell whether their showing still lasts.
 */
#include "rooms/ContractScreen.h"

#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "core/events/HostEvents.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/TimerMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {

using Framework::LanguageUtility, Framework::UIHelper;
using Payment = CompanyContract::Payment;

namespace {

const TextId rentText{302}, topRentText{303}, hoursText{306}, sameRentText{8235};
constexpr double stampTime = 1.5;  // seconds
constexpr float widestName = 300;

}  // namespace

void ContractScreen::Init(UIContractView& view) {
  advert.Init(view.BtnAd, view.BtnShare);
  price.Init(view.BtnCost, view.LblCost, [this] { Sign(Payment::Cash); });
  UIHelper::OnClose(view.BtnClose, [this] { Close(); });
}

void ContractScreen::Open(const std::string& room, uint32_t company) {
  roomName = room;
  companyId = company;
  opening.Renew();
  advert.ReportShown();
  screen.Open([this](UIContractView& view) { Fill(view); });
}

void ContractScreen::Close() {
  opening.Renew();
  screen.Close();
}

const RoomData* ContractScreen::Room() const { return The<RoomModel>().GetRoomData(roomName); }

void ContractScreen::Fill(UIContractView& view) {
  const EnterpriseData& company = The<CompanyModel>().GetCompanyData(companyId);
  const RoomData* const room = Room();
  if (!room || !company.Config()) return Close();
  view.ShowCompany(view, company);
  view.FitName(widestName);

  const auto [first, highest] = CompanyContract::RentWith(*room, companyId);
  // A first rent of 120 and a highest of 200 show the growth mark and use rentText; 120 and 120
  // hide it and use sameRentText.
  const bool grows = highest > first;
  view.Promises[0]->SetText(
      LanguageUtility::ToWords(grows ? rentText : sameRentText, LanguageUtility::Number(first)));
  view.Growth->SetActive(grows);
  view.Learn->SetActive(company.IsLearning());
  view.Promises[1]->SetText(LanguageUtility::ToWords(topRentText, LanguageUtility::Number(highest)));
  view.Promises[2]->SetText(
      LanguageUtility::ToWords(hoursText, LanguageUtility::Duration(company.Config()->stayTime)));

  // Takes back what ShowStamp did to these parts, or a view shown again would come up stamped and
  // without its buttons.
  view.ObjDone->SetActive(false);
  view.BtnAd->Owner().SetActive(true);
  view.BtnCost->Owner().SetActive(true);
  view.BtnClose->Owner().SetActive(true);
  price.Show({BagController::id_SOURCE_CASH, CompanyContract::CostOf(companyId)});
}

void ContractScreen::Sign(Payment payment) {
  const RoomData* const room = Room();
  if (room && CompanyContract::Sign(*room, companyId, payment)) ShowStamp(payment);
}

// By the end of the advert another contract may lie here, or none.
AdvertButtons::Reward ContractScreen::PromiseContract() {
  // The copies keep the room and company the advert was watched for, since Open overwrites the
  // members. While the token lasts the members are still the same, and Sign can show the stamp;
  // later the contract is signed without one.
  return [this, roomName = roomName, companyId = companyId, token = opening.Token()] {
    if (token.Lasts()) return Sign(Payment::Favour);
    const RoomData* const room = The<RoomModel>().GetRoomData(roomName);
    if (room) CompanyContract::Sign(*room, companyId, Payment::Favour);
  };
}

// There is no way back until it was seen.
void ContractScreen::ShowStamp(Payment payment) {
  if (screen) {
    screen->ObjDone->SetActive(true);
    screen->BtnAd->Owner().SetActive(false);
    screen->BtnShare->Owner().SetActive(false);
    screen->BtnCost->Owner().SetActive(false);
    screen->BtnClose->Owner().SetActive(false);
  }
  signedUp();
  Framework::TimerMgr::StartTimeTick(stampTime, [this, payment, token = opening.Token()] {
    // After another Open or Close the timer must not close the screen or call `done`, but a favour
    // still emits its event.
    if (token.Lasts()) {
      Close();
      done(roomName);
    }
    if (payment == Payment::Favour) Framework::EventEmitter::Emit(OpenTrialCardEvent());
  });
}

}  // namespace Nuvor::Game
