/*
 * Runs the window in which a visitor makes an offer. OnStartup creates a Visit and opens the
 * screen; when the player agrees, Promise decides whether an advert comes first, the gift is
 * handed over at once or nothing is given. Take settles a visit a single time, Refuse turns it
 * down, and SendAway counts it and lets the visitor go. Callbacks share ownership of their Visit,
 * so they can finish after OnExited has cleared `visit`.
 */
#include "story/NPCEventController.h"

#include <utility>

#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "building/RoomSigns.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/ClockEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/HostEvents.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "core/wallet/FullPurse.h"
#include "core/wallet/KnownItems.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "people/visitors/NpcEventMgr.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "rooms/CompanyModel.h"
#include "shop/SalesBanner.h"
#include "shop/adverts/NativeExtension.h"
#include "story/NPCEventModel.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

namespace {

const TextId claimText{12}, freeText{17}, leaveText{23}, rentText{1502}, noThanksText{1503}, nightText{1513},
    letBeText{1514}, skipText{1515}, experienceText{15411}, holdMeetingText{15412}, wiserText{15414},
    canRiseText{15416}, oneCanRiseText{15417}, knowAllText{18426};

const VisitorId firstVisitor{1};
const ShopItemId quietPack{1011};

void SetText(const Engine::Ref<Engine::Label>& label, uint32_t text) {
  label->SetText(LanguageUtility::ToWords(text));
}

void ShowReward(UINPCEventView& view, const VisitorOffer& offer) {
  view.reward->SetActive(!offer.IsNight());
  view.desc->Owner().SetActive(offer.IsNight());
  view.rewardNum->SetText("+" + LanguageUtility::Number(offer.amount));
  const auto* const item = Table<Tables::tItem>::FindItemByID(offer.item);
  // An item without a row in the table gets the chart.
  view.rewardIcon->sprite = view.GetSprite(item ? item->icon : "chart-increasing");
  view.efficiency->SetText(offer.isCash ? LanguageUtility::ToWords(rentText, The<FloorModel>().GetTotalRent())
                           : offer.Teaches() ? LanguageUtility::ToWords(experienceText)
                                             : "");
  SetText(view.desc, nightText);
}

// The night visitor, for whoever changes his mind, and cash until there is room for it.
bool Stays(const VisitorOffer& offer) { return offer.IsNight() || (offer.isCash && FullPurse::IsFull()); }

void ShowButtons(UINPCEventView& view, const VisitorOffer& offer) {
  constexpr float roomForIcon = 20;
  // Hidden until AdvertButtons offers sharing after a failed advert.
  view.BtnShare->Owner().SetActive(false);
  const bool hasAdvert = !offer.isFree && !NativeExtension::IsFreeOfAdverts();
  view.advertIcon->Owner().SetActive(hasAdvert);
  // The text moves aside by 20 for the icon and back to 0 without it.
  view.sureText->Owner().GetBox()->SetPosition({hasAdvert ? roomForIcon : 0, 4});
  // The night is asked for first, because Stays holds for it too and would give it the wrong
  // words.
  SetText(view.quitText, offer.IsNight() ? letBeText : Stays(offer) ? leaveText : noThanksText);
  SetText(view.sureText, offer.IsNight()     ? skipText
                         : offer.IsMeeting() ? holdMeetingText
                         : offer.isFree      ? freeText
                                             : claimText);
}

// And who has enough for the next level now: the view goes to the first of them.
void TellWhatWasLearned(uint32_t experience) {
  const std::string learned = LanguageUtility::ToWords(wiserText, LanguageUtility::Number(experience));
  uint32_t first = 0;
  int count = 0;
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    // The count rises only for rooms with a level-up. If rooms 5 and 7 out of 3, 5 and 7 have one,
    // `count` ends at 2 and `first` is 5.
    if (RoomSigns::Of(*room).hasLevelUp && count++ == 0) first = room->RoomConfig->id;
  }
  if (count == 0) return Tips::ShowTips(learned);
  Tips::ShowTips(
      learned + "\n" +
      (count == 1 ? LanguageUtility::ToWords(oneCanRiseText) : LanguageUtility::ToWords(canRiseText, count)));
  EventEmitter::Emit(MainCameraFocusEvent{.targetId = first});
}

}  // namespace

void NPCEventController::OnRegisterPersistentEvent() {
  // OnNight can be called with no window open, hence its own check of `visit`.
  EventEmitter::Register<&NPCEventController::OnNight>(this);
}

void NPCEventController::OnStartup(int32_t eventId) {
  Controller::OnStartup(eventId);
  hasWatched = false;
  visit = std::make_shared<Visit>(Visit{VisitorOffer::Of(static_cast<uint32_t>(eventId))});
  // The check reads `visit`, so that must be set by now. If it returns true, Take has already
  // ended the visit and no window may open.
  if (!EndsForLackOfPupils()) screen.Open([this](UINPCEventView& view) { ShowPanel(view); });
}

// A lesson has led the view to the visitor.
void NPCEventController::OnExited() {
  Controller::OnExited();
  EventEmitter::Emit(MoveCameraResumeEvent());
  screen.Close();
  // Gives up just this controller's share: a reward or purse question still waiting keeps its
  // Visit alive.
  visit = nullptr;
  if (hasWatched) EventEmitter::Emit(OpenTrialCardEvent());
}

