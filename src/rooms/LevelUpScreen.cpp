/*
 * Shows the celebration of a company that has reached a new level. OnLevel opens the screen with
 * the company's id, and Fill starts the cheering and sets out the people, the rent before and
 * after, and the row of levels. The close button, wired in Init, sends the star flying, stops the
 * sounds and lets the camera go back unless a room is open. ShowPeople and ShowRent work only on
 * the view they are given, so each call has to set everything that an earlier one may have
 * changed.
 */
#include "rooms/LevelUpScreen.h"

#include <cmath>

#include "building/FloorModel.h"
#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "core/events/CompanyEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/WalletEvents.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/app/Input.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideStage.h"
#include "presentation/audio/AudioT.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility;

namespace {

const SoundId starSound{4}, cheerSound{49};
constexpr double length = 4;  // seconds: the star falls, the rent rises, and they celebrate

}  // namespace

void LevelUpScreen::Register() { EventEmitter::Register<&LevelUpScreen::OnLevel>(this); }

void LevelUpScreen::OnLevel(CompanyUpEvent& event) {
  // The id is copied because the event is only lent to this handler, while the screen may fill its
  // view later.
  screen.Open([this, id = event.id](UICompanyUpView& view) { Fill(view, id); });
}

// The star was granted with the level; it flies now that its counter can be seen again.
void LevelUpScreen::Init(UICompanyUpView& view) {
  Framework::UIHelper::OnClose(view.BtnClose, [this] {
    EventEmitter::Emit(DisplayFlyIconEvent{
        .sourceId = BagController::id_SOURCE_STAR, .startPos = Engine::Input::Position(), .endPos = {0, 0}});
    sounds.Stop();
    AudioT::PlayGeneralAudio(starSound);
    Close();
    // A lesson may have led the view here.
    if (!ControllerManager::SystemIsOpened(SystemEntry::RoomInfo))
      EventEmitter::Emit(MoveCameraResumeEvent());
  });
}

void LevelUpScreen::Fill(UICompanyUpView& view, uint32_t companyId) {
  const EnterpriseData& company = The<CompanyModel>().GetCompanyData(companyId);
  if (!company.Config()) return;
  sounds.Play(cheerSound);
  GuideStage::Cheer(length);
  view.ShowCompany(view, company);
  view.Thing->sprite = Engine::Sprite("Joy/" + company.Config()->company_logo);
  view.LblStarNum->SetText("+1");
  ShowPeople(view, company);
  const std::string roomName = The<CompanyModel>().GetRoomNameByCompanyId(companyId);
  if (const RoomData* const room = The<RoomModel>().GetRoomData(roomName)) {
    const FloorModel& house = The<FloorModel>();
    // The level has already risen when the event comes, so the old rent is that of the level
    // below.
    ShowRent(view, house.RentOf(*room, company.Lvl - 1), house.RentOf(*room, company.Lvl));
  }
  for (int star = 0; star < view.Lvls->ChildCount(); ++star) {
    // Levels count from 1 and children from 0: at level 3, child 2 plays \"gain\" and the others
    // \"rest\".
    view.Lvls->Child(star)->Get<Engine::ClipPlayer>()->Play(star == company.Lvl - 1 ? "gain" : "rest");
  }
}

// Side by side, with room for their odd thing in the middle. Nobody moves quite like the next one.
void LevelUpScreen::ShowPeople(const UICompanyUpView& view, const EnterpriseData& company) {
  // Both arrays are indexed by `present`, so view.People may hold no more than these four. The
  // first two stand nearest the middle, which keeps a small group together.
  constexpr float places[] = {-94, 94, -190, 190}, tempo[] = {1, 1.12f, 0.93f, 1.05f};
  size_t present = 0;
  for (const auto& employee : company.ListComployee) {
    const auto* const look = Table<Tables::tEmployeePrefab>::FindItemByID(employee->PrefabId);
    // Someone without a look takes no place, so `present` counts the figures shown and not the
    // employees passed.
    if (!look || present == view.People.size()) continue;
    Engine::Figure& person = *view.People[present];
    person.SetSkin(
        Engine::Assets::Load<Engine::Skin>(Engine::Format("Model/figure/{0}.skin", look->character_prefab)));
    person.Owner().SetPosition({places[present], 0, 0});
    person.flip = places[present] < 0;
    person.SetSpeed(tempo[present]);
    person.Play("lift");
    ++present;
  }
  // Figures left over from a larger company are switched off.
  for (size_t i = 0; i < view.People.size(); ++i) view.People[i]->Owner().SetActive(i < present);
}

// At the first level they still pay the same.
void LevelUpScreen::ShowRent(const UICompanyUpView& view, int32_t before, int32_t now) {
  // This `length` hides the one of the whole celebration. The count begins at 0.9 seconds and ends
  // at 1.4, well within those 4.
  constexpr float beginning = 0.9f, length = 0.5f;  // seconds
  const bool paysMore = now != before;
  view.RentLine->SetActive(paysMore);
  constexpr float besideRent = 144;
  // Without the rent line beside it, the reward moves to the middle.
  view.RewardLine->GetBox()->SetPosition(
      {paysMore ? besideRent : 0, view.RewardLine->GetBox()->Position().y});
  view.LblRentBefore->SetText(LanguageUtility::Number(before));
  const auto show = [label = view.LblRentNow](float rent) {
    label->SetText(LanguageUtility::Number(std::lround(rent)));
  };
  // A count still running from an earlier celebration would write into the same label.
  Engine::Tweens::StopAll(view.LblRentNow);
  Engine::TweenFrom<float>(view.LblRentNow, static_cast<float>(before), show, static_cast<float>(now), length)
      .After(beginning)
      .InRunTime();
}

}  // namespace Nuvor::Game
