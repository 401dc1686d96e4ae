/*
 * Shows picture, progress and text of the first task on a button that opens the task system. Show
 * reads the task anew on each call, so nothing but the view is kept here.
 */
#include "mainscreen/NextGoal.h"

#include "core/GamePlayer.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideData.h"
#include "mainscreen/tasks/TaskGoal.h"
#include "mainscreen/tasks/TaskModel.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {
namespace {

// The unit's value is the index, so a new unit needs its icon at the same place.
constexpr const char* icons[] = {"wrapped-gift", "star", "dollar-banknote", "hourglass-done",
                                 "clipboard"};  // by TaskGoal::Unit

}  // namespace

void NextGoal::Init(UIHostView& newView) {
  view = newView;
  Framework::UIHelper::OnButton(view->BtnGoal, [] { ControllerManager::OpenIfClosed(SystemEntry::Task); });
}

// New players have the hand, which shows enough.
void NextGoal::Show() {
  if (!view) return;
  // Only the first list counts; it must exist, but may be empty.
  std::vector<Task>& tasks = The<TaskModel>().allTask.front();
  const bool isShown = !tasks.empty() && The<GuideData>().HasLearntFirst();
  view->BtnGoal->Owner().SetActive(isShown);
  if (!isShown) return;
  const TaskGoal goal = TaskGoal::Of(tasks.front());
  view->ImgGoal->sprite = view->GetSprite(icons[static_cast<size_t>(goal.unit)]);
  view->SliderGoal->SetValue(goal.value);
  view->LblGoal->SetText(goal.text);
}

}  // namespace Nuvor::Game
