/*
 * Loads the saved rooms of the present building and works out from them what they earn, whether
 * tenants have what they want, and where a task should lead. InitRoomData must run first: it fills
 * `rooms` with pointers into the save's DicRoomData and gives those records their table rows,
 * which later methods read without checking. Rent is built in layers, from TenantRent and
 * furniture in RoomRent to the sum in BuildingRent, with WithBonuses last. MissingWish links rent
 * and satisfaction: one missing wish lowers the rent and, on a refresh, marks the company as
 * unsatisfied.
 */
#include "building/FloorModel.h"

#include <algorithm>
#include <cmath>

#include "building/FloorData.h"
#include "building/RoomController.h"
#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/RoomEvents.h"
#include "core/save/PlayerClock.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/BagModel.h"
#include "engine/base/ToInt.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "pets/PetModel.h"
#include "rooms/CompanyModel.h"
#include "shop/ShopEmployeeModel.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;
using Tables::tFurniture;
using Tables::tRoomType;

// Less than nothing counts as nothing.
int32_t SumOfFurniture(const RoomData& room, int32_t tFurniture::*column) {
  // Pieces without a table row add nothing, and each value is clamped before it is added: 5, -3
  // and 2 give 7, not 4.
  int32_t sum = 0;
  for (const Furniture& furniture : room.ListFurData) {
    if (const tFurniture* const row = RoomController::RowOf(furniture)) sum += std::max(row->*column, 0);
  }
  return sum;
}

int32_t SumOfBuilt(const RoomData* room, int32_t tFurniture::*column) {
  return room && room->RoomState == RoomState::Built ? SumOfFurniture(*room, column) : 0;
}

// Less while it misses furniture.
float TenantRent(const RoomData& room, int32_t level) {
  const auto rent = static_cast<float>(The<CompanyModel>().GetCompanyData(room.CompanyId).BaseRent(level));
  if (!FloorModel::MissingWish(room)) return rent;
  // The setting counts in thousandths: at 700 a rent of 200 falls to 140. Wishes are checked
  // against the record passed in, not read from the stored IsSatisfy, so a copy with other
  // furniture gets its own answer.
  return static_cast<float>(tGlobal::NumberOf(Setting::UnsatisfiedRent)) / 1000 * rent;
}

// Furniture of an empty office earns nothing.
float RoomRent(const RoomData& room, int32_t tenantLevel) {
  const auto furniture = static_cast<float>(SumOfFurniture(room, &tFurniture::rent_addition));
  // Must come before the next check, which returns 0 without a tenant: manager rooms count their
  // furniture whatever their tenant or state.
  if (RoomController::IsManagerRoom(room)) return furniture;
  if (room.CompanyId == 0 || room.RoomState != RoomState::Built) return 0;
  return TenantRent(room, tenantLevel) + furniture;
}

int32_t LevelOfTenant(const RoomData& room) {
  return room.CompanyId == 0 ? 0 : The<CompanyModel>().GetCompanyData(room.CompanyId).Lvl;
}

// Everybody would ask again and again for what no table knows. Only kinds go: a level may be known again
// later.
void Mend(RoomData& room) {
  // Level 1 stands for the whole category: if it has no row, pieces of that category above level 0
  // are erased.
  std::erase_if(room.ListFurData, [](const Furniture& piece) {
    return piece.Lvl > 0 && !RoomController::GetFurConfigByCateAndLvl(piece.Category, 1);
  });
  if (room.CompanyId == 0 || Table<Tables::tCompany>::FindItemByID(room.CompanyId)) return;
  Engine::Log::Error("{0} is let to a company {1} that isn't in the table", room.RoomName, room.CompanyId);
  room.CompanyId = 0;
}

// A place in floor_list reads category, starting level, index. The level plays no part in whether
// a piece fits.
bool HasPlaceFor(const Furniture& piece, const tRoomType& row) {
  return std::ranges::any_of(row.floor_list, [&](const std::vector<int32_t>& place) {
    return static_cast<uint32_t>(place[0]) == piece.Category &&
           static_cast<uint32_t>(place[2]) == piece.Index;
  });
}

// An update may bring stars for furniture that was bought long ago.
void AddLateStars(RoomData& room) {
  // Each step begins with the experience it needs. With steps at 10, 30 and 60, 35 points make 2
  // stars, so a room at RoomLvl 1 puts one more into the bag.
  const auto stars = static_cast<int32_t>(std::ranges::count_if(
      room.RoomConfig->roomProgress, [&](const auto& step) { return step[0] <= room.RoomExp; }));
  if (stars <= room.RoomLvl) return;
  The<BagModel>().AddItem(BagController::id_SOURCE_STAR, static_cast<uint32_t>(stars - room.RoomLvl));
  // Raising RoomLvl to the count keeps the next start from paying the same stars again.
  room.RoomLvl = stars;
  The<FloorData>().SaveData();
}

}  // namespace

