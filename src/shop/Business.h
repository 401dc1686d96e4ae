#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "core/RewardItem.h"
#include "core/tables/SharedTables.h"
#include "core/wallet/Ways.h"
#include "engine/base/Delegate.h"

namespace Nuvor::Game {

// How the rewards of one feature differ from those of another.
struct RewardPolicy {
  EAddWay way = EAddWay::None;
  // Of cash and company experience the tables count hours: of rent, and of the tenants' work. Otherwise the
  // count is taken as it is: pieces of cash, seconds of work.
  bool isInHours = true;
  bool isOnlyOne = false;  // who holds a prop already gets its worth in diamonds, not a second one
  bool isLoud = false;     // everything but money makes a sound, not only store workers
  uint32_t diamondTimes = 1, moreDiamonds = 0;
};

// Grants rewards of any kind: to the wallet, and to the features that they are for. Each operation gives what
// the player really got, which may be the diamonds of something that they have already: Show exactly that.
class Business {
 public:
  static std::vector<RewardItem> GetReward(std::span<const uint32_t> itemIds, std::span<const float> numArr,
                                           const RewardPolicy& policy);
  static std::vector<RewardItem> GetReward(uint32_t itemId, float num, const RewardPolicy& policy);
  // All of a tDropGroup.
  static std::vector<RewardItem> GetGroupReward(uint32_t groupId, const RewardPolicy& policy);

  // Whether the player would get its worth in diamonds: they have it already, and nobody needs a second one.
  // Of props one is enough in some packs only.
  static bool IsOwned(const Tables::tItem& item, bool isOneEnough);

  // "This is what you got": one after the other, over whatever is on the screen. `then` is called when the
  // player has seen them all, or at once when there is nothing to see; when another reward comes meanwhile,
  // only that one's.
  static void Show(std::vector<RewardItem> given, Engine::Delegate<void()> then = {});

  // What the player would get for so much of an item now: for those who promise it, since GetReward gives
  // just that.
  static RewardItem Preview(const Tables::tItem& item, float num, const RewardPolicy& policy = {});
  // The same of something that the player hasn't got yet.
  static int32_t AmountOf(const Tables::tItem& item, float num, bool isInHours = true);
};

}  // namespace Nuvor::Game
