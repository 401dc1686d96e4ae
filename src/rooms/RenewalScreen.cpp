/*
 * Lets the player renew the contract of the room he visits or part with its tenant. Fill shows the
 * company, its progress, its rents and the price. After a renewal GoOn looks for the next room
 * whose contract is over, while LetGo ends the contract and calls inviteOthers. A task that
 * arrives while the screen is open is kept in `goal`, with the room it was meant for, and Leave
 * takes the player there once nothing else is to be renewed.
 */
#include "rooms/RenewalScreen.h"

#include <utility>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/RoomModel.h"
#include "building/RoomSigns.h"
#include "core/GamePlayer.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideData.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/TapPause.h"
#include "presentation/ui/UIHelper.h"
#include "rooms/CompanyContract.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {

using Engine::Format;
using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

namespace {

const TextId rentText{452}, topRentText{453}, freeText{11}, knowsAllText{8218}, contractTeachesText{8232};
constexpr float widestName = 300;

}  // namespace

void RenewalScreen::Init(UIReContractView& view) {
  UIHelper::OnClose(view.BtnClose, [this] { Leave(); });
  price.Init(view.BtnCost, view.LblCost, [this] {
    const RoomData* const room = visit.Room();
    // Goes on only when the renewal succeeded; otherwise the screen stays as it is.
    if (room && CompanyContract::Renew(*room)) GoOn();
  });
  view.Goodbye.Init([this] { LetGo(); });
  UIHelper::OnButton(view.BtnReInvite, [this] {
    if (const RoomData* const room = visit.Room()) screen->Goodbye.Show(*screen, *room);
  });
  Framework::TapPause::Of(view.BtnReInvite);  // nobody is asked because a room was tapped too often
}

void RenewalScreen::Register() { EventEmitter::Register<&RenewalScreen::OnTask>(this); }

void RenewalScreen::OnTask(ChangeFurIndexEvent& event) {
  // With the screen closed nothing stands in the way of the task, so there is nothing to remember.
  if (screen.IsOpen()) goal = Goal{visit.RoomName(), event};
}

void RenewalScreen::LetGo() {
  const RoomData* const room = visit.Room();
  if (!room || !CompanyContract::End(*room)) return;
  // A contract that could not be ended leaves the screen open; only after a real end do others get
  // invited.
  Close();
  inviteOthers();
}

// To the next tenant whose time is over, since most contracts end in the same morning; then to where the
// player was going. Who is still learning stays in the room, where the hand leads on.
void RenewalScreen::GoOn() {
  // Both are copied before any jump, because Open clears the goal and the visit may by then be to
  // another room.
  const std::optional<Goal> later = goal;
  const std::string renewed = visit.RoomName();
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    // Rooms whose renewal would be refused, for lack of money for instance, are passed over, so
    // the player is not led from one to the next in vain.
    if (!RoomSigns::Of(*room).isContractOver ||
        CompanyContract::MayRenew(*room) != CompanyContract::Answer::Yes)
      continue;
    ControllerManager::ExitSystem(SystemEntry::RoomInfo);
    RoomController::JumpTo(room->RoomName);
    // Put back after the jump, as opening the screen for the next room has cleared it. So the goal
    // lasts through a whole row of renewals.
    goal = later;
    return;
  }
  if (later || The<GuideData>().HasLearntFirst()) return Leave();
  ControllerManager::ExitSystem(SystemEntry::RoomInfo);
  RoomController::JumpTo(renewed);
}

// Whoever was on his way somewhere arrives, unless the contract of that very room is still open.
void RenewalScreen::Leave() {
  // Taken out at once, so that the same goal is not followed a second time.
  const std::optional<Goal> place = std::exchange(goal, {});
  const RoomData* const room = place ? The<RoomModel>().GetRoomData(place->roomName) : nullptr;
  if (!room || RoomSigns::Of(*room).isContractOver) return RoomVisit::Leave();
  ControllerManager::ExitSystem(SystemEntry::RoomInfo);
  RoomController::JumpTo(place->roomName);
  // Sent after the jump, since the place is one within the room that was just entered.
  EventEmitter::Emit(ChangeFurIndexEvent(place->place));
}

void RenewalScreen::Open() {
  goal.reset();
  screen.Open([this](UIReContractView& view) { Fill(view); });
}

void RenewalScreen::Fill(UIReContractView& view) {
  const RoomData* const room = visit.Room();
  // Without a tenant there is no contract to show.
  if (!room || room->CompanyId == 0) return RoomVisit::Leave();
  CompanyModel& companies = The<CompanyModel>();
  const EnterpriseData& company = companies.GetCompanyData(room->CompanyId);
  view.ShowCompany(view, company);
  view.FitName(widestName);
  view.Goodbye.Root->SetActive(false);

  const bool isTop = company.IsMaxLvl();
  const float progress = isTop ? 1 : companies.GetCompanyExpProgress(company);
  view.Slider->SetValue(progress);
  view.LblPro->SetText(LanguageUtility::Percent(progress));
  const auto rentAt = [room](int32_t level) {
    return LanguageUtility::Number(The<FloorModel>().RentOf(*room, level));
  };
  // 0 means that no later level pays more. Otherwise the text names the present rent, the better
  // one and the level that brings it.
  const int32_t better = company.NextRentLevel();
  view.LblDes->SetText(better == 0
                           ? LanguageUtility::ToWords(topRentText, rentAt(company.Lvl))
                           : LanguageUtility::ToWords(rentText, rentAt(company.Lvl), rentAt(better), better));

  ShowPrice(view, *room);
  view.Hand->SetActive(!The<GuideData>().HasLearntFirst());
}

// And what it brings.
void RenewalScreen::ShowPrice(const UIReContractView& view, const RoomData& room) {
  const uint32_t cost = CompanyContract::RenewalCost(room);
  view.LblLearn->SetText(LanguageUtility::ToWords(cost > 0 ? contractTeachesText : knowsAllText));
  view.ImgCost->sprite = Engine::Sprite(cost > 0 ? "Icon/dollar-banknote" : "Icon/handshake");
  if (cost > 0) return price.Show({BagController::id_SOURCE_CASH, cost});
  // An empty price comes first and the word for free after it, because the button was given this
  // same label in Init and could write over it.
  price.Show({});
  view.LblCost->SetText(LanguageUtility::ToWords(freeText));
}

}  // namespace Nuvor::Game
