/*
 * Leads the camera from the building's sign to the first tenant in view and on until he works,
 * then brings the player to the room. Watch decides whether this happens at all and starts
 * FollowFirst, a routine that looks again frame by frame. Opening a screen or running out of time
 * cuts the waits short, but the routine still runs to its end, so the camera is always released.
 */
#include "rooms/FirstArrival.h"

#include "building/RoomController.h"
#include "building/camera/FloorCamera.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "foundation/KnownIds.h"
#include "foundation/systems/ControllerManager.h"
#include "lessons/GuideStage.h"
#include "people/street/BusController.h"
#include "presentation/audio/AudioT.h"
#include "presentation/scene/SceneMgr.h"
#include "rooms/CompanyData.h"
#include "rooms/RoomVisit.h"

namespace Nuvor::Game {
namespace {

using Engine::Ref;

const SoundId keySound{71}, busSound{74};
constexpr double patience = 25;  // seconds, for a bus that doesn't come
constexpr double screensClose = 1, toLookAround = 1.5;
constexpr float aboveHead = 1.5f, belowSign = -1;

Ref<Commuter> FirstInView(const std::string& roomName) {
  const RoomEntity* const room = RoomController::GetRoomEntity(roomName);
  if (!room) return nullptr;
  for (const Ref<Commuter>& person : room->ListEntityPreson) {
    if (person && !person->HasFlag(EntityFlag::outScene)) return person;
  }
  return nullptr;
}

}  // namespace

void FirstArrival::Watch(const std::string& roomName) {
  const bool isNight = RoomController::GetWorkState(roomName) == WorkState::OffDuty;
  // CompanyCount already includes the company that has just signed, so 1 means the first.
  if (The<CompanyData>().CompanyCount != 1 || GuideStage::IsFree() || isNight) return;
  RoomVisit::Leave();
  Engine::Routines::Start(this, FollowFirst(roomName));
}

// Whoever opens something meanwhile has seen enough. The lesson goes on in the room, once he is back.
Engine::Routine FirstArrival::FollowFirst(std::string roomName) {
  // One deadline for all three waits: if the bus takes 20 of the 25 seconds, 5 are left for
  // finding somebody and seeing him to work.
  const double end = Engine::Clock::runTime + patience;
  const auto isWatching = [] { return !GuideStage::IsScreenOpen(); };
  const Ref<Engine::Object> root = Framework::SceneMgr::CurSceneRoot();
  FloorCamera::Follow(root ? root->Find("Dynamic/BuildingName") : nullptr, belowSign);
  // An open screen ends the waits below at once, so the screens get a second to close first.
  co_await Engine::Seconds(screensClose);
  if (isWatching()) AudioT::PlayGeneralAudio(keySound);
  while (isWatching() && !BusController::IsAtStop() && Engine::Clock::runTime < end)
    co_await Engine::NextFrame();
  if (BusController::IsAtStop()) AudioT::PlayGeneralAudio(busSound);
  Ref<Commuter> first;
  while (isWatching() && !first && Engine::Clock::runTime < end) {
    co_await Engine::NextFrame();
    first = FirstInView(roomName);
  }
  if (first) FloorCamera::Follow(first->Root, aboveHead);
  while (isWatching() && first && !first->HasFlag(EntityFlag::work) && Engine::Clock::runTime < end)
    co_await Engine::NextFrame();
  if (isWatching()) co_await Engine::Seconds(toLookAround);
  FloorCamera::EndFollow();
  const auto isInRoom = [] { return ControllerManager::SystemIsOpened(SystemEntry::RoomInfo); };
  while (!isWatching() && !isInRoom()) co_await Engine::NextFrame();
  // The wait above also ends when the player has entered a room himself; then he is not moved
  // again.
  if (!isInRoom()) RoomController::JumpTo(roomName);
}

}  // namespace Nuvor::Game
