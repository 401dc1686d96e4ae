#include "rooms/RoomInfoController.h"

#include "core/ControllerManager.h"
#include "core/MakeFeature.h"
#include "core/events/FloorEvents.h"
#include "core/events/WalletEvents.h"
#include "engine/scene/Classes.h"
#include "foundation/EventEmitter.h"
#include "foundation/TimerMgr.h"
#include "foundation/ULogger.h"
#include "rooms/MaterialTemplate.h"

namespace Nuvor::Game {

void RoomInfoController::RegisterClasses() { Engine::Classes::Add<MaterialTemplate>("MaterialTemplate"); }

void RoomInfoController::OnRegisterPersistentEvent() {
  Framework::EventEmitter::Register<&RoomInfoController::OnMoney>(this);
  panel.Register();
  levelUp.Register();
}

void RoomInfoController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  if (!visit.Begin()) {
    FirmWare::ULogger::Error(0, "Need set CurSelectRoomName");
    return ControllerManager::ExitSystem(SystemEntry::RoomInfo);
  }
  ticker = Framework::TimerMgr::StartTimeTick(
      1, {}, Framework::TickCallback::Make<&RoomInfoController::EachSecond>(this), {}, INT32_MAX, 1);
  if (startupParam == contractOver) return renewal.Open();
  panel.Open();
}

// What was too dear may not be any more.
void RoomInfoController::OnMoney(BagItemNumChangeEvent&) {
  panel.ShowPrice();
  contract.ShowPrice();
  renewal.ShowPrice();
}

void RoomInfoController::EachSecond() {
  panel.ShowExperience();
  candidates.ShowTime();
}

// Those who came from a contract that was over have seen all that they wanted.
void RoomInfoController::LeaveCandidates() {
  if (!panel.IsOpen()) return ControllerManager::ExitSystem(SystemEntry::RoomInfo);
  candidates.Close();
}

void RoomInfoController::OnExited() {
  Controller::OnExited();
  visit.End();
  Framework::TimerMgr::CancelTicker(ticker);
  panel.Close();
  candidates.Close();
  contract.Close();
  renewal.Close();
  levelUp.Close();
  // However the room is left, the view goes back to where the player was.
  Framework::EventEmitter::Emit(MoveCameraResumeEvent());
}

template std::shared_ptr<Controller> Features::NewController<RoomInfoController>();
template void Features::AddClasses<RoomInfoController>();

}  // namespace Nuvor::Game