// --- Rooms

RoomModel& FloorModel::RoomsByName() const { return The<RoomModel>(); }

// Old pointers and rows go first, so an unknown building leaves `rooms` empty and no record with a
// stale row. Records of other buildings stay in DicRoomData with a null RoomConfig.
void FloorModel::InitRoomData() {
  rooms.clear();
  FloorData& floor = *player.PlayerData->FloorData;
  for (auto& [name, room] : floor.DicRoomData) room.RoomConfig = nullptr;

  const auto* const building = Table<Tables::tRoomList>::FindItemByID(floor.BuildingId);
  if (!building) return Engine::Log::Error("there is no building {0}", floor.BuildingId);
  FloorNum = 1;
  FloorTotal = building->floor_count;
  // Needed before the satisfaction loop below, where CheckFurEnough compares with _officeDeskId to
  // choose its rule.
  _officeDeskId = tGlobal::NumberOf(Setting::OfficeDesk);
  _bossDeskId = tGlobal::NumberOf(Setting::BossDesk);
  _secretaryDeskId = tGlobal::NumberOf(Setting::SecretaryDesk);
  _offlineManagerDeskId = tGlobal::NumberOf(Setting::OfflineManagerDesk);
  _onlineManagerDeskId = tGlobal::NumberOf(Setting::OnlineManagerDesk);

  for (const int32_t id : building->room_list) {
    if (const auto* const row = Table<tRoomType>::FindItemByID(static_cast<uint32_t>(id))) {
      TakeOver(*row);
    } else {
      Engine::Log::Error("building {0} has a room {1} that isn't in the table", building->id, id);
    }
  }
  for (const RoomData* const room : rooms) IsRoomSatisfy(*room, true);
  InitBreakdowns();
  InitPower(rooms);
}

void FloorModel::TakeOver(const tRoomType& row) {
  // The subscript creates an empty record for a room that the save doesn't have yet. Its empty
  // RoomName marks it as new, so isNew must be read before the name is set.
  RoomData& room = player.PlayerData->FloorData->DicRoomData[row.object_name];
  const bool isNew = room.RoomName.empty();
  room.RoomName = row.object_name;
  room.RoomConfig = &row;
  if (isNew && row.unlock_require == 0 && row.unlock_room == 0) room.RoomState = RoomState::Built;
  Mend(room);
  // Worked out anew at each start, as the table may have dropped a place. A piece without one
  // keeps its record and level but is marked as not here.
  for (Furniture& piece : room.ListFurData) piece.IsHere = HasPlaceFor(piece, row);

  for (const std::vector<int32_t>& place : row.floor_list) {
    if (place[1] <= 0) continue;
    const auto category = static_cast<uint32_t>(place[0]), index = static_cast<uint32_t>(place[2]);
    const bool isKnown = std::ranges::any_of(room.ListFurData, [&](const Furniture& furniture) {
      return furniture.Category == category && furniture.Index == index;
    });
    if (!isKnown) room.ListFurData.push_back({index, category, static_cast<uint32_t>(place[1])});
  }
  // The order matters: progress can include the staff once they exist, and AddLateStars compares
  // steps with the fresh RoomExp.
  if (RoomController::IsManagerRoom(room)) AddStaffOfManagerRoom(room);
  InitRoomProgress(room);
  AddLateStars(room);
  rooms.push_back(&room);
}

// The boss and those around him never need to be hired here.
void FloorModel::AddStaffOfManagerRoom(RoomData& room) {
  const tRoomType& row = *room.RoomConfig;
  for (size_t i = 0; i < row.propertystaff_list.size(); ++i) {
    const auto [category, index] = RoomController::SeatOfStaff(row, i);
    if (RoomController::GetPersonDataByFurIndex(room, category, index)) continue;
    const auto kind = static_cast<uint32_t>(row.propertystaff_list[i][0]);
    player.PlayerData->FloorData->PropertyPersonNew(room, kind, category, index);
  }
}

void FloorModel::InitRoomProgress(RoomData& room) {
  // Starts from a fresh sum instead of adding to the saved value, so repeated starts don't pile up
  // and changed table values take effect.
  room.RoomExp = SumOfFurniture(room, &tFurniture::progressValue);
  if (!RoomController::IsPropertyRoom(room)) return;
  for (const auto& person : room.ListPropertyPersonData) {
    const auto* const row = RoomController::GetStaffConfigByCateAndLvl(person->PersonId, person->Lvl);
    if (row) room.RoomExp += row->progressValue;
  }
}

