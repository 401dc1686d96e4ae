#pragma once

#include <string>
#include <vector>

#include "foundation/settings/Setting.h"

namespace Nuvor::Game {

struct Minigame {
  uint32_t id = 0;
  uint32_t lanId = 0;         // text with its name
  std::string resFloderName;  // folder of its assets within the bundle
  std::string bundleName;     // the bundle; in the package the folder of its assets
  std::string entryName;      // template with the MinigameEntryBase

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"id", 1, &Minigame::id},
                             Engine::Field{"lanId", 2, &Minigame::lanId},
                             Engine::Field{"resFloderName", 3, &Minigame::resFloderName},
                             Engine::Field{"bundleName", 4, &Minigame::bundleName},
                             Engine::Field{"entryName", 5, &Minigame::entryName});
  }
};

// The mini-games that there are.
struct SupportMinigames {
  std::vector<Minigame> games;
  std::string bundleRelPath;  // not read: the catalogue of the game knows where bundles lie

  static const SupportMinigames& Instance() {
    static const auto& catalogue =
        *new SupportMinigames(Base::ReadSetting<SupportMinigames>("Setting/SupportMinigames"));
    return catalogue;
  }

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"games", 1, &SupportMinigames::games},
                             Engine::Field{"bundleRelPath", 2, &SupportMinigames::bundleRelPath});
  }
};

}  // namespace Nuvor::Game
