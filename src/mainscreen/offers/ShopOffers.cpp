/*
 * Two offers that open screens of the shop and have none of their own. CardGift asks ShopModel
 * whether a gift waits and opens the month card's system. BundleOffer hears that the shop's view
 * is shown, reports ShopOpened, and sends an event when its turn comes. Neither keeps any state:
 * whether one is open is looked up at each call.
 */
#include "mainscreen/offers/ShopOffers.h"

#include "core/GamePlayer.h"
#include "core/events/HostEvents.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "mainscreen/offers/OfferPlan.h"
#include "presentation/ui/UIManager.h"
#include "shop/ShopModel.h"
#include "shop/adverts/NativeExtension.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::SomeViewStatusChange;

bool CardGift::IsOpen() const { return ControllerManager::SystemIsOpened(SystemEntry::MonthCard); }
bool CardGift::MayCome(Occasion) const { return The<ShopModel>().IsMonthCardWaiting() && !IsOpen(); }
void CardGift::Come(Occasion) { ControllerManager::OpenSystem(SystemEntry::MonthCard); }

void BundleOffer::Register() { EventEmitter::Register<&BundleOffer::OnScreen>(this); }

bool BundleOffer::IsOpen() const {
  // There may be no such view, so it is checked before it is asked.
  const Engine::Ref<Framework::View> view = Framework::UIManager::GetView(eVIEW_ID::GROUPPACKAGE_VIEW);
  return view && view->IsShowed();
}

bool BundleOffer::MayCome(Occasion) const { return !The<ShopModel>().IsGroupAllDone(); }

void BundleOffer::Come(Occasion) {
  constexpr uint32_t page = 37;  // in the reports
  EventEmitter::Emit(OpenGroupPackEvent());
  NativeExtension::PageOpenDot(page);
}

void BundleOffer::OnScreen(SomeViewStatusChange& event) {
  if (event.ViewId == eVIEW_ID::SHOP_VIEW && event.status == SomeViewStatusChange::Status::Showed)
    OfferPlan::Report(Occasion::ShopOpened);
}

}  // namespace Nuvor::Game
