/*
 * Fills the desks of the building with people and passes on to them what happens in their rooms.
 * Events and other callers queue a desk with Seat; Update hands the queue to Call, which loads the
 * figure, and Come puts the person in place when the figure is there. Much can change between
 * those steps, so Come checks the desk again. The people who have come stand in the
 * ListEntityPreson of their RoomEntity, which the handlers for quitting, hours and mood go
 * through.
 */
#include "building/scene/DeskPeople.h"

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "core/OpenSelectModel.h"
#include "core/events/CompanyEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/WalletEvents.h"
#include "core/tables/ShopTables.h"
#include "core/tables/Table.h"
#include "engine/base/TextFormat.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "lessons/GuideModel.h"
#include "people/PersonManager.h"
#include "people/figures/EntityEmployee.h"
#include "people/figures/EntityProperty.h"
#include "people/figures/EntitySimple.h"
#include "people/street/CarController.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;
using Framework::EventEmitter;

constexpr const char* secretary = "nvjuese04";
const LookId propertyStaffLook{7};

RoomData* RoomOf(const std::string& name) { return The<RoomModel>().GetRoomData(name); }

// `hired.x` is the id of a row in tShopEmployee. Without a row the look is empty, and then nobody
// comes.
std::string LookOfManager(Engine::Vector2 hired) {
  const auto* const row = Table<Tables::tShopEmployee>::FindItemByID(static_cast<uint32_t>(hired.x));
  return row ? row->prefab : "";
}

EntityType StaffOfManagerRoom(uint32_t category) {
  if (category == FloorModel::_bossDeskId) return EntityType::Mananger;
  if (category == FloorModel::_secretaryDeskId) return EntityType::Secretary;
  if (category == FloorModel::_offlineManagerDeskId) return EntityType::OfflineManager;
  if (category == FloorModel::_onlineManagerDeskId) return EntityType::OnlineManager;
  return EntityType::Person;
}

// A manager walks in once, the first time that he is seen.
bool TakeNewManager(Engine::Vector2 hired, void (FloorData::*save)(int32_t, int32_t)) {
  // The pair holds the manager's id and whether he has been seen. (5, 0) answers true and is saved
  // as (5, 1), so the next call answers false; an id of 0 is nobody.
  if (hired.x == 0 || hired.y != 0) return false;
  (The<FloorData>().*save)(static_cast<int32_t>(hired.x), 1);
  return true;
}

template <class Visit>
void ForEachEmployee(const std::string& roomName, Visit&& visit) {
  const RoomEntity* const entity = RoomController::GetRoomEntity(roomName);
  if (!entity) return;
  // The list may also hold staff of other kinds; the cast passes over them.
  for (const Ref<Commuter>& person : entity->ListEntityPreson) {
    if (const auto employee = person.As<EntityEmployee>()) visit(*employee);
  }
}

}  // namespace

void DeskPeople::Register() {
  EventEmitter::Register<&DeskPeople::OnSettle>(this);
  EventEmitter::Register<&DeskPeople::OnQuit>(this);
  EventEmitter::Register<&DeskPeople::OnHours>(this);
  EventEmitter::Register<&DeskPeople::OnHired>(this);
  EventEmitter::Register<&DeskPeople::OnManagerHired>(this);
  EventEmitter::Register<&DeskPeople::OnFurniture>(this);
  EventEmitter::Register<&DeskPeople::OnMoodBuilding>(this);
}

// --- Who

std::string DeskPeople::FigureOf(const RoomData& room, const Desk& desk) {
  // Come asks this a second time and compares, so the answer must depend on nothing but who holds
  // the desk at the moment.
  if (RoomController::IsManagerRoom(room)) {
    switch (StaffOfManagerRoom(desk.category)) {
      case EntityType::Mananger:
        return The<OpenSelectModel>().GetBossPrefabName();
      case EntityType::Secretary:
        return secretary;
      case EntityType::OfflineManager:
        return LookOfManager(The<FloorData>().HireOfflineManager);
      case EntityType::OnlineManager:
        return LookOfManager(The<FloorData>().HireOnlineManager);
      default:
        return "";
    }
  }
  if (RoomController::IsPropertyRoom(room)) {
    const auto* const look = Table<Tables::tEmployeePrefab>::FindItemByID(propertyStaffLook);
    // The staff share one look, so it is the person's data that tells whether somebody works at
    // this desk.
    const bool isHired = RoomController::GetPersonDataByFurIndex(room, desk.category, desk.index) != nullptr;
    return look && isHired ? look->character_prefab : "";
  }
  // A CompanyId of 0 is an office without a tenant.
  if (!RoomController::IsOffice(room) || room.CompanyId == 0) return "";
  return The<CompanyModel>().GetComployeeSkin(room.CompanyId, desk.category, desk.index);
}

