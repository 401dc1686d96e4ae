#pragma once

#include <cstdint>
#include <string>

#include "engine/base/Record.h"

namespace Nuvor::Framework {

// Settings of the framework services.
struct SystemSetting {
  bool isOnlineGame = true;  // not read
  bool EnableGM = false;     // the settings screen's hidden way to the developer panel works
  float SpatialBlend = 1;    // share of placement for sounds in the world
  float MinDistance = 3;     // full volume up to here
  float MaxDistance = 10;    // silent from here
  std::string ModulePath = "Script/Game.bytes";            // not read
  std::string SymbolPathA = "Script/Game_symbolsA.bytes";  // not read
  std::string SymbolPathB = "Script/Game_symbolsB.bytes";  // not read
  std::string EntryClass = "Nuvor.Game.Entry";             // not read
  std::string Entry = "Start";                             // not read
  bool UseGuide = true;                                    // false switches the whole tutorial off

  // The one record of the run, read at its first use and open to changes.
  static SystemSetting& Instance();

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"isOnlineGame", 1, &SystemSetting::isOnlineGame},
                             Engine::Field{"EnableGM", 2, &SystemSetting::EnableGM},
                             Engine::Field{"SpatialBlend", 3, &SystemSetting::SpatialBlend},
                             Engine::Field{"MinDistance", 4, &SystemSetting::MinDistance},
                             Engine::Field{"MaxDistance", 5, &SystemSetting::MaxDistance},
                             Engine::Field{"ModulePath", 6, &SystemSetting::ModulePath},
                             Engine::Field{"SymbolPathA", 7, &SystemSetting::SymbolPathA},
                             Engine::Field{"SymbolPathB", 8, &SystemSetting::SymbolPathB},
                             Engine::Field{"EntryClass", 9, &SystemSetting::EntryClass},
                             Engine::Field{"Entry", 10, &SystemSetting::Entry},
                             Engine::Field{"UseGuide", 11, &SystemSetting::UseGuide});
  }
};

}  // namespace Nuvor::Framework
