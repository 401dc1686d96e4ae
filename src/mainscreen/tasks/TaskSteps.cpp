#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/HostEvents.h"
#include "engine/app/Driver.h"
#include "engine/base/Log.h"
#include "foundation/EventEmitter.h"
#include "mainscreen/UIHostView.h"
#include "mainscreen/tasks/TaskModel.h"
#include "presentation/UIManager.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver;

void Finish(std::string_view arguments) { The<TaskModel>().AddFinishTask(Driver::TakeNumber(arguments)); }

void Print(std::string_view) {
  for (std::vector<Task>& chain : The<TaskModel>().allTask) {
    if (chain.empty()) continue;
    chain.front().Refresh();
    Engine::Log::Information("task {0}: {1}", chain.front().Config().id, chain.front().GetProcess());
  }
}

void DoDaily(std::string_view arguments) {
  const uint32_t id = Driver::TakeNumber(arguments);
  for (uint32_t times = Driver::TakeNumber(arguments); times > 0; --times)
    Framework::EventEmitter::Emit(ActivityChangeEvent{.id = id});
}

void AddLit(const Engine::Object& parent, std::string& lit) {
  for (const auto& child : parent.Children()) {
    if (!child->IsSwitchedOn()) continue;
    const auto dot = child->Name() == "RedPoint" ? child->Get<Engine::Image>() : nullptr;
    if (dot && dot->IsEnabled()) lit += (lit.empty() ? "" : " ") + parent.Name();
    AddLit(*child, lit);
  }
}

void ExpectLit(std::string_view buttons) {
  std::string lit;
  AddLit(*Framework::UIManager::GetView<UIHostView>()->ViewRoot, lit);
  if (lit != buttons) throw Engine::StepFailed("those of " + lit);
}

}  // namespace

class TaskSteps {
 public:
  static void Add() {
    Driver::Add({"tasks", "", "prints the tasks that the player sees, and how far they are", Print});
    Driver::Add({"finish", "TASK", "the reward of a tTask was taken", Finish});
    Driver::Add({"lit", "[BUTTON...]", "the main screen has red dots on exactly these, from back to front",
                 ExpectLit});
    Driver::Add({"activity", "ACTIVITY TIMES", "a tActivity was done so often", DoDaily});
  }
};

template void Features::AddStepsOf<TaskSteps>();

}  // namespace Nuvor::Game
