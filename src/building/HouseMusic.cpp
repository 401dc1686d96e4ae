#include "building/HouseMusic.h"

#include "building/GameTimeManager.h"
#include "foundation/KnownIds.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/audio/AudioT.h"
#include "presentation/scene/SceneSwitch.h"

namespace Nuvor::Game {
namespace {

const SoundId day{13}, evening{34}, foodCourt{35}, map{36};

uint32_t Fitting() {
  const auto isOpen = &ControllerManager::SystemIsOpened;
  if (isOpen(SystemEntry::CityMap)) return map;
  if (isOpen(SystemEntry::Mall) || isOpen(SystemEntry::DevMenuController) ||
      isOpen(SystemEntry::ComposeController))
    return foodCourt;
  return GameTimeManager::IsDay() ? day : evening;
}

}  // namespace

void HouseMusic::Follow() {
  if (!SceneSwitch::IsOpen()) return;  // a welcome has sounds of its own
  // Who only looks in somewhere shouldn't hear a piece begin anew at each door.
  static uint32_t last = 0;
  const uint32_t now = Fitting();
  if (now == last) AudioT::PlayMusic(now);
  last = now;
}

}  // namespace Nuvor::Game
