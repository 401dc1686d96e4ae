#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/PlayerData.h"

namespace Nuvor::Game {

// What can be had of the player's save when parts of it are damaged on this device: the tables that are
// whole, and the others from its copy or from the cloud, whichever was played longer. Changes nothing until
// Save.
class SaveRescue {
 public:
  SaveRescue(uint32_t playerId, std::string_view remoteData);

  // Whether this device ever had a save.
  bool HasSave() const { return data.BaseData || !damaged.empty(); }
  bool IsDamaged() const { return !damaged.empty(); }
  // The purse or the house is nowhere to be found.
  bool IsLost() const;
  bool IsCloudReadable() const { return isCloudReadable; }
  uint32_t StarCount() const;

  // Stores what was found. What wasn't begins anew.
  void Save() const;

 private:
  uint32_t playerId;
  PlayerData data;
  std::vector<std::string> damaged;  // keys
  bool isCloudReadable;
};

}  // namespace Nuvor::Game
