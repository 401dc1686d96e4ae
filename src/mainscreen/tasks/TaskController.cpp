#include "mainscreen/tasks/TaskController.h"

#include <algorithm>

#include "building/FloorModel.h"
#include "building/RoomController.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/WalletEvents.h"
#include "core/tables/CityTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/FullPurse.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/native/GameAnalytics.h"
#include "foundation/systems/ControllerManager.h"
#include "mainscreen/tasks/ShareTask.h"
#include "mainscreen/tasks/TaskInfo.h"
#include "mainscreen/tasks/TaskModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {
namespace {

using Tables::tTask;

const TextId oneStarText{8306}, starsText{8307}, emptyListText{8305};

void Exit() { ControllerManager::ExitSystem(SystemEntry::Task); }

// Some kinds of furniture have a picture of their own; of the others it is the simplest piece.
std::string PieceOf(uint32_t category) {
  const std::pair<uint32_t, const char*> pictures[] = {{FloorModel::_officeDeskId, "task-desk"},
                                                       {103113, "task-plant"},
                                                       {103116, "task-coffee"},
                                                       {103121, "task-power"}};
  const auto* const picture = std::ranges::find(pictures, category, &std::pair<uint32_t, const char*>::first);
  if (picture != std::end(pictures)) return picture->second;
  const auto* const row = RoomController::GetFurConfigByCateAndLvl(category, 1);
  return row ? row->icon : "task-desk";
}

std::string IconOf(const tTask& task) {
  switch (task.taskType) {
    case TaskType::unlockRoom:
      return "task-room";
    case TaskType::getStreamer:
      return "task-company";
    case TaskType::AD:
    case TaskType::targetAD:
      return "task-advert";
    case TaskType::upgStreamer:
    case TaskType::upgTargetStreamer:
      return "task-level";
    case TaskType::upgStar:
      return "task-stars";
    case TaskType::buyBuilding:
      return "task-house";
    case TaskType::buyFur:
      return PieceOf(TaskInfo::Need(task, 2));
    case TaskType::roomBuyFur:
      return PieceOf(TaskInfo::Need(task, 3));
    case TaskType::getStaff:
      return "task-staff";
  }
  return "task-room";
}

TaskItem::Button ButtonOf(const Task& task) {
  if (task.IsFinish()) return TaskItem::Button::Claim;
  return task.Config().ifIndex == 1 ? TaskItem::Button::Go : TaskItem::Button::NotYet;
}

std::string StarsToGo(const tTask& task) {
  const uint32_t missing = TaskInfo::StarsMissing(task);
  if (missing == 0) return {};
  return Framework::LanguageUtility::ToWords(missing == 1 ? oneStarText : starsText, missing);
}

// From this reward on the player is asked whether it shall be doubled.
int32_t DoublingBegins(bool isCash) {
  const auto* const building = Table<Tables::tProperty>::FindItemByID(The<FloorData>().BuildingId);
  const size_t place = isCash ? 0 : 1;
  return building && building->double_reward.size() > place ? building->double_reward[place] : INT32_MAX;
}

void Report(const tTask& task) {
  GameAnalytics::NewBusinessEvent("gt_task",
                                  {{"task_id", task.id},
                                   {"task_name", Framework::LanguageUtility::ToWords(task.taskCopy)},
                                   {"task_type", task.type == 0 ? "主线任务" : "任务"}});
}

}  // namespace

// Rooms are finished and companies grow while the player reads.
TaskController::TaskController() {
  screen.EachSecond([this](UITaskView&) { RefreshView(); });
}

void TaskController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  screen.Open();
}

void TaskController::OnExited() {
  Controller::OnExited();
  screen.Close();
}

void TaskController::Init(UITaskView& view) {
  Framework::UIHelper::OnClose(view.btn_quit, [] { Exit(); });
  for (size_t chain = 0; chain < The<TaskModel>().allTask.size(); ++chain)
    view.Item(chain).Init([this, chain] { ClickTaskBtn(chain); });
  ShareTask::Init(view.DailyItem);
}

void TaskController::RefreshView() {
  if (!screen) return;
  for (size_t chain = 0; chain < The<TaskModel>().allTask.size(); ++chain) {
    std::vector<Task>& tasks = The<TaskModel>().allTask[chain];
    TaskItem& card = screen->Item(chain);
    if (tasks.empty()) {
      card.ShowAllDone();
      continue;
    }
    Task& task = tasks.front();
    task.Refresh();
    const tTask& row = task.Config();
    const std::string icon = IconOf(row);
    const TaskItem::Button button = ButtonOf(task);
    card.Show({.id = row.id,
               .icon = screen->GetSprite(icon),
               .isWholePicture = icon.starts_with("task-"),
               .name = TaskInfo::FormatTaskName(row),
               .process = task.GetProcess(),
               .processValue = task.GetProcessValue(),
               .reward = row.reward,
               .currency = row.currencyType,
               .button = button,
               .firstNeeds = button == TaskItem::Button::Go ? StarsToGo(row) : ""});
  }
  if (std::ranges::all_of(The<TaskModel>().allTask, [](const auto& tasks) { return tasks.empty(); }))
    screen->words->SetText(Framework::LanguageUtility::ToWords(emptyListText));
  ShareTask::Show(screen->DailyItem);
  screen->MakeRoom(ShareTask::IsOpen());
}

void TaskController::ClickTaskBtn(size_t chain) {
  const std::vector<Task>& tasks = The<TaskModel>().allTask[chain];
  if (tasks.empty()) return;
  const Task& task = tasks.front();
  const tTask& row = task.Config();
  if (task.IsFinish()) return Claim(row, chain);
  Exit();
  TaskInfo::DoJump(row);
}

void TaskController::Claim(const tTask& task, size_t chain) {
  const bool isCash = task.currencyType == BagController::id_SOURCE_CASH;
  const auto finish = [this, chain, id = task.id] {
    if (screen) screen->Item(chain).Stamp();
    FinishTask(id);
  };
  Report(task);
  if (!isCash && task.currencyType != BagController::id_SOURCE_DIAMOND) return;
  if (isCash && FullPurse::IsFull()) return FullPurse::OfferGivingUp(finish);
  const auto reward = static_cast<uint32_t>(std::max(task.reward, 0));
  if (task.reward >= DoublingBegins(isCash)) {
    return Framework::EventEmitter::Emit(
        DoubleTipsEvent{.rewardType = task.currencyType, .rewardNum = reward, .callback = finish});
  }
  BagController::AddItem(EAddWay::Task, task.currencyType, reward, screen->Item(chain).RewardPixel(), {},
                         TaskItem::stamping);
  finish();
}

void TaskController::FinishTask(uint32_t taskId) {
  The<TaskModel>().AddFinishTask(taskId);
  RefreshView();
}

template std::shared_ptr<Controller> Features::NewController<TaskController>();

}  // namespace Nuvor::Game
