/*
 * Settles by the clock whose turn it is on the screen. A lesson stamps seenAt through Take in each
 * frame it shows, a celebration moves joyEnd ahead, and the questions compare both with the
 * running time. Nothing is queued: whoever is refused has to ask again.
 */
#include "lessons/GuideStage.h"

#include <algorithm>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "engine/scene/Scene.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/scene/SceneSwitch.h"
#include "presentation/ui/InputLock.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {
namespace {

using Framework::UIManager;

// Above the panel of a room that room can be seen.
bool IsPanelOpen(const std::string& roomName) {
  const auto panel = UIManager::GetView(eVIEW_ID::ROOM_INFO_VIEW);
  return panel && panel->IsShowed() && The<FloorModel>().CurSelectRoomName == roomName;
}

int32_t OpenScreens() {
  const auto screens = UIManager::GetUILayerParent(eUILayerType::FullScreen);
  return screens ? screens->ChildCount() : 0;
}

}  // namespace

// The later end wins: with joyEnd at 10, a cheer of 0.5 seconds begun at 9 leaves it at 10.
void GuideStage::Cheer(double seconds) { joyEnd = std::max(joyEnd, Engine::Clock::runTime + seconds); }

bool GuideStage::MayCelebrate(const std::string& roomName, double seconds) {
  // The room's own panel is a screen itself, so with it open one screen is allowed, else none.
  if (!MayAsk() || !IsHouseSeen() || OpenScreens() > (IsPanelOpen(roomName) ? 1 : 0)) return false;
  Cheer(seconds);
  return true;
}

void GuideStage::Take(uint32_t gid) {
  holder = gid;
  seenAt = Engine::Clock::runTime;
}

void GuideStage::Leave(uint32_t gid) {
  // A group that no longer holds the stage can't free it for another. With seenAt at -3, IsFree
  // holds from time 0 on.
  if (holder == gid) seenAt = -pause;
}

bool GuideStage::IsAnythingSeen() {
  const auto host = UIManager::GetView(eVIEW_ID::HOST_VIEW);
  return host && host->IsShowed() && SceneSwitch::IsOpen() && !Engine::Scene::FindInAll("#Layer-Splash");
}

bool GuideStage::IsHouseSeen() {
  constexpr SystemEntry elsewhere[] = {SystemEntry::CityMap, SystemEntry::House, SystemEntry::Carshop};
  return IsAnythingSeen() && std::ranges::none_of(elsewhere, ControllerManager::SystemIsOpened);
}

bool GuideStage::IsScreenOpen() { return OpenScreens() > 0 || Framework::InputLock::IsAnyHeld(); }

void GuideStage::Clear() {
  holder = 0;
  seenAt = -pause;
  joyEnd = 0;
}

}  // namespace Nuvor::Game
