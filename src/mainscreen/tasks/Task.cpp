#include "mainscreen/tasks/Task.h"

#include <algorithm>

#include "building/FloorData.h"
#include "building/RoomController.h"
#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "mainscreen/tasks/TaskInfo.h"
#include "rooms/CompanyData.h"
#include "story/NPCEventData.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"
#include "town/PropertyData.h"

namespace Nuvor::Game {
namespace {

using Tables::tTask;

int64_t Target(const tTask& task) {
  if (task.taskType == TaskType::unlockRoom) return 1;
  if (task.taskType == TaskType::buyBuilding) return std::max(TaskInfo::Need(task, 1), 1u);
  return TaskInfo::Need(task, task.taskType == TaskType::roomBuyFur ? 1 : 0);
}

int64_t CompaniesFrom(int32_t quality, int32_t level) {
  return std::ranges::count_if(The<CompanyData>().DicCompanyData, [=](const auto& entry) {
    const EnterpriseData& company = entry.second;
    const auto* const row = company.Config();
    return company.Lvl >= level && (quality == 0 || (row && row->company_quality >= quality));
  });
}

int64_t FurnitureIn(const RoomData& room, uint32_t category, uint32_t level) {
  if (room.RoomState != RoomState::Built) return 0;
  return std::ranges::count_if(room.ListFurData, [=](const Furniture& piece) {
    return piece.Category == category && piece.Lvl >= level;
  });
}

int64_t StaffIn(const RoomData& room, uint32_t kind, uint32_t level) {
  if (room.RoomState != RoomState::Built) return 0;
  return std::ranges::count_if(room.ListPropertyPersonData, [=](const auto& person) {
    return person->PersonId == kind && person->Lvl >= level;
  });
}

int64_t LevelOfProject(uint32_t id) {
  const BuildingData* const building = The<CityMapModel>().GetBuildingData(id);
  return building ? std::max(building->buildingLv, 0) : 0;
}

// Over the rooms of all buildings so far.
template <class Count>
int64_t SumOfRooms(Count&& countIn) {
  int64_t sum = 0;
  for (const auto& [name, room] : The<FloorData>().DicRoomData) sum += countIn(room);
  return sum;
}

int64_t Measure(const tTask& task) {
  const auto need = [&](size_t place) { return TaskInfo::Need(task, place); };
  const auto number = [&](size_t place) { return static_cast<int32_t>(need(place)); };
  const auto* const room = Table<Tables::tRoomType>::FindItemByID(need(0));
  switch (task.taskType) {
    case TaskType::unlockRoom:
      return room && RoomController::IsRoomUnLock(room->object_name);
    case TaskType::getStreamer:
      return The<CompanyData>().CompanyCount;
    case TaskType::AD:
      return The<NPCEventData>().cashADTimes;
    case TaskType::upgStreamer:
      return CompaniesFrom(0, number(1));
    case TaskType::upgTargetStreamer:
      return CompaniesFrom(number(1), number(2));
    case TaskType::upgStar:
      return BagController::GetStarNum();
    case TaskType::buyBuilding:
      return need(1) > 0 ? LevelOfProject(need(0))
                         : std::ranges::count(The<PropertyData>().boughtList, need(0)) > 0;
    case TaskType::buyFur:
      return SumOfRooms([&](const RoomData& each) { return FurnitureIn(each, need(2), need(1)); });
    case TaskType::getStaff:
      return SumOfRooms([&](const RoomData& each) { return StaffIn(each, need(2), need(1)); });
    case TaskType::targetAD:
      return 0;
    case TaskType::roomBuyFur: {
      const RoomData* const data = room ? The<FloorData>().DicRoomData.Find(room->object_name) : nullptr;
      return data ? FurnitureIn(*data, need(3), need(2)) : 0;
    }
  }
  return 0;
}

}  // namespace

void Task::Refresh() {
  if (isFinish) return;
  count = Measure(*config);
  isFinish = count >= Target(*config);
}

std::string Task::GetProcess() const {
  const int64_t target = Target(*config);
  return Engine::Format("{0}/{1}", std::min(count, target), target);
}

float Task::GetProcessValue() const {
  const int64_t target = Target(*config);
  return count < target ? static_cast<float>(count) / static_cast<float>(target) : 1;
}

}  // namespace Nuvor::Game
