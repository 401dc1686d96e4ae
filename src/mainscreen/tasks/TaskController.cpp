/*
 * Drives the task panel, which shows the front task of every chain in TaskModel plus the share
 * card. RefreshView() runs each second and after a claim, measures those tasks anew and fills
 * their cards. A tap comes in through ClickTaskBtn(), which either claims a finished task or
 * leaves the panel and starts the trip to the task's place. Claim() pays at once, or passes a
 * callback to the full purse question or the doubling tip, and the task is then marked as finished
 * when that callback runs.
 */
#include "mainscreen/tasks/TaskController.h"

#include <algorithm>
#include <utility>

#include "building/FloorModel.h"
#include "core/DisaplyString.h"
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
#include "mainscreen/HostModel.h"
#include "mainscreen/tasks/ShareTask.h"
#include "mainscreen/tasks/TaskInfo.h"
#include "mainscreen/tasks/TaskKind.h"
#include "mainscreen/tasks/TaskModel.h"
#include "mainscreen/tasks/TaskWay.h"
#include "phone/PhoneModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {
namespace {

using Tables::tTask;

const TextId listText{8300}, shortListText{8308}, emptyListText{8305}, rivalText{8313}, firstText{34053};

void Exit() { ControllerManager::ExitSystem(SystemEntry::Task); }

TaskItem::Button ButtonOf(const Task& task) {
  if (task.IsFinish()) return TaskItem::Button::Claim;
  // Go needs a trip that exists right now; without one the card shows NotYet, whose taps TaskItem
  // drops.
  return TaskWay::To(task.Config()) ? TaskItem::Button::Go : TaskItem::Button::NotYet;
}

std::string StarsToGo(const tTask& task) {
  const uint32_t missing = TaskInfo::StarsMissing(task);
  return missing == 0 ? std::string() : DisaplyString::StarsToGo(missing);
}

// From this reward on the player is asked whether it shall be doubled.
int32_t DoublingBegins(bool isCash) {
  const auto* const building = Table<Tables::tProperty>::FindItemByID(The<FloorData>().BuildingId);
  const size_t place = isCash ? 0 : 1;
  // Place 0 of double_reward holds the limit for cash, place 1 that for other currency. Without an
  // entry, INT32_MAX puts the limit out of reach of ordinary rewards.
  return building && building->double_reward.size() > place ? building->double_reward[place] : INT32_MAX;
}

// Who is next among the rich is a goal at any time, once the player has a phone to look at.
std::string WordsOfMissTang() {
  using Framework::LanguageUtility;
  const PhoneModel& phone = The<PhoneModel>();
  const int32_t rank = phone.GetRank();
  // The rank is tested before it is used as an index: rank 4 reads entry 3, and rank 0 would fall
  // off the front of the list.
  if (rank > 0 && HostModel::IsTownOpen()) {
    const RankItem& next = phone.GetRankList()[static_cast<size_t>(rank - 1)];
    return LanguageUtility::ToWords(rivalText, next.name, next.value - BagController::GetNetWorth());
  }
  const auto& chains = The<TaskModel>().allTask;
  const auto empty = std::ranges::count_if(chains, [](const auto& tasks) { return tasks.empty(); });
  // With three chains: three empty ones give emptyListText, one or two give shortListText, and
  // none leaves the choice to the rank.
  if (std::cmp_equal(empty, chains.size())) return LanguageUtility::ToWords(emptyListText);
  if (empty > 0) return LanguageUtility::ToWords(shortListText);
  return LanguageUtility::ToWords(rank == 0 ? firstText : listText);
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
  The<PhoneModel>().NofitySorting();
  screen.Open();
}

void TaskController::OnExited() {
  Controller::OnExited();
  screen.Close();
}

void TaskController::Init(UITaskView& view) {
  Framework::UIHelper::OnClose(view.btn_quit, [] { Exit(); });
  // Captures the chain's index and not a task, so a tap finds whichever task is at the front by
  // then.
  for (size_t chain = 0; chain < The<TaskModel>().allTask.size(); ++chain)
    view.Item(chain).Init([this, chain] { ClickTaskBtn(chain); });
  ShareTask::Init(view.DailyItem);
}

void TaskController::RefreshView() {
  // The callback of Claim() may come after the panel was closed; then there is nothing to fill.
  if (!screen) return;
  const auto& chains = The<TaskModel>().allTask;
  for (size_t chain = 0; chain < chains.size(); ++chain) ShowCard(chain);
  screen->words->SetText(WordsOfMissTang());
  ShareTask::Show(screen->DailyItem);
  screen->MakeRoom(ShareTask::IsOpen());
}

void TaskController::ShowCard(size_t chain) {
  std::vector<Task>& tasks = The<TaskModel>().allTask[chain];
  TaskItem& card = screen->Item(chain);
  if (tasks.empty()) return card.ShowAllDone();
  Task& task = tasks.front();
  // Must come before the button and the progress are read, as both use what Refresh() stores.
  task.Refresh();
  const tTask& row = task.Config();
  const TaskKind& kind = TaskKind::Of(row);
  const std::string icon = kind.ownIcon ? kind.ownIcon(row) : kind.icon;
  const TaskItem::Button button = ButtonOf(task);
  // Pictures whose names start with "task-" are drawn at whole size, others as smaller icons. The
  // missing stars replace the word on the button only while it is Go.
  card.Show({.id = row.id,
             .icon = screen->GetSprite(icon),
             .isWholePicture = icon.starts_with("task-"),
             .name = kind.words(row),
             .process = task.GetProcess(),
             .processValue = task.GetProcessValue(),
             .reward = row.reward,
             .currency = row.currencyType,
             .button = button,
             .firstNeeds = button == TaskItem::Button::Go ? StarsToGo(row) : ""});
}

void TaskController::ClickTaskBtn(size_t chain) {
  const std::vector<Task>& tasks = The<TaskModel>().allTask[chain];
  if (tasks.empty()) return;
  const tTask& row = tasks.front().Config();
  // Goes by what the last ShowCard() stored, so a tap on Claim matches the button the player saw.
  if (tasks.front().IsFinish()) return Claim(row, chain);
  const Trip way = TaskWay::To(row);
  if (!way) return;
  // The trip is fetched before leaving and started after it, when the panel has already been told
  // to go.
  Exit();
  way();
}

// A reward that has no room is given up, and a large one may be doubled: both end here when the player has
// decided.
void TaskController::Claim(const tTask& task, size_t chain) {
  // Comes before the report, so a refused claim leaves no event behind.
  if (!The<TaskModel>().MayClaim(task.id)) return;
  Report(task);
  // Marks the task as finished without paying anything. It may run much later, so it holds the id
  // instead of the row and checks whether the screen is still there.
  const auto finish = [this, chain, id = task.id] {
    if (screen) screen->Item(chain).Stamp();
    The<TaskModel>().AddFinishTask(id);
    RefreshView();
  };
  const bool isCash = task.currencyType == BagController::id_SOURCE_CASH;
  if (isCash && FullPurse::AsksFirst(finish)) return;
  // With a cash limit of 500, a reward of 500 goes to the tip and one of 499 is paid right here.
  if (task.reward >= DoublingBegins(isCash)) {
    return Framework::EventEmitter::Emit(DoubleTipsEvent{.rewardType = task.currencyType,
                                                         .rewardNum = static_cast<uint32_t>(task.reward),
                                                         .callback = finish});
  }
  // Read before Stamp(), which hides the card that holds the reward's picture.
  const Engine::Vector2 from = screen->Item(chain).RewardPixel();
  // Copies the card as it looks now, so it must come before RefreshView() fills in the next task.
  screen->Item(chain).Stamp();
  The<TaskModel>().Claim(task.id, from, TaskItem::stamping);
  RefreshView();
}

template std::shared_ptr<Controller> Features::NewController<TaskController>();

}  // namespace Nuvor::Game
