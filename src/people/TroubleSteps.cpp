/*
 * Adds a driver step that disturbs the running game by chance until a given hour. MakeTrouble
 * picks one of the functions below, runs it and lets some time pass before the next. One
 * generator, handed on by reference, decides about the kind of trouble, its details and the
 * pauses, so an extra draw anywhere shifts all that follows for a seed.
 */
#include <algorithm>
#include <functional>
#include <vector>

#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "building/RoomController.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/ClockEvents.h"
#include "core/events/FloorEvents.h"
#include "core/tables/BuildingTables.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "engine/app/Driver.h"
#include "engine/base/Random.h"
#include "foundation/events/EventEmitter.h"
#include "people/PersonManager.h"
#include "people/figures/EntityEmployee.h"
#include "people/street/CarController.h"
#include "rooms/CompanyModel.h"
#include "rooms/RoomUpgrade.h"
#include "town/PropertyData.h"

namespace Nuvor::Game {
namespace {

using Engine::Random;
using Framework::EventEmitter;

RoomData* AnyRoom(Random& chance, const std::function<bool(const RoomData&)>& fits) {
  std::vector<RoomData*> rooms = The<FloorModel>().Rooms();
  // Works on a copy of the list, so dropping rooms here leaves the model alone. Unbuilt rooms are
  // dropped before fits is asked, and callers get null when no room remains.
  std::erase_if(rooms,
                [&](const RoomData* room) { return room->RoomState != RoomState::Built || !fits(*room); });
  return rooms.empty() ? nullptr : chance.AnyOf(rooms);
}

// --- What can happen

void MoveTenant(Random& chance) {
  RoomData* const room = AnyRoom(chance, RoomController::IsOffice);
  if (!room) return;
  auto& companies = The<CompanyModel>();
  if (room->CompanyId != 0) companies.NotifyCompanyQuit(room->RoomName, room->CompanyId);
  const uint32_t next = chance.AnyOf(Table<Tables::tCompany>::TableValues()).id;
  // Three times out of four, on a draw of 1, 2 or 3, the new company moves in, unless it has a
  // room already. Otherwise nobody follows the old one.
  if (chance.Below(0, 4) > 0 && companies.GetRoomNameByCompanyId(next).empty())
    companies.NotifyCompanySettle(room->RoomName, next);
}

void BreakRoom(Random& chance) {
  // Drawn before a room is looked for, so the draw is spent even when no unbroken room is found.
  const uint32_t emergency = chance.AnyOf(Table<Tables::tEmergency>::TableValues()).id;
  if (RoomData* const room = AnyRoom(chance, [](const RoomData& room) { return room.BrokenId == 0; }))
    room->BrokenId = emergency;
}

void BuyFurniture(Random& chance) {
  RoomData* const room =
      AnyRoom(chance, [](const RoomData& candidate) { return !candidate.ListFurData.empty(); });
  if (!room) return;
  // A copy, which stays valid whatever Give does to the room's list.
  const Furniture piece = chance.AnyOf(room->ListFurData);
  RoomUpgrade::Give(*room, {true, piece.Category, piece.Category, piece.Index}, {0, 0}, true);
}

void Urge(Random& chance) {
  // One wish from 1 to 5 for everybody, then a chance of one in three for each employee. Others
  // fail the cast and use up no draw.
  const int32_t wish = chance.Below(1, 6);
  for (const auto& person : PersonManager::Persons()) {
    auto* const employee = dynamic_cast<EntityEmployee*>(person.get());
    if (employee && chance.Below(0, 3) == 0) employee->EmployeeData->trigger[wish] = 249.5f;
  }
}

void ChangeCar(Random& chance) {
  const uint32_t car = chance.AnyOf(Table<Tables::tCar>::TableValues()).id;
  PropertyData& belongings = The<PropertyData>();
  // A draw of 0 sells the boss's car, but without one it falls through to the other branch, where
  // it acts like 2: the new car is set and ChangeOtherCar is called.
  const int32_t deed = chance.Below(0, 3);
  if (deed == 0 && belongings.bossCar != 0) {
    CarController::SellCar(belongings.bossCar);
    belongings.bossCar = 0;
  } else {
    belongings.bossCar = car;
    deed == 1 ? CarController::NotifyNewCarComeToGate() : CarController::ChangeOtherCar();
  }
}

void MeetVisitor(Random& chance) {
  const uint32_t visitor = chance.AnyOf(Table<Tables::tAD>::TableValues()).id;
  if (chance.Below(0, 2) == 0) return EventEmitter::Emit(NPCAnimaEvent{.eventId = visitor});
  EventEmitter::Emit(NPCAwayEvent{.eventId = visitor});
}

void LookAround(Random& chance) { EventEmitter::Emit(ChangeFloorEvent{.isUp = chance.Below(0, 2) == 0}); }

// The same seed brings the same troubles.
void MakeTrouble(std::string_view arguments) {
  const std::vector troubles{MoveTenant, BreakRoom, BuyFurniture, Urge, ChangeCar, MeetVisitor, LookAround};
  Random chance(Engine::Driver::TakeNumber(arguments));
  const uint32_t end = Engine::Driver::TakeNumber(arguments);
  // Looks for equality before each trouble, so nothing happens when the clock shows the end hour
  // already.
  while (GameTimeManager::GetCurrGameTime().hour != end) {
    chance.AnyOf(troubles)(chance);
    Engine::Driver::Pass(chance.Real(0.1f, 25));
  }
}

}  // namespace

// All that can get into the way of people.
class TroubleSteps {
 public:
  static void Add() {
    Engine::Driver::Add({"trouble", "SEED HOUR",
                         "tenants change, rooms break, people have to go and more by chance, until this hour",
                         MakeTrouble});
  }
};

template void Features::AddStepsOf<TroubleSteps>();

}  // namespace Nuvor::Game
