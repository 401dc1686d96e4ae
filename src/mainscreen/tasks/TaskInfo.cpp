#include "mainscreen/tasks/TaskInfo.h"

#include <algorithm>
#include <array>

#include "building/RoomController.h"
#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "core/tables/CityTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

using Framework::LanguageUtility;
using Tables::tTask;

template <class Row>
std::string NameOf(const Row* row) {
  return row ? LanguageUtility::ToWords(row->name) : "";
}

std::string RoomName(const tTask& task) {
  return NameOf(Table<Tables::tRoomType>::FindItemByID(TaskInfo::Need(task, 0)));
}

std::string PieceName(const tTask& task, size_t category, size_t level) {
  return NameOf(
      RoomController::GetFurConfigByCateAndLvl(TaskInfo::Need(task, category), TaskInfo::Need(task, level)));
}

}  // namespace

uint32_t TaskInfo::Need(const tTask& task, size_t place) {
  return place < task.taskRequire.size() ? task.taskRequire[place] : 0;
}

const RoomData* TaskInfo::RoomOf(const tTask& task) {
  const auto* const row = Table<Tables::tRoomType>::FindItemByID(Need(task, 0));
  return row ? The<RoomModel>().GetRoomData(row->object_name) : nullptr;
}

uint32_t TaskInfo::StarsMissing(const tTask& task) {
  int32_t need = 0;
  if (task.taskType == TaskType::unlockRoom) {
    const RoomData* const room = RoomOf(task);
    if (room && room->RoomState == RoomState::NotBuilt) need = room->RoomConfig->star;
  }
  if (task.taskType == TaskType::buyBuilding) {
    const auto* const building = Table<Tables::tProperty>::FindItemByID(Need(task, 0));
    if (building) need = building->starNeed;
  }
  const auto stars = static_cast<int32_t>(BagController::GetStarNum());
  return static_cast<uint32_t>(std::max(need - stars, 0));
}

std::string_view TaskInfo::GetRank(uint32_t lvl) {
  static constexpr std::array<std::string_view, 7> ranks = {"D", "C", "B", "A", "S", "SS", "SSS"};
  return lvl >= 1 && lvl <= ranks.size() ? ranks[lvl - 1] : "";
}

std::string TaskInfo::NameOfAim(const tTask& task) {
  switch (task.taskType) {
    case TaskType::unlockRoom:
      return RoomName(task);
    case TaskType::buyBuilding:
      return NameOf(Table<Tables::tProperty>::FindItemByID(Need(task, 0)));
    case TaskType::buyFur:
      return PieceName(task, 2, 1);
    default:
      return "";
  }
}

std::string TaskInfo::FormatTaskName(const tTask& task) {
  const auto need = [&](size_t place) { return Need(task, place); };
  switch (task.taskType) {
    case TaskType::unlockRoom:
      return LanguageUtility::ToWords(task.taskCopy, NameOfAim(task));
    case TaskType::buyBuilding:
      return LanguageUtility::ToWords(task.taskCopy, NameOfAim(task), need(1));
    case TaskType::buyFur:
      return LanguageUtility::ToWords(task.taskCopy, need(0), need(1), NameOfAim(task));
    case TaskType::upgTargetStreamer:
      return LanguageUtility::ToWords(task.taskCopy, need(0), GetRank(need(1)), need(2));
    case TaskType::roomBuyFur:
      return LanguageUtility::ToWords(task.taskCopy, RoomName(task), need(1), PieceName(task, 3, 2));
    default:
      return LanguageUtility::ToWords(task.taskCopy, need(0), need(1));
  }
}

}  // namespace Nuvor::Game
