#pragma once

#include "core/GroupAwardInfo.h"
#include "core/Model.h"

namespace Nuvor::Game {

// What the main screen knows of the player.
class HostModel : public Model {
 public:
  using Model::Model;

  bool HadClickBtnFrog = false;  // in this run

  // Whether the player has the stars for the town: its map and its wheel.
  static bool IsTownOpen();
  static constexpr uint32_t starsForTown = 8;

  // When the lucky wheel can next be spun for an advert, seconds since 1970; 0 is now, and 1 before the
  // player has the wheel at all.
  int64_t GetAdWheelDateTime() const;

  // What a tDropGroup promises: Business grants just that. Empty for an unknown one.
  GroupAwardInfo GetGroupAwardInfo(uint32_t groupId) const;
};

}  // namespace Nuvor::Game
