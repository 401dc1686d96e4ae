#pragma once

#include <optional>
#include <span>
#include <vector>

#include "core/RewardItem.h"
#include "mainscreen/wheel/WheelSlot.h"

namespace Nuvor::Game {

// What a turn of the lucky wheel costs, and what it wins. The prize is drawn and saved as the turn begins,
// and given when the wheel stands still: when the game ends meanwhile, at its next start.
class WheelTurn {
 public:
  enum class Way {
    Free,  // once for each player, then for tickets
    Diamonds,
    Advert,
    Bonus  // by itself, when all lamps are lit
  };
  static bool IsFree();
  static bool MayBegin(Way way);
  // Pays and draws, and says where the wheel stops; nowhere, and nothing has changed, when it may not begin.
  static std::optional<size_t> Begin(Way way, std::span<const WheelSlot> slots);

  // An advert was watched while the wheel can't turn: its turn becomes a ticket.
  static void KeepForLater();

  static bool MayClaim();
  // The player gets what was won, once.
  static std::vector<RewardItem> Claim();

  static int32_t Lamps();
  static bool HasPause();  // of adverts
};

}  // namespace Nuvor::Game
