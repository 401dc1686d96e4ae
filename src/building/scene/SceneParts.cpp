/*
 * Ties the subsystems of the building's scene to one table of callbacks and runs one column of it
 * at a time. Begin and End go through their own columns; EachFrame goes through eachFrame, then
 * eachFrameFurnished if the furniture stands, then eachSecond when a second has passed. A part
 * fills in just the moments it needs, and its row alone decides what runs before it.
 */
#include "building/scene/SceneParts.h"

#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "building/HouseMusic.h"
#include "building/RoomController.h"
#include "building/camera/FloorCamera.h"
#include "building/light/LightManager.h"
#include "building/newroom/NewRoom.h"
#include "building/paths/FloorPathManager.h"
#include "building/scene/SceneRooms.h"
#include "core/GamePlayer.h"
#include "core/events/ClockEvents.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/loop/TimerMgr.h"
#include "mall/MallModel.h"
#include "mall/orders/TakeOutRackManager.h"
#include "mall/stores/StoreManager.h"
#include "people/PersonManager.h"
#include "people/places/PlaceManager.h"
#include "people/street/BusController.h"
#include "people/street/CarController.h"
#include "people/visitors/NpcEventMgr.h"
#include "pets/PetModel.h"
#include "rooms/CompanyModel.h"
#include "story/DialogController.h"
#include "story/TreeHoldModel.h"
#include "town/GreatBuildingController.h"
#include "town/PropertyModel.h"

namespace Nuvor::Game {
namespace {

// Light begins with the clock. So who works now, and by which light, shows from the first picture on.
void StartClock() { Framework::EventEmitter::Emit(StartGameTimeEvent()); }
void DriveClock() { GameTimeManager::GameTimeUpdate(Framework::GlobalAdaptor::loopAdaptor()); }
// Stands in two columns, begin and eachSecond, so that the tenants are seen to at the start as
// well.
void CallTenants() { The<CompanyModel>().Loop_UpdateLogic(); }

}  // namespace

// The lambdas keep references to camera and rooms, so both must outlive this object. Moving a row
// changes the order within a frame, too: now the clock is driven before LightManager::Update, and
// at the end rooms.OnRelease comes before RoomController::OnRelease.
SceneParts::SceneParts(FloorCamera& camera, SceneRooms& rooms)
    : parts{
          {.begin = &GreatBuildingController::Init},
          {.begin = [] { The<FloorModel>().InitRoomData(); },
           .eachFrame = [] { The<FloorModel>().LoopCheckRoomBroken(); }},
          {.begin = [] { The<PropertyModel>().InitCars(); }},
          {.begin = &PersonManager::Init,
           .eachFrame = &PersonManager::OnUpdate,
           .end = &PersonManager::OnRelease},
          {.begin = &NpcEventMgr::Init, .end = &NpcEventMgr::OnRelease},
          {.begin = &PlaceManager::Init,
           .eachFrame = &PlaceManager::OnUpdate,
           .end = &PlaceManager::OnRelease},
          {.begin = &BusController::Init,
           .eachFrame = &BusController::OnUpdate,
           .end = &BusController::OnRelease},
          {.begin = &CarController::Init,
           .eachFrame = &CarController::OnUpdate,
           .end = &CarController::OnRelease},
          {.begin = &StartClock, .eachFrame = &DriveClock, .end = &GameTimeManager::Release},
          {.eachFrame = &LightManager::Update, .end = &LightManager::OnRelease},
          {.eachFrame = [&] { camera.Update(); }, .end = [&] { camera.OnRelease(); }},
          {.eachSecond = &NewRoom::FinishDue},
          {.eachFrameFurnished = [&] { rooms.SeatPeople(); },
           .eachSecond = [&] { rooms.ShowProgress(); },
           .end = [&] { rooms.OnRelease(); }},
          {.eachFrame = &RoomController::OnUpdate, .end = &RoomController::OnRelease},
          {.begin = &CallTenants, .eachSecond = &CallTenants},
          {.begin = &TakeOutRackManager::Init, .end = &TakeOutRackManager::OnRelease},
          {.eachFrameFurnished = &StoreManager::OnUpdate,
           .eachSecond = [] { The<MallModel>().UpdateAutoReciveTime(); },
           .end = &StoreManager::OnRelease},
          {.eachSecond = [] { The<PetModel>().PetGrowth(); }},
          {.eachSecond = [] { The<TreeHoldModel>().OnUpdate(); }, .end = &DialogController::OnExited},
          {.eachSecond = &HouseMusic::Follow},
          {.end = &FloorPathManager::OnRelease},
      } {}

// The member pointer picks the column. A moment that a part left out is an empty std::function,
// which would throw if called, hence the test.
void SceneParts::Call(Action Part::*action) const {
  for (const Part& part : parts) {
    if (part.*action) (part.*action)();
  }
}

void SceneParts::Begin() const { Call(&Part::begin); }

void SceneParts::EachFrame(bool isFurnished) {
  Call(&Part::eachFrame);
  if (isFurnished) Call(&Part::eachFrameFurnished);
  const double now = Framework::TimerMgr::RealtimeSinceStartup();
  // The next second counts from now, not from when it was due: after a call at 10.0, a frame at
  // 10.9 does nothing, one at 11.2 calls, and the next call comes from 12.2 on. A long stall
  // brings one call, not several to catch up.
  if (now - lastSecond < 1) return;
  lastSecond = now;
  Call(&Part::eachSecond);
}

void SceneParts::End() const { Call(&Part::end); }

}  // namespace Nuvor::Game