void NPCEventController::Init(UINPCEventView& view) {
  UIHelper::OnButton(view.banner, [] {
    if (!ControllerManager::SystemIsOpened(SystemEntry::GiftCenter))
      EventEmitter::Emit(JumpToGiftCenterEvent{.pack = quietPack});
  });
  UIHelper::OnButton(view.BtnQuit, [this] { Refuse(); });
  // Whoever only puts the window away finds his visitor still there.
  UIHelper::OnClose(view.BtnClose, [] { ControllerManager::ExitSystem(SystemEntry::NPCEvent); });
}

void NPCEventController::ShowPanel(UINPCEventView& view) {
  const VisitorOffer& offer = visit->offer;
  SetText(view.title, offer.title);
  view.avatar->sprite = view.GetSprite(offer.picture);
  view.ground->sprite = view.GetSprite(offer.IsNight() ? "visit-night" : "visit-day");
  ShowReward(view, offer);
  ShowButtons(view, offer);
  SalesBanner::Show(view.banner, SalesBanner::IsOpen(SystemEntry::GiftCenter) &&
                                     !BagController::IsEnough(KnownItems::adFreePass, 1));
  OfferForAdvert(view);
}

void NPCEventController::OfferForAdvert(UINPCEventView& view) {
  const VisitorOffer& offer = visit->offer;
  // Whatever has an item, goods as well as cash, goes through `cash`, unless it is the night.
  AdvertButtons& buttons = offer.IsNight() ? night : offer.item == 0 ? experience : cash;
  buttons.Init(view.BtnSure, view.BtnShare);
  // Of those who bring goods the reports name only the first.
  const bool isNamed = offer.item == 0 || offer.eventId == firstVisitor;
  // Reported in both cases, since ReportShown also clears isAsked and so makes the button work for
  // this visitor.
  isNamed ? buttons.ReportShown() : buttons.ReportShown("");
}

// Nobody watches an advert for cash that has no room, for a night that is over, for tenants who know
// everything, nor for the first gift.
AdvertButtons::Reward NPCEventController::Promise() {
  if (visit->offer.IsNight() && !GameTimeManager::CanSkipNight()) {
    // OnExited clears `visit`, so nothing below may run after this.
    ControllerManager::ExitSystem(SystemEntry::NPCEvent);
    return {};
  }
  if (EndsForLackOfPupils()) return {};
  // With a full purse the question takes the place of the advert. Its callback holds this very
  // Visit and settles it without granting the offer.
  if (visit->offer.isCash && FullPurse::AsksFirst([this, full = visit] { Take(full, false); })) return {};
  if (visit->offer.isFree) {
    The<NPCEventModel>().SetCashFirst();
    Take(visit, true);
    // The gift is already granted; an empty reward keeps AdvertButtons from playing an advert.
    return {};
  }
  // After a failed advert the player may tap again or share, which asks for the promise anew;
  // isCounted keeps the same visit from being counted twice.
  if (visit->offer.item != 0 && !std::exchange(visit->isCounted, true)) The<NPCEventModel>().SetCashTimes();
  return [this, promised = visit] {
    // Set before Take, because Take may close the window and OnExited reads the flag. A reward
    // that comes when its visit is no longer the open one leaves the flag alone.
    hasWatched |= promised == visit;
    Take(promised, true);
  };
}

// The tenants may have learned everything since he came, or while his window was open.
bool NPCEventController::EndsForLackOfPupils() {
  // At 0 seconds nobody has anything left to learn. After a true result callers must not use
  // `visit`, as Take closes the window.
  if (!visit->offer.Teaches() || The<CompanyModel>().SecondsToLearn() > 0) return false;
  Tips::ShowTips(knowAllText);
  Take(visit, false);
  return true;
}

void NPCEventController::Take(std::shared_ptr<Visit> taken, bool grants) {
  // Marked as taken before anything is granted, so a second call for the same Visit, from a late
  // reward or the purse question, does nothing.
  if (!taken || std::exchange(taken->isTaken, true)) return;
  if (grants) taken->offer.Grant();
  SendAway(taken->offer, true);
  // Compared by event and not by pointer: if the same visitor's window was opened again meanwhile,
  // it has a new Visit but must close as well.
  if (visit && visit->offer.eventId == taken->offer.eventId)
    ControllerManager::ExitSystem(SystemEntry::NPCEvent);
  // Comes last, since closing the window emits MoveCameraResumeEvent, which would otherwise follow
  // the move to the room.
  if (grants && taken->offer.Teaches()) TellWhatWasLearned(taken->offer.amount);
}

void NPCEventController::Refuse() {
  // A visitor who stays isn't counted, so his offer remains open.
  if (!Stays(visit->offer)) SendAway(visit->offer, false);
  ControllerManager::ExitSystem(SystemEntry::NPCEvent);
}

void NPCEventController::OnNight(BatChangeEvent& event) {
  // Closes without SendAway, so this visit isn't counted.
  if (!event.isCome && visit && visit->offer.IsNight()) ControllerManager::ExitSystem(SystemEntry::NPCEvent);
}

// Only now the visit counts: whom the end of the game left standing comes again today.
void NPCEventController::SendAway(const VisitorOffer& offer, bool isPleased) {
  The<NPCEventModel>().SetEventTimes(offer.eventId);
  if (offer.IsMeeting()) {
    EventEmitter::Emit(MeetingEvent{.isShowed = false});
    // Meetings restart their timer and return here, without an NPCAwayEvent.
    return NpcEventMgr::ReStartMeetingTimer();
  }
  // Animated only for a night offer that was taken; other visitors leave without it, pleased or
  // not.
  EventEmitter::Emit(NPCAwayEvent{.eventId = offer.eventId, .doAnima = isPleased && offer.IsNight()});
}

template std::shared_ptr<Controller> Features::NewController<NPCEventController>();

}  // namespace Nuvor::Game
