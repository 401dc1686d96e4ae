#pragma once

#include <cstdint>
#include <string>

#include "core/EnumDefine.h"
#include "engine/base/OrderedMap.h"

namespace Nuvor::Game {

// What a tDropGroup would give now, by item and in the group's order.
struct GroupAwardInfo {
  Engine::OrderedMap<uint32_t, EnumDefine::ItemType> DicItemType;
  Engine::OrderedMap<uint32_t, std::string> DicItemDes;  // what the player reads: 60,000 or a pet's name
  Engine::OrderedMap<uint32_t, int32_t> DicItemNum;
  Engine::OrderedMap<uint32_t, std::string> DicItemIcon;  // sprites

  // The first item of a kind; 0 for none.
  uint32_t GetIdByType(EnumDefine::ItemType itemType) const;
  std::string GetFirstDes() const { return DicItemDes.Empty() ? "" : DicItemDes.begin()->second; }
};

}  // namespace Nuvor::Game
