/*
 * Offers the driver two steps that use the same SettingModel setters as the switches on the
 * screen, so the change is saved and heard too.
 */
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "engine/app/Driver.h"
#include "extras/SettingModel.h"

namespace Nuvor::Game {

class SettingSteps {
 public:
  static void Add() {
    // Only the exact word "on" switches on; any other text switches off.
    Engine::Driver::Add({"music", "on|off", "the player's switch for music",
                         [](std::string_view state) { The<SettingModel>().SetBgmState(state == "on"); }});
    Engine::Driver::Add({"sound", "on|off", "and for all other sounds",
                         [](std::string_view state) { The<SettingModel>().SetSoundState(state == "on"); }});
  }
};

template void Features::AddStepsOf<SettingSteps>();

}  // namespace Nuvor::Game
