/*
 * Keeps the state that MayCome judges by: the time since the last joy, whether an offer has come
 * in this visit, and whether the night was skipped. Events set or clear it, Count moves it on, and
 * NoteOffer marks the visit as used. IsCalm stands apart from these and asks only how the game is
 * at that moment.
 */
#include "mainscreen/offers/OfferManners.h"

#include <algorithm>

#include "building/offline/OfflineIncome.h"
#include "core/GamePlayer.h"
#include "core/events/GuideEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/ShopEvents.h"
#include "core/events/WalletEvents.h"
#include "core/save/LifeCycleData.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideStage.h"
#include "mainscreen/WaitingMarks.h"
#include "presentation/ui/InputLock.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {

using Framework::DateTimeExtensions, Framework::EventEmitter, Framework::UIManager;

namespace {

constexpr int32_t settledIn = 600;  // seconds of play

// Where the player is busy, or buying already.
constexpr SystemEntry busy[] = {SystemEntry::RoomInfo, SystemEntry::Shop, SystemEntry::GiftCenter,
                                SystemEntry::MonthCard, SystemEntry::Fund};
constexpr eVIEW_ID others[] = {eVIEW_ID::PIGGY_VIEW, eVIEW_ID::REWARDSHOW_VIEW, eVIEW_ID::OFFLINE_VIEW};

bool IsShown(eVIEW_ID id) {
  const Engine::Ref<Framework::View> view = UIManager::GetView(id);
  return view && view->IsShowed();
}

}  // namespace

// Rewards, letters and lessons, purchases, moves.
void OfferManners::Register() {
  // The first Count measures its gap from here.
  lastSeen = DateTimeExtensions::NowSeconds();
  EventEmitter::RegisterForAll<RewardShowEvent, DisplayFlyIconEvent, GuideGroupFinishEvent,
                               ShopPurchaseResultEvent, BuyPropertyEvent, MoveBuildingEvent>(
      Framework::OnEvent::Make<&OfferManners::OnJoy>(this));
  EventEmitter::Register<&OfferManners::OnNight>(this);
  EventEmitter::RegisterForAll<SkipDayEvent, DayComingEvent>(
      Framework::OnEvent::Make<&OfferManners::OnDay>(this));
}

// After a while away another visit begins, whether the game was paused or the computer slept.
void OfferManners::Count() {
  const int64_t now = DateTimeExtensions::NowSeconds();
  // The gap between two calls is taken as the absence, so Count has to be called steadily: a pause
  // in the calls is time away. The exchange stores the new time and hands back the old one.
  if (now - std::exchange(lastSeen, now) >= OfflineIncome::shortestAbsence) hasCome = false;
  ++sinceJoy;
}

bool OfferManners::IsCalm(Occasion occasion) {
  if (!NativeMgr::Current().showIap || The<LifeCycleData>().OnlineTime < settledIn) return false;
  if (!GuideStage::MayAsk() || std::ranges::any_of(others, IsShown)) return false;
  // The shop is itself in the busy list, so an offer for its opening could not come while that
  // list was asked; the waiting marks are passed over with it.
  return occasion == Occasion::ShopOpened ||
         (!WaitingMarks::IsAnyLeft() && std::ranges::none_of(busy, ControllerManager::SystemIsOpened));
}

void OfferManners::NoteOffer() {
  constexpr double moment = 1;  // seconds
  hasCome = true;
  // The callback holds the lock and ends it when the second is over.
  Framework::TimerMgr::StartTimeTick(
      moment, [lock = Framework::InputLock(false)](Framework::TickInfoBase&) { lock.End(); });
}

}  // namespace Nuvor::Game
