/*
 * Runs a visit to a house, either as an offer with a seller or as the player's own home with its
 * garage. OnStartup decides which by the saved building state. In an offer, the seller's bubble
 * opens the contract, signing it leads to Celebrate, and that in turn to Congratulate, which opens
 * the garage without a new visit. OnExited closes whatever of this is still open.
 */
#include "town/HouseController.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/save/BaseData.h"
#include "core/tables/Table.h"
#include "engine/base/TextFormat.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/bubbles/BubbleManager.h"
#include "story/DialogController.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"
#include "town/PropertyCGEvent.h"

namespace Nuvor::Game {

using Engine::Object, Engine::Ref;
using Framework::BubbleManager, Framework::EventEmitter;

void HouseController::RegisterClasses() {
  PropertyCGEvent::RegisterClasses();
  Engine::TemplateUses::Add<CarEntity>("Scene/Town/CarCard");
}

const Tables::tHouse* HouseController::HouseConfig(uint32_t targetId) {
  // The house table has ids of its own, so this searches the column that holds the tProperty id.
  const auto houses = Table<Tables::tHouse>::TableValues();
  const auto house = std::ranges::find(houses, targetId, &Tables::tHouse::buildingId);
  return house == houses.end() ? nullptr : &*house;
}

void HouseController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&HouseController::OnSignal>(this);
  EventEmitter::Register<&HouseController::OnFloor>(this);
}

void HouseController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  // Must be the id of a house that is in both the house table and the saved buildings, as what
  // follows relies on both.
  const auto id = static_cast<uint32_t>(startupParam);
  house = HouseConfig(id);
  // Read once for the whole visit; buying the house doesn't change it.
  isForSale = The<CityMapModel>().GetBuildingData(id)->buildingState == 0;
  // Files count bosses from 1 and BossId from 0: boss 0 plays HouseBuyTimeline1.
  visit.Begin(id, Engine::Format("HouseBuyTimeline{0}", The<BaseData>().BossId + 1),
              [this] { ShowSeller(); });
  if (isForSale) {
    // The garage stays empty until Congratulate shows it; a place without such an object is fine.
    if (const Ref<Object> cars = visit.Place().Find("Cars")) cars->SetActive(false);
    visit.Welcome("talk_enter_house");
  } else {
    garage.Open(id, visit.Place());
    DialogController::DisplayOnce(Engine::Format("talk_home_{0}", id));
  }
  EventEmitter::Emit(EnterHouseEvent{.buildingId = house->id});
}

void HouseController::OnExited() {
  Controller::OnExited();
  // Also ends a stamp that is still waiting, which would otherwise start the celebration after the
  // visit.
  contract.Close();
  garage.Close();
  // The field is emptied before the bubble is given back, so no stale reference to it remains
  // here.
  BubbleManager::Free(std::exchange(bubble, {}));
  visit.End();
}

void HouseController::ShowSeller() {
  const Ref<Object> seller = visit.Person("SalesPersons");
  visit.LookAt(seller);
  // Hides the seller in a house that is already the player's.
  seller->SetActive(isForSale);
  if (!isForSale) return;
  bubble = BubbleManager::Alloc(seller->Find("Figure"));
  if (!bubble) return;
  bubble->SetClickEvent([this] { contract.Open(*house); });
  bubble->ShowNpcBubble("key");
}

// Only the rooms of one floor are open; all others show their front.
void HouseController::OnFloor(SwitchFloorEvent& event) {
  // The handler is registered for good, so floor changes reach it outside a visit too.
  if (!IsOpen) return;
  const auto show = [this](int32_t floor, bool isOpen) {
    if (const Ref<Object> rooms = visit.Place().Find(Engine::Format("{0}F", floor))) rooms->SetActive(isOpen);
  };
  // Hiding comes first: if both floors are the same, it ends up shown.
  show(event.lastFloor, false);
  show(event.currFloor, true);
  // The seller's bubble shows on floor 1 and is hidden on the others.
  if (bubble) bubble->npcBubble->SetActive(event.currFloor == 1);
}

// --- The purchase

void HouseController::Celebrate() {
  // Takes away the way to the contract, now that the house is sold.
  BubbleManager::Free(std::exchange(bubble, {}));
  visit.HideScreens();
  visit.Celebrate([this] { Congratulate(); });
  PropertyVisit::Cheer();
}

void HouseController::Congratulate() {
  // Undoes the hiding in OnStartup, before the garage puts its cars on show.
  if (const Ref<Object> cars = visit.Place().Find("Cars")) cars->SetActive(true);
  garage.Open(house->id, visit.Place());
  EventEmitter::Emit(NetWorthEvent{.buildingId = visit.Building().id, .num = visit.Building().wealth_buff});
}

template void Features::AddClasses<HouseController>();
template std::shared_ptr<Controller> Features::NewController<HouseController>();

}  // namespace Nuvor::Game
