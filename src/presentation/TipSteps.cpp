#include "presentation/TipSteps.h"

#include "core/ControllerManager.h"
#include "core/EventCollection.h"
#include "engine/app/Driver.h"
#include "foundation/EventEmitter.h"

namespace Nuvor::Game {
namespace {

void Say(std::string_view text) {
  if (!ControllerManager::SystemIsOpened(SystemEntry::TipsController))
    ControllerManager::OpenSystem(SystemEntry::TipsController);
  EventCollection::TipsEvent.Param = {std::string(text), 0.5f};
  Framework::EventEmitter::Emit(EventCollection::TipsEvent);
}

void Ask(std::string_view text) {
  EventCollection::BtnTipsEvent.Param = {std::string(text), "", [] { Say("Yes"); }};
  Framework::EventEmitter::Emit(EventCollection::BtnTipsEvent);
}

}  // namespace

void AddTipSteps() {
  Engine::Driver::Add({"say", "TEXT", "a short message rises", Say});
  Engine::Driver::Add({"ask", "TEXT", "a question; confirming it says Yes", Ask});
}

}  // namespace Nuvor::Game
