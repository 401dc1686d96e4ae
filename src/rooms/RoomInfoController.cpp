/*
 * Runs one visit to a room: it starts the visit, shows either the panel or the question about the
 * contract, and closes the screens on exit. Both read the same visit, so it must have begun before
 * either opens.
 */
#include "rooms/RoomInfoController.h"

#include "core/MakeFeature.h"
#include "engine/scene/Classes.h"
#include "foundation/log/ULogger.h"
#include "foundation/systems/ControllerManager.h"
#include "rooms/MaterialTemplate.h"

namespace Nuvor::Game {

void RoomInfoController::RegisterClasses() { Engine::Classes::Add<MaterialTemplate>("MaterialTemplate"); }

void RoomInfoController::OnRegisterPersistentEvent() {
  panel.Register();
  renewal.Register();
  levelUp.Register();
  housewarming.Register();
}

void RoomInfoController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  if (!visit.Begin()) {
    FirmWare::ULogger::Error(0, "Need set CurSelectRoomName");
    return ControllerManager::ExitSystem(SystemEntry::RoomInfo);
  }
  // Only one of the two opens here; LeaveCandidates later tells by the open panel where to go back
  // to.
  if (startupParam == contractOver) return renewal.Open();
  panel.Open();
}

// Those who came from a contract that was over have seen all that they wanted here.
void RoomInfoController::LeaveCandidates() { panel.IsOpen() ? candidates.Close() : renewal.Leave(); }

void RoomInfoController::OnExited() {
  Controller::OnExited();
  visit.End();
  panel.Close();
  candidates.Close();
  contract.Close();
  renewal.Close();
  levelUp.Close();
}

template std::shared_ptr<Controller> Features::NewController<RoomInfoController>();
template void Features::AddClasses<RoomInfoController>();

}  // namespace Nuvor::Game
