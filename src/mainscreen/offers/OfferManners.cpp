#include "mainscreen/offers/OfferManners.h"

#include "core/events/GuideEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/ShopEvents.h"
#include "core/events/WalletEvents.h"
#include "engine/base/MainThread.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/loop/TimerMgr.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {

using Framework::DateTimeExtensions, Framework::EventEmitter;

// Rewards, letters and lessons, purchases, moves.
void OfferManners::Register() {
  EventEmitter::RegisterForAll<RewardShowEvent, DisplayFlyIconEvent, GuideGroupFinishEvent,
                               ShopPurchaseResultEvent, BuyPropertyEvent, MoveBuildingEvent>(
      Framework::OnEvent::Make<&OfferManners::OnJoy>(this));
  EventEmitter::Register<&OfferManners::OnNight>(this);
  EventEmitter::Register<&OfferManners::OnDay>(this);
  EventEmitter::Register<&OfferManners::OnScreen>(this);
  Framework::GlobalAdaptor::loopAdaptor().onApplicationPause.Add(
      Engine::Delegate<void(bool)>::Make<&OfferManners::OnPause>(this));
}

void OfferManners::LetIn(const Engine::Delegate<void()>& open) {
  hasCome = isBeingMade = true;
  open();
  HoldTaps();
}

// It lets taps through as soon as it is made.
void OfferManners::OnScreen(Framework::SomeViewStatusChange& event) {
  if (event.status != Framework::SomeViewStatusChange::Status::Created || !std::exchange(isBeingMade, false))
    return;
  Engine::MainThread::Post(&OfferManners::HoldTaps);
}

void OfferManners::HoldTaps() {
  constexpr double moment = 1;  // seconds
  Framework::UIManager::LockInput(false);
  Framework::TimerMgr::StartTimeTick(moment,
                                     [](Framework::TickInfoBase&) { Framework::UIManager::UnlockInput(); });
}

// After a while away another visit begins.
void OfferManners::OnPause(bool isPaused) {
  constexpr int64_t away = 300;
  const int64_t now = DateTimeExtensions::NowSeconds();
  if (isPaused) {
    pausedAt = now;
  } else if (now - pausedAt >= away) {
    hasCome = false;
  }
}

}  // namespace Nuvor::Game