bool FloorModel::IsBuildingByIndex(EBuildId id) const {
  return player.PlayerData->FloorData->BuildingId == static_cast<uint32_t>(id);
}

void FloorModel::SetBuildingName(const std::string& buildingName) {
  player.PlayerData->FloorData->SetBuildingName(buildingName);
  EventEmitter::Emit(BuildingNameEvent{.buildingName = buildingName});
}

void FloorModel::UpdateOfflineTime() {
  FloorData& floor = *player.PlayerData->FloorData;
  const Engine::DateTime now = Engine::DateTime::Now(), last = floor.OfflineTime;
  floor.LastSeen = Framework::DateTimeExtensions::NowSeconds();
  // A clock that was set back leaves OfflineTime at the later time, unless IsNewDay accepts the
  // change. LastSeen has no save call of its own, so it is set before SetOfflineTime.
  floor.SetOfflineTime(now > last || PlayerClock::IsNewDay(last) ? now : last);
}

void FloorModel::SetFloorNum(int32_t directFloorNum) {
  FloorNum = std::clamp(directFloorNum, 1, FloorTotal);
  EventEmitter::Emit(RefreshFloorEvent());
}
void FloorModel::SetFloorNum(bool isUp) { SetFloorNum(isUp ? FloorNum + 1 : FloorNum - 1); }

// --- Rent

int32_t FloorModel::WithBonuses(float rent) const {
  // Rounds up once per call. With a bonus of 0.25, two rooms of 10 show 13 each through RentOf,
  // while GetTotalRent adds first and gives 25, so the rooms' figures can exceed the total.
  return Engine::ToInt<int32_t>(std::ceil(rent * (1 + GetCashImprove())));
}

int32_t FloorModel::GetTotalRent() const { return WithBonuses(BuildingRent()); }

int32_t FloorModel::RentOf(const RoomData& room) const { return RentOf(room, LevelOfTenant(room)); }

int32_t FloorModel::RentOf(const RoomData& room, int32_t tenantLevel) const {
  return WithBonuses(GetSceneEnhance() * RoomRent(room, tenantLevel));
}

int32_t FloorModel::TenantsShareOf(const RoomData& room) const {
  if (room.CompanyId == 0 || room.RoomState != RoomState::Built) return 0;
  return WithBonuses(GetSceneEnhance() * TenantRent(room, LevelOfTenant(room)));
}

float FloorModel::BuildingRent() const {
  float rent = 0;
  for (const RoomData* const room : rooms) rent += RoomRent(*room, LevelOfTenant(*room));
  return GetSceneEnhance() * rent;
}

float FloorModel::GetCompanyRent(const std::string& roomName) {
  const RoomData* const room = RoomsByName().GetRoomData(roomName);
  if (!room || room->RoomState != RoomState::Built || room->CompanyId == 0) return 0;
  // Updates the company's stored IsSatisfy as a side effect. The rent returned doesn't depend on
  // it, because TenantRent looks for missing wishes itself.
  IsRoomSatisfy(*room, true);
  return TenantRent(*room, LevelOfTenant(*room));
}

int32_t FloorModel::GetFurRent(const std::string& roomName) const {
  return SumOfBuilt(RoomsByName().GetRoomData(roomName), &tFurniture::rent_addition);
}
int32_t FloorModel::GetFurAddExp(const std::string& roomName) const {
  return SumOfBuilt(RoomsByName().GetRoomData(roomName), &tFurniture::addexp);
}

float FloorModel::GetCashImprove() const {
  return The<ShopEmployeeModel>().ShopEmployeePropertys(EnumDefine::ValueProperty::MoneyEnhance) +
         PetModel::GetImproveByPet(EPetBounsType::Cash);
}

float FloorModel::GetMoodImprove() {
  return The<ShopEmployeeModel>().ShopEmployeePropertys(EnumDefine::ValueProperty::MoodImprove) +
         PetModel::GetImproveByPet(EPetBounsType::Mood);
}

bool FloorModel::IsRoomSatisfy(const RoomData& room, bool isRefresh) {
  // A vacant room isn't satisfied, while a let room that isn't built counts as satisfied unseen.
  // Otherwise the stored answer is returned; a company without a Config keeps its old one even on
  // refresh.
  if (room.CompanyId == 0) return false;
  if (room.RoomState != RoomState::Built) return true;
  EnterpriseData& company = The<CompanyModel>().GetCompanyData(room.CompanyId);
  if (isRefresh && company.Config()) {
    company.IsSatisfy = !MissingWish(room);
  }
  return company.IsSatisfy;
}

