#pragma once

#include "core/PlayerData.h"
#include "core/save/DBLiteMgr.h"

namespace Nuvor::Game {

// What the player's save does with a table whose class it doesn't know. Each is made where the feature's
// table is written, at the end of the source file:
//
//   template SavedTable SavedTable::Of<PetData>(int);
struct SavedTable {
  Engine::Member member;                           // of PlayerData
  DataTableBase* (*find)(const PlayerData& data);  // null when the save has none
  void (*load)(PlayerData& data, uint32_t playerId, DBLiteMgr::Findings& findings);
  void (*read)(PlayerData& data, std::string_view text);  // as it is stored on this device
  void (*take)(PlayerData& data, const PlayerData& other);

  // `number`: in the binary form of saves.
  template <class T>
  static SavedTable Of(int number);
};

}  // namespace Nuvor::Game
