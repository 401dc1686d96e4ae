/*
 * Boils a task down to one short line and a bar for a small place. Of() refreshes the task and
 * then goes through the cases in order: finished, stars missing, a price to save for, a room being
 * built, and otherwise the plain count. The first that applies decides the unit, so cash shows up
 * only when the stars suffice.
 */
#include "mainscreen/tasks/TaskGoal.h"

#include <algorithm>

#include "building/RoomData.h"
#include "building/newroom/BuildTimer.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "foundation/KnownIds.h"
#include "mainscreen/tasks/TaskInfo.h"
#include "mainscreen/tasks/TaskKind.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

using Tables::tTask;

const TextId claimText{12};

const RoomData* RoomOnItsWay(const tTask& task) {
  const RoomData* const room = task.taskType == TaskType::unlockRoom ? TaskInfo::RoomOf(task) : nullptr;
  return room && room->RoomState == RoomState::Building ? room : nullptr;
}

}  // namespace

TaskGoal TaskGoal::Of(Task& task) {
  task.Refresh();
  if (task.IsFinish()) return {Unit::Reward, Framework::LanguageUtility::ToWords(claimText), 1};
  const tTask& row = task.Config();
  const TaskKind& kind = TaskKind::Of(row);
  const auto share = [](int64_t has, int64_t needs) {
    return std::min(static_cast<float>(has) / static_cast<float>(needs), 1.0f);
  };
  const std::string name = kind.aim(row);
  if (TaskInfo::StarsMissing(row) > 0) {
    // With 128 stars and 22 missing this gives 128/150 and a bar at about 0.85.
    const int64_t has = BagController::GetStarNum(), needs = has + TaskInfo::StarsMissing(row);
    return {Unit::Stars, Engine::Format("{0} · {1}/{2}", name, has, needs), share(has, needs)};
  }
  if (const int64_t price = kind.price(row); price > 0) {
    const float saved = share(BagController::GetCashNum(), price);
    // The cast cuts off the fraction: 2000 of 3000 is shown as 66%.
    return {Unit::Cash, Engine::Format("{0} · {1}%", name, static_cast<int32_t>(saved * 100)), saved};
  }
  // Reached because the price of a room is 0 once it is being built.
  if (const RoomData* const room = RoomOnItsWay(row)) {
    return {Unit::Time,
            name + " · " + Framework::LanguageUtility::Duration(BuildTimer::SecondsLeft(room->BuildTime)),
            BuildTimer::Progress(room->BuildTime, room->RoomConfig->unlock_times)};
  }
  const std::string process = name.empty() ? task.GetProcess() : name + " · " + task.GetProcess();
  return {row.taskType == TaskType::upgStar ? Unit::Stars : Unit::Pieces, process, task.GetProcessValue()};
}

}  // namespace Nuvor::Game
