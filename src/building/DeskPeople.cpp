/*
 * Seats people at the desks of the rooms and takes them away again. Events about tenants, working
 * hours and hires find the room, then Seat asks WorkerAt who belongs at a desk, hands the person
 * to PersonManager and the room's entity, and builds the figure. Dismiss undoes all three. A
 * person and its figure are tied only by a name made of category and index, under the room's
 * People object. Somebody off duty stays in the lists and is merely hidden.
 */
#include "building/DeskPeople.h"

#include "assets/LoaderMgr.h"
#include "building/FloorData.h"
#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "core/GamePlayer.h"
#include "core/OpenSelectModel.h"
#include "core/events/CompanyEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/WalletEvents.h"
#include "core/tables/ShopTables.h"
#include "core/tables/Table.h"
#include "engine/base/Random.h"
#include "engine/base/TextFormat.h"
#include "engine/render/Figure.h"
#include "foundation/EventEmitter.h"
#include "people/EntityEmployee.h"
#include "people/PersonManager.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;
using Framework::EventEmitter, Framework::LoaderMgr;

constexpr const char* secretary = "nvjuese04";
constexpr uint32_t propertyStaffLook = 7;            // tEmployeePrefab
constexpr int32_t dayManager = 2, nightManager = 3;  // tShopEmployee.type
constexpr int32_t facesLeft = 2,
                  facesRight = 3;  // order: who looks right sits before the desk's own pictures

RoomData* RoomOf(const std::string& name) { return The<RoomModel>().GetRoomData(name); }

// x holds the manager's id, as FloorData's setters write it. With no row for it the look is empty,
// and Seat then leaves the desk free.
std::string LookOfManager(Engine::Vector2 hired) {
  const auto* const row = Table<Tables::tShopEmployee>::FindItemByID(static_cast<uint32_t>(hired.x));
  return row ? row->prefab : "";
}

// Category 12 and index 0 give 12_0. MakeFigure and FigureOf must both use it, or figures can't be
// found again.
std::string NameOf(const EntityPerson& person) {
  return Engine::Format("{0}_{1}", person.FurIndex.first, person.FurIndex.second);
}

Ref<Object> FigureOf(const RoomEntity& entity, const EntityPerson& person) {
  return entity.RoomTrans ? entity.RoomTrans->Find("People/" + NameOf(person)) : nullptr;
}

// Who is at work can be sent for, and can be seen.
void SetAtWork(const RoomEntity& entity, EntityPerson& person, bool isAtWork) {
  person.RemoveFlag(isAtWork ? EntityFlag::offDuty : EntityFlag::onDuty);
  person.AddFlag(isAtWork ? EntityFlag::onDuty : EntityFlag::offDuty);
  isAtWork ? person.AddFlag(EntityFlag::work) : person.RemoveFlag(EntityFlag::work);
  if (const Ref<Object> figure = FigureOf(entity, person)) figure->SetActive(isAtWork);
}

void MakeFigure(const RoomEntity& entity, const EntityPerson& person, const std::string& look,
                const RoomEntity::Stand& seat) {
  // The room's first figure creates the People object and later ones share it. RoomTrans must be
  // set by now.
  Ref<Object> people = entity.RoomTrans->Find("People");
  if (!people) people = Object::Create("People", entity.RoomTrans);
  const Ref<Object> place = Object::Create(NameOf(person), people);
  place->SetWorldPosition(seat.position);
  const auto figure = place->Add<Engine::Figure>();
  figure->SetSkin(LoaderMgr::LoadSync<Engine::Skin>("Model/figure/" + look,
                                                    Base::LoadingSetting::Instance().GetLoadAppearence()));
  // A face point to the right of the seat turns the figure: seat at x 3 and face at x 4 give flip
  // and facesRight.
  figure->flip = seat.face.x > seat.position.x;
  figure->order = figure->flip ? facesRight : facesLeft;
  figure->Play("type");
  figure->SetTime(Engine::Random::Show().Real());  // not all in step
}

}  // namespace

