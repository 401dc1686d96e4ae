#pragma once

#include <memory>

#include "engine/base/OrderedMap.h"
#include "foundation/systems/Controller.h"
#include "foundation/systems/SystemEntry.h"

namespace Nuvor::Game {

// Opens, pauses and closes the systems of the game. What can't be done is logged and changes nothing.
class ControllerManager {
 public:
  // Takes the place of one registered before.
  static void RegisterController(SystemEntry entry, std::shared_ptr<Controller> controller);

  // Whether the game has it.
  static bool IsRegistered(SystemEntry entry) { return Controllers.Contains(entry); }

  static void OpenSystem(SystemEntry entry, int32_t startupParam = 0);
  // The same, unless it is open already.
  static void OpenIfClosed(SystemEntry entry, int32_t startupParam = 0);
  static void ExitSystem(SystemEntry entry);
  static bool SystemIsOpened(SystemEntry entry);

  // Open or not.
  static void PauseSystem(SystemEntry entry, bool isPause);
  static void PauseAllSystem(bool isPause);

  // At the end of the program.
  static void Clear();

 private:
  static Controller* Find(SystemEntry entry);
  static Engine::OrderedMap<SystemEntry, std::shared_ptr<Controller>> Controllers;
};

}  // namespace Nuvor::Game
