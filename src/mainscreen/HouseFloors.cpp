/*
 * Steps the player through the floors of the visited house and announces each step as a
 * SwitchFloorEvent. Both buttons and the entry itself go through Go, which stores the floor,
 * brings the screen up to date and emits last.
 */
#include "mainscreen/HouseFloors.h"

#include "core/events/CityEvents.h"
#include "core/tables/CityTables.h"
#include "core/tables/Table.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::UIHelper;

void HouseFloors::Register() {
  EventEmitter::Register<&HouseFloors::OnEnter>(this);
  EventEmitter::Register<&HouseFloors::OnExit>(this);
}

void HouseFloors::Init(UIHostView& newView) {
  view = newView;
  UIHelper::OnButton(view->btnFloorUp, [this] { Go(current + 1); });
  UIHelper::OnButton(view->btnFloorDown, [this] { Go(current - 1); });
}

// The house always learns where the player is, also when it has one floor only.
void HouseFloors::OnEnter(EnterHouseEvent& event) {
  const auto* const house = Table<Tables::tHouse>::FindItemByID(event.buildingId);
  floors = house ? house->floorNumber : 1;
  if (view) view->houseUI->SetActive(floors > 1);
  // Go reports the old value as lastFloor, so an entry goes out as a move from 2 to 1, even with
  // one floor.
  current = 2;
  Go(1);
}

void HouseFloors::OnExit(ExitHouseEvent&) {
  if (view) view->houseUI->SetActive(false);
}

// The number is not checked here: with 3 floors, up is usable on 1 and 2, down on 2 and 3.
void HouseFloors::Go(int32_t floor) {
  const int32_t before = std::exchange(current, floor);
  if (view) {
    UIHelper::SetUsable(view->btnFloorUp, current < floors);
    UIHelper::SetUsable(view->btnFloorDown, current > 1);
    view->floorNum->SetText(std::to_string(current));
  }
  EventEmitter::Emit(SwitchFloorEvent{.currFloor = current, .lastFloor = before});
}

}  // namespace Nuvor::Game
