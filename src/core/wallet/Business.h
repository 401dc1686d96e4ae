#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "core/EnumDefine.h"
#include "core/RewardItem.h"
#include "core/tables/SharedTables.h"
#include "core/wallet/Ways.h"
#include "engine/base/Delegate.h"

namespace Nuvor::Game {

// Grants rewards of any kind: to the wallet, and to the features that know what else an item does.
class Business {
 public:
  // Of cash a reward gives hours of rent, of everything else whole pieces.
  static void GetReward(std::span<const uint32_t> itemIds, std::span<const float> numArr, EAddWay addWay);
  static void GetReward(uint32_t itemId, float num, EAddWay addWay);

  // What the last call granted, for RewardShowEvent.
  static inline std::vector<RewardItem> reward;
  static void AddReward(uint32_t itemId, int32_t num, std::string icon);

  // --- For the features behind the rewards

  // Hands over one thing that isn't counted in the wallet (a pet, a worker), or company experience. False
  // when the player has it already and gets the item's diamonds instead.
  using Grant = Engine::Delegate<bool(const Tables::tItem& item, int32_t num, EAddWay addWay)>;
  static void SetGrant(EnumDefine::ItemType type, Grant grant);

  // What else happens when this item is granted: minutes of a service, a trial that begins.
  using Effect = Engine::Delegate<void(float num)>;
  static void SetEffect(uint32_t itemId, Effect effect);
};

}  // namespace Nuvor::Game
