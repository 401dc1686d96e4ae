/*
 * Lets the Driver play the employees' stories through named steps. Add registers a handler for
 * each step name; the handler reads its arguments from the text and passes them to TreeHoldModel
 * or, for a story told now, emits DisplayTreeChatEvent.
 */
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "engine/app/Driver.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "story/TreeHoldModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver;

void Tell(std::string_view arguments) {
  The<TreeHoldModel>().FinishCondition(Driver::TakeNumber(arguments), 0, 0);
}

void Hear(std::string_view arguments) {
  Framework::EventEmitter::Emit(DisplayTreeChatEvent{.conditionId = Driver::TakeNumber(arguments)});
}

void End(std::string_view arguments) {
  // Taken in a statement of its own, because C++ leaves the order in which function arguments are
  // evaluated open, and the ending must be read before the seconds.
  const uint32_t ending = Driver::TakeNumber(arguments);
  The<TreeHoldModel>().AddEndInfo(
      ending, Framework::DateTimeExtensions::NowSeconds() + Driver::TakeNumber(arguments));
}

void Decorate(std::string_view name) { The<TreeHoldModel>().AddTreeHoleDecoration(std::string(name)); }

}  // namespace

class TreeHoldSteps {
 public:
  static void Add() {
    Driver::Add({"story", "STORY", "an employee has told it, by its tTreeholeCondition id", Tell});
    Driver::Add({"hear", "STORY", "an employee tells it now", Hear});
    Driver::Add({"ending", "ENDING SECONDS", "it went on so, and brings a reward then", End});
    Driver::Add({"decoration", "NAME", "a trace of it appears in the building", Decorate});
  }
};

template void Features::AddStepsOf<TreeHoldSteps>();

}  // namespace Nuvor::Game