// Asking changes the answer for property staff and for the two hired managers: they are marked as
// seen. So Call asks once for each arrival and hands the result on to Come. For an office the
// question changes nothing here.
bool DeskPeople::IsNew(const RoomData& room, const Desk& desk) {
  if (RoomController::IsOffice(room)) {
    return !The<CompanyModel>().IsOldEmployee(room.CompanyId, desk.category, desk.index);
  }
  if (RoomController::IsPropertyRoom(room)) {
    const auto staff = RoomController::GetPersonDataByFurIndex(room, desk.category, desk.index);
    // The old flag is read and set in one step: the first question finds false and answers true,
    // later ones answer false.
    return staff && !std::exchange(staff->IsOldPerson, true);
  }
  switch (StaffOfManagerRoom(desk.category)) {
    case EntityType::OfflineManager:
      return TakeNewManager(The<FloorData>().HireOfflineManager, &FloorData::SetOfflineManager);
    case EntityType::OnlineManager:
      return TakeNewManager(The<FloorData>().HireOnlineManager, &FloorData::SetOnlineManager);
    // The boss and the secretary are never new, so during working hours they are at their desks at
    // once.
    default:
      return false;
  }
}

std::unique_ptr<Commuter> DeskPeople::PersonAt(const RoomData& room, const Desk& desk) {
  const std::pair seat(desk.category, desk.index);
  if (RoomController::IsOffice(room)) {
    const auto data = The<CompanyModel>().GetEmployeeByFurInfo(room.CompanyId, desk.category, desk.index);
    return std::make_unique<EntityEmployee>(room.RoomName, room.CompanyId, data);
  }
  const EntityType type =
      RoomController::IsPropertyRoom(room) ? EntityType::Property : StaffOfManagerRoom(desk.category);
  // Property staff and the boss share a class, told apart by their type; the others of the
  // manager's room are simple entities.
  if (type == EntityType::Property || type == EntityType::Mananger)
    return std::make_unique<EntityProperty>(type, room.RoomName, seat);
  return std::make_unique<EntitySimple>(type, room.RoomName, seat);
}

// --- Coming

void DeskPeople::Seat(const RoomData& room, uint32_t category, uint32_t index) {
  waiting.push_back({room.RoomName, category, index});
}

void DeskPeople::Update() {
  // The queue is emptied before the loop, so a desk that is queued during a Call waits for the
  // next Update and does not disturb the list being walked.
  for (const Desk& desk : std::exchange(waiting, {})) Call(desk);
}

void DeskPeople::Call(const Desk& desk) {
  const RoomData& room = *RoomOf(desk.room);
  const RoomEntity* const entity = RoomController::GetRoomEntity(desk.room);
  // A desk that is taken, or a piece without a work position, is dropped and not queued again.
  // This lets OnSettle queue furniture of any kind.
  if (!entity || entity->HasEntityPreson(desk.category, desk.index)) return;
  if (!entity->GetFurWorkPos(desk.category, desk.index)) return;
  const bool isNew = IsNew(room, desk);
  const std::string look = FigureOf(room, desk);
  if (look.empty()) return;
  // The desk is captured by value, for the list it comes from is gone when Update returns, while
  // the figure may arrive later.
  PersonManager::LoadFigure(Engine::Format("Model/character/{0}.prefab", look),
                            [=, this](Ref<Object> figure) { Come(desk, look, isNew, figure); });
}

void DeskPeople::Come(const Desk& desk, const std::string& look, bool isNew, Ref<Object> figure) {
  const RoomData& room = *RoomOf(desk.room);
  RoomEntity& entity = *RoomController::GetRoomEntity(desk.room);
  const auto seat = entity.GetFurWorkPos(desk.category, desk.index);
  // Somebody else may have taken the desk while the figure was on its way.
  if (!seat || entity.HasEntityPreson(desk.category, desk.index) || FigureOf(room, desk) != look)
    return figure->Destroy();
  figure->SetName(look);
  const Ref<Commuter> person = PersonManager::AddEntity(PersonAt(room, desk), figure);
  entity.ListEntityPreson.push_back(person);
  person->SetWorkPos(seat->position, seat->face);
  const bool isAtWork = room.WorkState != WorkState::OffDuty;
  // Somebody known, in a room that is not off duty, sits at work at once. A new person starts
  // outside the screen and is told that it is time to work; when the room is off duty, anybody
  // starts outside and is told so.
  if (isAtWork && !isNew) {
    person->AddFlag(EntityFlag::onDuty);
    person->ChangToWorkState();
  } else {
    person->SetPosOutScreen();
    person->NotifyDutyState(isAtWork);
  }
  // The boss's car has to match where he is: at work or away.
  if (person->EntityType == EntityType::Mananger) CarController::SetInitPos(isAtWork);
}

