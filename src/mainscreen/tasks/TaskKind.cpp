/*
 * Defines what every kind of task means in one table, kinds, with an entry of functions for each
 * TaskType. A task's row holds bare numbers in taskRequire, and needs names what stands at each
 * place; the functions read them through Need(). Task compares count with target, TaskGoal uses
 * aim, stars and price, and the panel uses words and icons. TaskKind::Of() picks the entry by the
 * value of the type, so the order of the table matters.
 */
#include "mainscreen/tasks/TaskKind.h"

#include <algorithm>

#include "building/FloorData.h"
#include "building/RoomController.h"
#include "core/GamePlayer.h"
#include "core/tables/CityTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "mainscreen/tasks/RoomWay.h"
#include "mainscreen/tasks/StarWay.h"
#include "mainscreen/tasks/TaskInfo.h"
#include "mainscreen/tasks/TenantWay.h"
#include "mainscreen/tasks/TownWay.h"
#include "presentation/text/LanguageUtility.h"
#include "rooms/CompanyData.h"
#include "story/NPCEventData.h"
#include "town/BuildingTrade.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"
#include "town/PropertyData.h"

namespace Nuvor::Game {
namespace {

using Framework::LanguageUtility;
using Row = TaskKind::Row;

uint32_t Need(Row task, size_t place) { return TaskInfo::Need(task, place); }
// Gives the number at a fixed place the shape of a target function, which takes only the row.
// Value<1> reads the pieces of roomBuyFur, where place 0 is the room.
template <size_t place>
int64_t Value(Row task) {
  return Need(task, place);
}
int64_t Once(Row) { return 1; }
// A level of 0 means that owning the building is enough, so the target never falls below 1. It has
// to agree with IsBoughtOrLevel().
int64_t OnceOrLevel(Row task) { return std::max(Need(task, 1), 1u); }

// --- How much is done

int64_t CompaniesFrom(uint32_t quality, uint32_t level) {
  // Quality 0 asks for no quality at all, so a company without a table row counts as well. With
  // any other quality it doesn't.
  return std::ranges::count_if(The<CompanyData>().DicCompanyData, [=](const auto& entry) {
    const EnterpriseData& company = entry.second;
    const auto* const row = company.Config();
    return std::cmp_greater_equal(company.Lvl, level) &&
           (quality == 0 || (row && std::cmp_greater_equal(row->company_quality, quality)));
  });
}

int64_t FurnitureIn(const RoomData& room, uint32_t category, uint32_t level) {
  // A room that isn't built yet adds nothing, whatever its list holds.
  if (room.RoomState != RoomState::Built) return 0;
  // Higher levels count too: a task for level 3 accepts a piece of level 5.
  return std::ranges::count_if(room.ListFurData, [=](const Furniture& piece) {
    return piece.Category == category && piece.Lvl >= level;
  });
}

int64_t StaffIn(const RoomData& room, uint32_t kind, uint32_t level) {
  if (room.RoomState != RoomState::Built) return 0;
  // PersonId is compared with the staff type from the task, so it stands for a kind here and not
  // for one person.
  return std::ranges::count_if(room.ListPropertyPersonData, [=](const auto& person) {
    return person->PersonId == kind && person->Lvl >= level;
  });
}

// Over the rooms of all buildings so far.
template <class Count>
int64_t SumOfRooms(Count&& countIn) {
  int64_t sum = 0;
  for (const auto& [name, room] : The<FloorData>().DicRoomData) sum += countIn(room);
  return sum;
}

const Tables::tRoomType* RoomRow(Row task) { return Table<Tables::tRoomType>::FindItemByID(Need(task, 0)); }

int64_t IsRoomBuilt(Row task) {
  // A room id that the table doesn't know counts as not built.
  const auto* const room = RoomRow(task);
  return room && RoomController::IsRoomUnLock(room->object_name);
}

int64_t IsBoughtOrLevel(Row task) {
  const uint32_t id = Need(task, 0);
  // Without a level the answer is 0 or 1, to match a target of 1. With level 3 asked and the
  // building at 2 the task stands at 2/3, and an unknown building counts as 0.
  if (Need(task, 1) == 0) return std::ranges::count(The<PropertyData>().boughtList, id) > 0;
  const BuildingData* const building = The<CityMapModel>().GetBuildingData(id);
  return building ? std::max(building->buildingLv, 0) : 0;
}

int64_t PiecesInRoom(Row task) {
  const auto* const room = RoomRow(task);
  // Looks in FloorData as SumOfRooms() does, so a room of an earlier building counts too, which
  // TaskInfo::RoomOf() wouldn't find.
  const RoomData* const data = room ? The<FloorData>().DicRoomData.Find(room->object_name) : nullptr;
  return data ? FurnitureIn(*data, Need(task, 3), Need(task, 2)) : 0;
}

// --- What it is called, and its picture

template <class Named>
std::string NameOf(const Named* row) {
  // An unknown id gives an empty name, and TaskGoal then shows a plain count without a name or
  // dot.
  return row ? LanguageUtility::ToWords(row->name) : "";
}

const Tables::tProperty* BuildingRow(Row task) {
  return Table<Tables::tProperty>::FindItemByID(Need(task, 0));
}

std::string RoomName(Row task) { return NameOf(RoomRow(task)); }
std::string BuildingName(Row task) { return NameOf(BuildingRow(task)); }
// Reads place 2, which is the furniture type for buyFur but the level for roomBuyFur, so the
// latter can't use this.
std::string PieceName(Row task) { return NameOf(Table<Tables::tFurnitureType>::FindItemByID(Need(task, 2))); }

std::string WithNumbers(Row task) {
  return LanguageUtility::ToWords(task.taskCopy, Need(task, 0), Need(task, 1));
}

// Some kinds of furniture have a picture of their own; of the others it is the simplest piece.
template <size_t category>
std::string PictureOfPiece(Row task) {
  // The template argument is a place in taskRequire and not a category id: 2 for buyFur, 3 for
  // roomBuyFur.
  const uint32_t id = Need(task, category);
  const auto* const kind = Table<Tables::tFurnitureType>::FindItemByID(id);
  if (kind && !kind->object_icon.empty()) return kind->object_icon;
  const auto* const row = RoomController::GetFurConfigByCateAndLvl(id, 1);
  // The fallback starts with "task-", which makes the panel draw it at whole size.
  return row ? row->icon : "task-desk";
}

// A house to move to is one among others. Homes and great projects have a face.
std::string PictureOfBuilding(Row task) {
  const auto* const building = BuildingRow(task);
  // An unknown building falls back to the house as well, since the pointer is tested first.
  return building && building->type != PropertyType::Office ? building->icon : "task-house";
}

// --- What it takes

int32_t StarsOfRoom(Row task) {
  const RoomData* const room = TaskInfo::RoomOf(task);
  // Once building has begun the stars no longer matter, so 0 keeps TaskInfo::StarsMissing() at 0
  // too.
  return room && room->RoomState == RoomState::NotBuilt ? room->RoomConfig->star : 0;
}

int32_t StarsOfBuilding(Row task) { return BuildingRow(task) ? BuildingRow(task)->starNeed : 0; }

// 0 for what is on its way.
int64_t PriceOfRoom(Row task) {
  const RoomData* const room = TaskInfo::RoomOf(task);
  // At 0 TaskGoal skips the cash and goes on to the building time.
  return room && room->RoomState == RoomState::NotBuilt ? room->RoomConfig->unlock_require : 0;
}

int64_t PriceOfBuilding(Row task) {
  // Homes have their price in tHouse, which goes first. For other buildings BuildingTrade is
  // asked, and no price becomes 0.
  for (const Tables::tHouse& home : Table<Tables::tHouse>::TableValues())
    if (home.buildingId == Need(task, 0)) return home.price;
  const BuildingData* const building = The<CityMapModel>().GetBuildingData(Need(task, 0));
  return building ? BuildingTrade::Price(*building).value_or(0) : 0;
}

// --- The table

constexpr TaskKind kinds[] = {
    {.type = TaskType::unlockRoom,
     .needs = {"tRoomType"},
     .target = Once,
     .count = IsRoomBuilt,
     .words = [](Row task) { return LanguageUtility::ToWords(task.taskCopy, RoomName(task)); },
     .icon = "task-room",
     .way = RoomWay::ToBuild,
     .aim = RoomName,
     .stars = StarsOfRoom,
     .price = PriceOfRoom},

    {.type = TaskType::getStreamer,
     .needs = {"companies"},
     .target = Value<0>,
     .count = [](Row) { return int64_t{The<CompanyData>().CompanyCount}; },
     .words = WithNumbers,
     .icon = "task-company",
     .way = [](Row) { return TenantWay::ToNew(); }},

    {.type = TaskType::AD,
     .needs = {"times"},
     .target = Value<0>,
     .count = [](Row) { return int64_t{The<NPCEventData>().cashADTimes}; },
     .words = WithNumbers,
     .icon = "task-advert"},

    {.type = TaskType::upgStreamer,
     .needs = {"companies", "level"},
     .target = Value<0>,
     .count = [](Row task) { return CompaniesFrom(0, Need(task, 1)); },
     .words = WithNumbers,
     .icon = "task-level",
     .way = [](Row task) { return TenantWay::ToLevel(0, static_cast<int32_t>(Need(task, 1))); }},

    {.type = TaskType::upgTargetStreamer,
     .needs = {"companies", "quality", "level"},
     .target = Value<0>,
     .count = [](Row task) { return CompaniesFrom(Need(task, 1), Need(task, 2)); },
     .words =
         [](Row task) {
           // The quality is written as a letter: {5, 3, 10} asks for 5 companies of rank B or
           // better at level 10 or above.
           return LanguageUtility::ToWords(task.taskCopy, Need(task, 0), TaskInfo::GetRank(Need(task, 1)),
                                           Need(task, 2));
         },
     .icon = "task-level",
     .way =
         [](Row task) {
           // Leaves out place 0, the number of companies, and passes the same quality and level
           // that the count goes by.
           return TenantWay::ToLevel(static_cast<int32_t>(Need(task, 1)),
                                     static_cast<int32_t>(Need(task, 2)));
         }},

    {.type = TaskType::upgStar,
     .needs = {"stars"},
     .target = Value<0>,
     .count = [](Row) { return int64_t{BagController::GetStarNum()}; },
     .words = WithNumbers,
     .icon = "task-stars",
     .way = [](Row task) { return StarWay::To(Need(task, 0)); }},

    {.type = TaskType::buyBuilding,
     .needs = {"tProperty", "[level]"},
     .target = OnceOrLevel,
     .count = IsBoughtOrLevel,
     .words =
         [](Row task) { return LanguageUtility::ToWords(task.taskCopy, BuildingName(task), Need(task, 1)); },
     .icon = "task-house",
     .ownIcon = PictureOfBuilding,
     .way = [](Row task) { return TownWay::To(Need(task, 0)); },
     .aim = BuildingName,
     .stars = StarsOfBuilding,
     .price = PriceOfBuilding},

    {.type = TaskType::buyFur,
     .needs = {"pieces", "level", "tFurnitureType"},
     .target = Value<0>,
     .count =
         [](Row task) {
           // With {10, 3, 7}, all rooms together need 10 pieces of furniture type 7 at level 3 or
           // above.
           return SumOfRooms(
               [&](const RoomData& room) { return FurnitureIn(room, Need(task, 2), Need(task, 1)); });
         },
     .words =
         [](Row task) {
           return LanguageUtility::ToWords(task.taskCopy, Need(task, 0), Need(task, 1), PieceName(task));
         },
     .icon = "task-desk",
     .ownIcon = PictureOfPiece<2>,
     .way = RoomWay::ToFurniture,
     .aim = PieceName},

    {.type = TaskType::getStaff,
     .needs = {"people", "level", "tPropertyStaffType"},
     .target = Value<0>,
     .count =
         [](Row task) {
           // The arguments swap places: the row has the level before the staff type, while
           // StaffIn() takes the type first.
           return SumOfRooms(
               [&](const RoomData& room) { return StaffIn(room, Need(task, 2), Need(task, 1)); });
         },
     .words = WithNumbers,
     .icon = "task-staff",
     .way = RoomWay::ToStaff},

    {.type = TaskType::targetAD,
     .needs = {"times"},
     .target = Value<0>,
     .count = [](Row) { return int64_t{0}; },
     .words = WithNumbers,
     .icon = "task-advert"},

    {.type = TaskType::roomBuyFur,
     .needs = {"tRoomType", "pieces", "level", "tFurnitureType"},
     .target = Value<1>,
     .count = PiecesInRoom,
     .words =
         [](Row task) {
           // Names the piece of exactly that level, where buyFur names the type and writes the
           // level beside it.
           const auto* const piece = RoomController::GetFurConfigByCateAndLvl(Need(task, 3), Need(task, 2));
           return LanguageUtility::ToWords(task.taskCopy, RoomName(task), Need(task, 1), NameOf(piece));
         },
     .icon = "task-desk",
     .ownIcon = PictureOfPiece<3>,
     .way = RoomWay::ToFurnitureOfRoom},
};

// They stand in the order of their names, and none is forgotten.
static_assert(std::ranges::equal(kinds, NamesOf(TaskType{}), {}, &TaskKind::type,
                                 &Engine::ValueName<TaskType>::value));

}  // namespace

// A plain index without a range check, so taskType must be a declared value, and a new TaskType
// needs its entry in kinds at the same position.
const TaskKind& TaskKind::Of(Row task) { return kinds[static_cast<size_t>(task.taskType)]; }

}  // namespace Nuvor::Game
