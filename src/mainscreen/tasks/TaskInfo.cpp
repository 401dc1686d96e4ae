/*
 * Answers small questions about a task's row: its required numbers, the room it names, the stars
 * still missing and the letter of a company rank. Need() gives 0 for a place the row doesn't fill,
 * so callers can read optional numbers without checking the size.
 */
#include "mainscreen/tasks/TaskInfo.h"

#include <algorithm>
#include <array>

#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "mainscreen/tasks/TaskKind.h"

namespace Nuvor::Game {

using Tables::tTask;

uint32_t TaskInfo::Need(const tTask& task, size_t place) {
  return place < task.taskRequire.size() ? task.taskRequire[place] : 0;
}

const RoomData* TaskInfo::RoomOf(const tTask& task) {
  const auto* const row = Table<Tables::tRoomType>::FindItemByID(Need(task, 0));
  return row ? The<RoomModel>().GetRoomData(row->object_name) : nullptr;
}

uint32_t TaskInfo::StarsMissing(const tTask& task) {
  const auto stars = static_cast<int32_t>(BagController::GetStarNum());
  // Subtracts as signed numbers: 150 needed and 160 owned gives -10, which becomes 0 instead of a
  // huge unsigned count.
  return static_cast<uint32_t>(std::max(TaskKind::Of(task).stars(task) - stars, 0));
}

std::string_view TaskInfo::GetRank(uint32_t lvl) {
  static constexpr std::array<std::string_view, 7> ranks = {"D", "C", "B", "A", "S", "SS", "SSS"};
  return lvl >= 1 && lvl <= ranks.size() ? ranks[lvl - 1] : "";
}

}  // namespace Nuvor::Game