void DeskPeople::OnSettle(CompanySettleEvent& event) {
  const RoomData* const room = RoomOf(event.roomName);
  if (!room) return;
  for (const Furniture& furniture : room->ListFurData) {
    // Furniture of level 0 has not been bought yet, so nobody is called to it.
    if (furniture.Lvl > 0) Seat(*room, furniture.Category, furniture.Index);
  }
}

// From now on there is somebody else to repair things.
void DeskPeople::OnHired(BuyPropertyEvent& event) {
  The<GuideModel>().SkipFixGuide();
  if (const RoomData* const room = RoomOf(event.roomName)) Seat(*room, event.furCategory, event.furIndex);
}

// A better manager takes over the desk.
void DeskPeople::OnManagerHired(NewShopEmployeeEvent& event) {
  const auto* const row = Table<Tables::tShopEmployee>::FindItemByID(event.id);
  if (!row || row->prefab.empty()) return;
  if (row->type == EmployeeType::Walker) PersonManager::CreateRandomWalk(row->prefab);
  if (row->type != EmployeeType::DayManager && row->type != EmployeeType::NightManager) return;
  // Comes before the comparison below, so earnings are refreshed even when the new manager does
  // not get the desk.
  EventEmitter::Emit(RefreshCashEarn());
  const bool isDay = row->type == EmployeeType::DayManager;
  const float before = (isDay ? The<FloorData>().HireOnlineManager : The<FloorData>().HireOfflineManager).x;
  // The higher id is the better manager: with 3 at the desk, 5 takes over, while 2 or another 3
  // changes nothing.
  if (static_cast<uint32_t>(before) >= row->id) return;
  const auto id = static_cast<int32_t>(row->id);
  // The 0 marks him as not yet seen, which makes IsNew let him walk in. Saving comes before the
  // look at the room, so the hire counts even when the room has no entity.
  isDay ? The<FloorData>().SetOnlineManager(id, 0) : The<FloorData>().SetOfflineManager(id, 0);

  const RoomData* const room = RoomOf(RoomModel::managerRoom);
  RoomEntity* const entity = RoomController::GetRoomEntity(RoomModel::managerRoom);
  if (!room || !entity) return;
  const uint32_t desk = isDay ? FloorModel::_onlineManagerDeskId : FloorModel::_offlineManagerDeskId;
  // The old manager must leave the room's list before the new one is queued, since Call turns
  // people away from a taken desk.
  if (const Ref<Commuter> old = entity->HasEntityPreson(desk, 0)) {
    entity->RemoveEntityPerson(old);
    old->Dismiss();
  }
  Seat(*room, desk, 0);
}

// --- What happens to them

void DeskPeople::OnQuit(CompanyQuitEvent& event) {
  RoomEntity* const entity = RoomController::GetRoomEntity(event.roomName);
  if (!entity) return;
  // The list is emptied first, so the loop runs over a list of its own, whatever Dismiss does to
  // the room.
  for (const Ref<Commuter>& person : std::exchange(entity->ListEntityPreson, {})) person->Dismiss();
}

void DeskPeople::OnHours(ChangeWorkStateEvent& event) {
  RoomEntity* const entity = RoomController::GetRoomEntity(event.roomName);
  if (!entity) return;
  entity->food.NotifyToClearTakeFood();
  const bool isAtWork = event.workState == static_cast<int32_t>(WorkState::OnDuty);
  // Goes to everybody in the room's list, not just to tenants' employees.
  for (const Ref<Commuter>& person : entity->ListEntityPreson) person->NotifyDutyState(isAtWork);
}

void DeskPeople::OnFurniture(BuyFurEvent& event) {
  ForEachEmployee(event.roomName, [](EntityEmployee& employee) { employee.UpdateFurnitureMood(); });
}

void DeskPeople::OnMoodBuilding(BuyMoodBuildEvent&) {
  // Such a building counts for the whole house, so the rooms are gone through one by one; those
  // without an entity are skipped.
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    ForEachEmployee(room->RoomName, [](EntityEmployee& employee) { employee.UpdateFurnitureMood(); });
  }
}

}  // namespace Nuvor::Game