const tFurniture* FloorModel::MissingWish(const RoomData& room) {
  const auto* const company = Table<Tables::tCompany>::FindItemByID(room.CompanyId);
  if (!company) return nullptr;
  // The table's order decides which missing wish is returned. An id without a furniture row is
  // passed over.
  for (const int32_t wish : company->facility_requirement) {
    const auto* const furniture = Table<tFurniture>::FindItemByID(static_cast<uint32_t>(wish));
    if (furniture && !CheckFurEnough(room, *furniture)) return furniture;
  }
  return nullptr;
}

bool FloorModel::CheckFurEnough(const RoomData& room, const tFurniture& targetFur) {
  const auto category = static_cast<uint32_t>(targetFur.furniture_id),
             level = static_cast<uint32_t>(targetFur.level);
  if (category != _officeDeskId) return RoomController::HasHireFur(room, category, level);
  // Looks for a desk that is too low, not for one that is good enough. For level 3, desks at 3, 4
  // and 0 pass, while 3 and 2 fail.
  return std::ranges::none_of(room.ListFurData, [&](const Furniture& furniture) {
    return furniture.IsHere && furniture.Category == category && furniture.Lvl > 0 && furniture.Lvl < level;
  });
}

int32_t FloorModel::GMContractFull() {
  int32_t ended = 0;
  for (const RoomData* const room : rooms) {
    if (room->CompanyId == 0) continue;
    The<CompanyModel>().GetCompanyData(room->CompanyId).ContractTime =
        Framework::DateTimeExtensions::NowSeconds();
    ++ended;
  }
  return ended;
}

// --- Tasks

uint32_t FloorModel::GetRoomIdByFurId(uint32_t furId, uint32_t lv) {
  const auto hasOne = [&](RoomData* room) {
    return RoomController::FindPlaceBelow(*room, furId, lv).has_value();
  };
  // For office desks the SecondOffice room is asked first; if it has no place below the level, the
  // building's order decides.
  const uint32_t office = tGlobal::NumberOf(Setting::SecondOffice);
  RoomData* const first = furId == _officeDeskId ? RoomsByName().GetRoomData(office) : nullptr;
  if (first && hasOne(first)) return office;
  const auto found = std::ranges::find_if(rooms, hasOne);
  return found == rooms.end() ? 0 : (*found)->RoomConfig->id;
}

uint32_t FloorModel::FindFurInRoom(uint32_t roomid, int32_t count, uint32_t furId) {
  const RoomData* const room = RoomsByName().GetRoomData(roomid);
  if (!room) return 0;
  // Counts places in the table, whether or not anything stands there: with 4 places, a count of 3
  // gives the room's id and 5 gives 0.
  const auto places = std::ranges::count(room->RoomConfig->floor_list, static_cast<int32_t>(furId),
                                         [](const auto& place) { return place[0]; });
  return places >= count ? roomid : 0;
}

// The panel lists staff below the furniture.
TaskJump FloorModel::FindStaffInRoom(uint32_t roomid, uint32_t staffId, uint32_t lv) {
  if (const RoomData* const room = RoomsByName().GetRoomData(roomid)) {
    const tRoomType& row = *room->RoomConfig;
    for (size_t i = 0; i < row.propertystaff_list.size(); ++i) {
      if (static_cast<uint32_t>(row.propertystaff_list[i][0]) != staffId) continue;
      const auto [category, index] = RoomController::SeatOfStaff(row, i);
      const auto person = RoomController::GetPersonDataByFurIndex(*room, category, index);
      // An empty seat counts as level 0, so a task for level 1 can lead to it.
      const uint32_t level = person ? person->Lvl : 0;
      // With 12 furniture places, the second staff seat has i = 1 and position 13.
      const size_t position = row.floor_list.size() + i;
      if (level < lv) return {static_cast<int32_t>(roomid), static_cast<int32_t>(position), level};
    }
  }
  // When no seat is below the level, the jump leads to the building's first room, at position 0.
  return {rooms.empty() ? 0 : static_cast<int32_t>(rooms.front()->RoomConfig->id)};
}

uint32_t FloorModel::GetRoomIdByStaff(int32_t count) {
  const RoomData* const center = RoomsByName().GetRoomData(RoomModel::propertyCenter);
  // Compares with the seats in the table, not with the people hired.
  return center && std::ssize(center->RoomConfig->propertystaff_list) >= count ? center->RoomConfig->id : 0;
}

template std::unique_ptr<Model> Features::NewModel<FloorModel>(GamePlayer&);

}  // namespace Nuvor::Game
