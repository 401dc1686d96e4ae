/*
 * Gives the Driver steps that move tasks on, print them, and check the ways and the red dots of
 * the main screen. TaskSteps::Add ties each step's name to a function, which takes its arguments
 * from the text and works on the same models and events as the game. A check that fails throws
 * StepFailed.
 */
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/HostEvents.h"
#include "core/tables/Table.h"
#include "engine/app/Driver.h"
#include "engine/base/Log.h"
#include "engine/base/TextFormat.h"
#include "foundation/events/EventEmitter.h"
#include "mainscreen/UIHostView.h"
#include "mainscreen/tasks/ActivityWay.h"
#include "mainscreen/tasks/TaskModel.h"
#include "mainscreen/tasks/TaskWay.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver;

// Goes past Claim: the task needn't be done, and no reward is paid.
void Finish(std::string_view arguments) { The<TaskModel>().AddFinishTask(Driver::TakeNumber(arguments)); }

void Print(std::string_view) {
  for (std::vector<Task>& chain : The<TaskModel>().allTask) {
    if (chain.empty()) continue;
    chain.front().Refresh();
    Engine::Log::Information("task {0}: {1}", chain.front().Config().id, chain.front().GetProcess());
  }
}

void DoDaily(std::string_view arguments) {
  // The order of the two calls matters, since each takes the next number: "7 3" sends three events
  // for activity 7.
  const uint32_t id = Driver::TakeNumber(arguments);
  for (uint32_t times = Driver::TakeNumber(arguments); times > 0; --times)
    Framework::EventEmitter::Emit(ActivityChangeEvent{.id = id});
}

// For all that is left to do, whether the player sees it yet or not.
void ExpectWays(std::string_view) {
  // Collects the ids of both tables before it throws, so that one run names all that lead nowhere.
  std::string lost;
  for (const Tables::tTask& row : Table<Tables::tTask>::TableValues()) {
    Task task(row);
    task.Refresh();
    // TaskWay::To is empty for any other ifIndex, so those rows don't count as lost.
    if (!task.IsFinish() && row.ifIndex == 1 && !TaskWay::To(row)) lost += Engine::Format(" {0}", row.id);
  }
  for (const Tables::tActivity& row : Table<Tables::tActivity>::TableValues())
    if (row.isGoto == 1 && !ActivityWay::To(row)) lost += Engine::Format(" {0}", row.id);
  if (!lost.empty()) throw Engine::StepFailed("no way leads to" + lost);
}

// The first RedPoint right below an object of this name decides. It is lit only when the button is
// switched on and the picture of the dot is enabled.
bool IsLit(std::string_view button) {
  const auto host = Framework::UIManager::GetView<UIHostView>();
  for (const auto& dot : host->ViewRoot->GetAllBelow<Engine::Image>()) {
    const Engine::Object& object = dot->Owner();
    if (object.Name() == "RedPoint" && object.Parent()->Name() == button)
      return object.Parent()->IsSwitchedOn() && dot->IsEnabled();
  }
  // A name that isn't found throws instead of giving false, or else ExpectUnlit would pass for a
  // misspelt button.
  throw Engine::StepFailed("the main screen has no red dot there");
}

void ExpectLit(std::string_view button) {
  if (!IsLit(button)) throw Engine::StepFailed("it isn't");
}
void ExpectUnlit(std::string_view button) {
  if (IsLit(button)) throw Engine::StepFailed("it is lit");
}

}  // namespace

class TaskSteps {
 public:
  static void Add() {
    Driver::Add({"tasks", "", "prints the tasks that the player sees, and how far they are", Print});
    Driver::Add({"ways", "", "each task that isn't done yet, and what can be done every day, leads somewhere",
                 ExpectWays});
    Driver::Add({"finish", "TASK", "the reward of a tTask was taken", Finish});
    Driver::Add({"lit", "BUTTON", "this button of the main screen has its red dot", ExpectLit});
    Driver::Add({"unlit", "BUTTON", "and this one has none", ExpectUnlit});
    Driver::Add({"activity", "ACTIVITY TIMES", "a tActivity was done so often", DoDaily});
  }
};

template void Features::AddStepsOf<TaskSteps>();

}  // namespace Nuvor::Game
