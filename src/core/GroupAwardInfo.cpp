/*
 * Finds an item by its kind, walking through a map that is keyed by item id.
 */
#include "core/GroupAwardInfo.h"

namespace Nuvor::Game {

uint32_t GroupAwardInfo::GetIdByType(EnumDefine::ItemType itemType) const {
  for (const auto& [id, type] : DicItemType) {
    if (type == itemType) return id;
  }
  return 0;
}

}  // namespace Nuvor::Game