void DeskPeople::Register() {
  EventEmitter::Register<&DeskPeople::OnSettle>(this);
  EventEmitter::Register<&DeskPeople::OnQuit>(this);
  EventEmitter::Register<&DeskPeople::OnHours>(this);
  EventEmitter::Register<&DeskPeople::OnHired>(this);
  EventEmitter::Register<&DeskPeople::OnManagerHired>(this);
}

// Each of the four desks has its own source for the look: the boss from OpenSelectModel, a fixed
// figure, or the manager noted in FloorData. Other furniture gives an empty Worker, so nobody sits
// there.
DeskPeople::Worker DeskPeople::StaffOfManagerRoom(const RoomData& room, uint32_t category, uint32_t index) {
  const std::pair desk(category, index);
  const auto person = [&](EntityType type) {
    return std::make_unique<EntityPerson>(type, room.RoomName, desk);
  };
  if (category == FloorModel::_bossDeskId) {
    return {The<OpenSelectModel>().GetBossPrefabName(),
            std::make_unique<EntityProperty>(EntityType::Mananger, room.RoomName, desk)};
  }
  if (category == FloorModel::_secretaryDeskId) return {secretary, person(EntityType::Secretary)};
  if (category == FloorModel::_offlineManagerDeskId) {
    return {LookOfManager(The<FloorData>().HireOfflineManager), person(EntityType::OfflineManager)};
  }
  if (category == FloorModel::_onlineManagerDeskId) {
    return {LookOfManager(The<FloorData>().HireOnlineManager), person(EntityType::OnlineManager)};
  }
  return {};
}

DeskPeople::Worker DeskPeople::WorkerAt(RoomData& room, uint32_t category, uint32_t index) {
  if (RoomController::IsManagerRoom(room)) return StaffOfManagerRoom(room, category, index);
  if (RoomController::IsPropertyRoom(room)) {
    const auto staff = RoomController::GetPersonDataByFurIndex(room, category, index);
    const auto* const look = Table<Tables::tEmployeePrefab>::FindItemByID(propertyStaffLook);
    if (!staff || !look) return {};
    // This marks the staff record itself, so asking for the worker has a side effect.
    staff->IsOldPerson = true;
    return {look->character_prefab, std::make_unique<EntityProperty>(EntityType::Property, room.RoomName,
                                                                     std::pair(category, index))};
  }
  if (!RoomController::IsOffice(room) || room.CompanyId == 0) return {};
  return {The<CompanyModel>().GetComployeeSkin(room.CompanyId, category, index),
          std::make_unique<EntityEmployee>(
              room.RoomName, The<CompanyModel>().GetEmployeeByFurInfo(room.CompanyId, category, index))};
}

void DeskPeople::Seat(RoomData& room, uint32_t category, uint32_t index) {
  RoomEntity* const entity = RoomController::GetRoomEntity(room.RoomName);
  const auto seat = entity ? entity->GetFurWorkPos(category, index) : std::nullopt;
  // No entity, no working position or somebody there already: each leaves things as they are, so
  // seating a whole room again adds only who is missing.
  if (!seat || entity->HasEntityPreson(category, index)) return;
  Worker worker = WorkerAt(room, category, index);
  if (worker.look.empty()) return;
  // The person moves on to PersonManager here; only the look of worker may be used afterwards.
  const Ref<EntityPerson> person = PersonManager::AddEntity(std::move(worker.person));
  entity->ListEntityPreson.push_back(person);
  MakeFigure(*entity, *person, worker.look, *seat);
  // Comes last, since it shows or hides the figure that MakeFigure has just built.
  SetAtWork(*entity, *person, room.WorkState != WorkState::OffDuty);
}

