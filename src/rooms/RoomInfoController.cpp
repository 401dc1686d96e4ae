#include "rooms/RoomInfoController.h"

#include "core/ControllerManager.h"
#include "engine/scene/Classes.h"
#include "foundation/ULogger.h"
#include "rooms/MaterialTemplate.h"

namespace Nuvor::Game {

void RoomInfoController::RegisterClasses() { Engine::Classes::Add<MaterialTemplate>("MaterialTemplate"); }

void RoomInfoController::OnRegisterPersistentEvent() { panel.Register(); }

void RoomInfoController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  if (!visit.Begin()) {
    FirmWare::ULogger::Error(0, "Need set CurSelectRoomName");
    return ControllerManager::ExitSystem(SystemEntry::RoomInfo);
  }
  panel.Open();
}

void RoomInfoController::OnExited() {
  Controller::OnExited();
  visit.End();
  panel.Close();
}

}  // namespace Nuvor::Game
