#include "rooms/LevelUpScreen.h"

#include "core/AudioT.h"
#include "core/GamePlayer.h"
#include "core/KnownIds.h"
#include "core/events/CompanyEvents.h"
#include "core/events/WalletEvents.h"
#include "core/wallet/BagController.h"
#include "engine/app/Input.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/ClipPlayer.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility;

namespace {

const SoundId starSound{4};

}  // namespace

void LevelUpScreen::Register() { EventEmitter::Register<&LevelUpScreen::OnLevel>(this); }

void LevelUpScreen::OnLevel(CompanyUpEvent& event) {
  screen.Open([id = event.id](UICompanyUpView& view) { Fill(view, id); });
}

// The star was granted with the level; it flies now that its counter can be seen again.
void LevelUpScreen::Init(UICompanyUpView& view) {
  Framework::UIHelper::OnClose(view.BtnClose, [this] {
    EventEmitter::Emit(DisplayFlyIconEvent{
        .sourceId = BagController::id_SOURCE_STAR, .startPos = Engine::Input::Position(), .endPos = {0, 0}});
    AudioT::PlayGeneralAudio(starSound);
    Close();
  });
}

void LevelUpScreen::Fill(UICompanyUpView& view, uint32_t companyId) {
  const EnterpriseData& company = The<CompanyModel>().GetCompanyData(companyId);
  view.ShowCompany(view, company);
  view.LblStarNum->SetText("1");
  const int32_t before = company.BaseRent(company.Lvl - 1), now = company.BaseRent(company.Lvl);
  const bool paysMore = now != before;
  view.RentLine->SetActive(paysMore);
  view.RentLine->Parent()->GetBox()->SetSize({600, paysMore ? 780 : 688});
  view.LblRentBefore->SetText("+" + LanguageUtility::Number(before));
  view.LblRentNow->SetText("+" + LanguageUtility::Number(now));
  for (int star = 0; star < view.Lvls->ChildCount(); ++star) {
    view.Lvls->Child(star)->Get<Engine::ClipPlayer>()->Play(star == company.Lvl - 1 ? "gain" : "rest");
  }
}

}  // namespace Nuvor::Game
