/*
 * Gives the driver two commands that bring up a message or a question with the text they are
 * given.
 */
#include "presentation/TipSteps.h"

#include "core/ControllerManager.h"
#include "core/Tips.h"
#include "engine/app/Driver.h"

namespace Nuvor::Game {
namespace {

void Say(std::string_view text) {
  if (!ControllerManager::SystemIsOpened(SystemEntry::TipsController))
    ControllerManager::OpenSystem(SystemEntry::TipsController);
  Tips::ShowTips(std::string(text));
}

void Ask(std::string_view text) {
  // Confirming goes through Say, which first opens the tips system if it is closed.
  Tips::ShowBtnTips(
      std::string(text), [] { Say("Yes"); }, "");
}

}  // namespace

void AddTipSteps() {
  Engine::Driver::Add({"say", "TEXT", "a short message rises", Say});
  Engine::Driver::Add({"ask", "TEXT", "a question; confirming it says Yes", Ask});
}

}  // namespace Nuvor::Game
