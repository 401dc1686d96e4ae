#pragma once

#include <array>
#include <cstdint>

#include "core/EnumDefine.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// What a pack comes to for this player, at this moment.
class ShopItemValueCollect {
 public:
  // Of a tDropGroup; nothing when there is none.
  explicit ShopItemValueCollect(uint32_t dropId);

  Engine::OrderedMap<uint32_t, int32_t> itemNums;  // by tItem, in the order of the pack
  // What its people and pets add for good, together.
  float Bonus(EnumDefine::ValueProperty kind) const { return valuePropertys.at(static_cast<size_t>(kind)); }

  uint32_t GetFirstNumValue() const;  // 0 when it is empty
  uint32_t GetNumValueByItemId(uint32_t itemId) const;

  // What one item adds for good; kind None for most of them.
  struct ItemBonus {
    EnumDefine::ValueProperty kind = EnumDefine::ValueProperty::None;
    float value = 0;
  };
  static ItemBonus BonusOf(uint32_t itemId);

 private:
  std::array<float, static_cast<size_t>(EnumDefine::ValueProperty::Total)> valuePropertys{};
};

}  // namespace Nuvor::Game