void DeskPeople::SeatAll(RoomData& room) {
  // Goes through a copy, so the loop stays valid should the room's list change meanwhile.
  // Furniture at level 0 gets nobody.
  for (const Furniture& furniture : std::vector(room.ListFurData)) {
    if (furniture.Lvl > 0) Seat(room, furniture.Category, furniture.Index);
  }
}

void DeskPeople::Dismiss(const RoomData& room, const Ref<EntityPerson>& person) {
  RoomEntity* const entity = RoomController::GetRoomEntity(room.RoomName);
  if (!entity || !person) return;
  // The figure is looked up through the person, so it goes before the person is taken out of the
  // lists.
  if (const Ref<Object> figure = FigureOf(*entity, *person)) figure->Destroy();
  entity->RemoveEntityPerson(person);
  PersonManager::RemoveEntity(person);
}

void DeskPeople::OnSettle(CompanySettleEvent& event) {
  if (RoomData* const room = RoomOf(event.roomName)) {
    // Reads the tenant from the room, so CompanyId must be set before the event is sent.
    The<CompanyModel>().CheckCompanyState(*room, The<CompanyModel>().GetCompanyData(room->CompanyId));
    The<CompanyModel>().SetCompanyUnLock(room->CompanyId);
    SeatAll(*room);
  }
}

void DeskPeople::OnQuit(CompanyQuitEvent& event) {
  const RoomData* const room = RoomOf(event.roomName);
  const RoomEntity* const entity = RoomController::GetRoomEntity(event.roomName);
  if (!room || !entity) return;
  // The copy matters: Dismiss takes the person out of the entity's list, which would upset both
  // the loop and the reference passed to it.
  for (const Ref<EntityPerson>& person : std::vector(entity->ListEntityPreson)) Dismiss(*room, person);
}

void DeskPeople::OnHours(ChangeWorkStateEvent& event) {
  const RoomEntity* const entity = RoomController::GetRoomEntity(event.roomName);
  if (!entity) return;
  const bool isAtWork = event.workState == static_cast<int32_t>(WorkState::OnDuty);
  for (const Ref<EntityPerson>& person : entity->ListEntityPreson) {
    if (person) SetAtWork(*entity, *person, isAtWork);
  }
}

void DeskPeople::OnHired(BuyPropertyEvent& event) {
  if (RoomData* const room = RoomOf(event.roomName)) Seat(*room, event.furCategory, event.furIndex);
}

// A better manager takes over the desk.
void DeskPeople::OnManagerHired(NewShopEmployeeEvent& event) {
  const auto* const row = Table<Tables::tShopEmployee>::FindItemByID(event.id);
  if (!row || row->prefab.empty() || (row->type != dayManager && row->type != nightManager)) return;
  EventEmitter::Emit(RefreshCashEarn());
  const bool isDay = row->type == dayManager;
  // The day manager is FloorData's online manager, the night manager its offline one.
  const float before = (isDay ? The<FloorData>().HireOnlineManager : The<FloorData>().HireOfflineManager).x;
  // The higher id keeps the desk: with 5 there, 3 or 5 change nothing, and 6 takes over.
  if (static_cast<uint32_t>(before) >= row->id) return;
  const auto id = static_cast<int32_t>(row->id);
  // Noted before Seat, which reads the look from FloorData, and before the checks below, so the
  // hire counts even when the room isn't standing.
  isDay ? The<FloorData>().SetOnlineManager(id, 0) : The<FloorData>().SetOfflineManager(id, 0);

  RoomData* const room = RoomOf(RoomModel::managerRoom);
  const RoomEntity* const entity = RoomController::GetRoomEntity(RoomModel::managerRoom);
  if (!room || !entity) return;
  const uint32_t desk = isDay ? FloorModel::_onlineManagerDeskId : FloorModel::_offlineManagerDeskId;
  // Seat does nothing at a taken desk, so the old manager has to go first. Dismiss accepts an
  // empty desk.
  Dismiss(*room, entity->HasEntityPreson(desk, 0));
  Seat(*room, desk, 0);
}

}  // namespace Nuvor::Game
