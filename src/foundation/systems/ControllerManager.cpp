/*
 * Keeps one controller for each registered entry and passes opening, pausing and exiting on to it.
 * Opening, exiting and pausing a single system go through Find, which logs an unregistered entry
 * and gives null, so its callers only have to stop there. Whether a system is open is read from
 * the controller's own IsOpen, which its OnStartup and OnExited set.
 */
#include "foundation/systems/ControllerManager.h"

#include "foundation/log/ULogger.h"

namespace Nuvor::Game {

using FirmWare::ULogger;

Engine::OrderedMap<SystemEntry, std::shared_ptr<Controller>> ControllerManager::Controllers;

void ControllerManager::RegisterController(SystemEntry entry, std::shared_ptr<Controller> controller) {
  // Stored before the handler runs, so the controller can already be found under its entry from
  // inside OnRegisterPersistentEvent.
  Controllers.Set(entry, controller);
  controller->OnRegisterPersistentEvent();
}

Controller* ControllerManager::Find(SystemEntry entry) {
  if (const auto* const controller = Controllers.Find(entry)) return controller->get();
  ULogger::Error(0, "systementry {0} is not bind with controller", entry);
  return nullptr;
}

void ControllerManager::OpenSystem(SystemEntry entry, int32_t startupParam) {
  Controller* const controller = Find(entry);
  if (!controller) return;
  if (controller->IsOpen) return ULogger::Error(0, "SystemEntry {0} is areadly Opened!", entry);
  controller->OnStartup(startupParam);
}

void ControllerManager::OpenIfClosed(SystemEntry entry, int32_t startupParam) {
  // An unregistered entry counts as closed, so it goes on to OpenSystem, which stops there as
  // well.
  if (!SystemIsOpened(entry)) OpenSystem(entry, startupParam);
}

void ControllerManager::ExitSystem(SystemEntry entry) {
  Controller* const controller = Find(entry);
  if (!controller) return;
  if (!controller->IsOpen) return ULogger::Error(0, "SystemEntry {0} is not Opened!", entry);
  controller->OnExited();
}

bool ControllerManager::SystemIsOpened(SystemEntry entry) {
  const Controller* const controller = Find(entry);
  return controller && controller->IsOpen;
}

static void SetPause(Controller& controller, bool isPause) {
  // OnLogicPause hears changes only: after two pauses in a row, one resume is enough.
  if (controller.IsPause == isPause) return;
  controller.IsPause = isPause;
  controller.OnLogicPause(isPause);
}

void ControllerManager::PauseSystem(SystemEntry entry, bool isPause) {
  if (Controller* const controller = Find(entry)) SetPause(*controller, isPause);
}

void ControllerManager::PauseAllSystem(bool isPause) {
  for (const auto& [entry, controller] : Controllers) SetPause(*controller, isPause);
}

void ControllerManager::Clear() { Controllers = {}; }

}  // namespace Nuvor::Game
