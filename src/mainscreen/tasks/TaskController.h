#pragma once

#include "foundation/systems/Controller.h"
#include "mainscreen/tasks/Task.h"
#include "mainscreen/tasks/UITaskView.h"
#include "presentation/ui/Screen.h"

namespace Nuvor::Game {

// The task panel: takes the player to a task's place, and pays for what is done.
class TaskController final : public Controller {
 public:
  TaskController();
  void OnStartup(int32_t startupParam) override;
  void OnExited() override;

 private:
  void Init(UITaskView& view);
  void RefreshView();
  void ShowCard(size_t chain);
  void ClickTaskBtn(size_t chain);
  void Claim(const Tables::tTask& task, size_t chain);

  Framework::Screen<UITaskView> screen{eVIEW_ID::TASK_VIEW, SystemEntry::Task,
                                       [this](UITaskView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
