/*
 * Holds back an offer that nobody asked for until the player has been calm for a while. Suggest
 * stores what would open it, Watch counts calm calls and hands it to LetIn, and LetIn asks IsCalm
 * and the manners before passing it on. One offer waits at a time.
 */
#include "mainscreen/offers/Offer.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/save/LifeCycleData.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideStage.h"
#include "mainscreen/WaitingMarks.h"
#include "mainscreen/offers/OfferManners.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {
namespace {

constexpr int32_t settledIn = 600;  // seconds of play

// Where the player is busy, or buying already.
constexpr SystemEntry busy[] = {SystemEntry::RoomInfo, SystemEntry::Shop, SystemEntry::GiftCenter,
                                SystemEntry::MonthCard, SystemEntry::Fund};
constexpr eVIEW_ID others[] = {eVIEW_ID::GROUPPACKAGE_VIEW, eVIEW_ID::PIGGY_VIEW, eVIEW_ID::REWARDSHOW_VIEW,
                               eVIEW_ID::OFFLINE_VIEW};

bool IsShown(eVIEW_ID id) {
  const Engine::Ref<Framework::View> view = Framework::UIManager::GetView(id);
  return view && view->IsShowed();
}

}  // namespace

bool Offer::IsCalm() {
  if (!NativeMgr::Current().showIap || The<LifeCycleData>().OnlineTime < settledIn) return false;
  return GuideStage::IsFree() && !IsAnyOpen() && !WaitingMarks::IsAnyLeft() &&
         std::ranges::none_of(busy, ControllerManager::SystemIsOpened) &&
         std::ranges::none_of(others, IsShown);
}

bool Offer::LetIn(const Engine::Delegate<void()>& open) {
  const Engine::Ref<OfferManners> manners = OfferManners::present;
  if (!IsCalm() || !manners || !manners->MayCome()) return false;
  manners->LetIn(open);
  return true;
}

bool Offer::IsAnyOpen() {
  return std::ranges::any_of(all, [](const Engine::Ref<Offer>& offer) { return offer && offer->IsOpen(); });
}

// A later suggestion replaces the one that waits and starts the count from 0.
void Offer::Suggest(Engine::Delegate<void()> open) {
  next = std::move(open);
  calmSeconds = 0;
}

void Offer::Watch(bool isAtHome) {
  constexpr int32_t calm = 4;
  if (IsAnyOpen()) next = {};
  if (!next) return;
  calmSeconds = isAtHome && IsCalm() ? calmSeconds + 1 : 0;
  // The calm calls must follow one another: after three of them, a busy one sets the count back to
  // 0. If LetIn refuses at 4, the offer stays and is tried again at the next calm call.
  if (calmSeconds >= calm && LetIn(next)) next = {};
}

}  // namespace Nuvor::Game
