#include "mainscreen/wheel/WheelSlot.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/tables/PetTables.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/tables/TaskTables.h"
#include "foundation/ext/MathExtensions.h"
#include "mainscreen/HostModel.h"
#include "mall/MallModel.h"
#include "pets/PetModel.h"

namespace Nuvor::Game {

// 0 for none.
static uint32_t PetIn(uint32_t groupId) {
  const auto* const group = Table<Tables::tDropGroup>::FindItemByID(groupId);
  // An unknown group counts as an empty one and gives 0.
  for (const uint32_t id : group ? group->itemIdGroups : std::vector<uint32_t>()) {
    if (Table<Tables::tPets>::FindItemByID(id)) return id;
  }
  return 0;
}

std::vector<WheelSlot> WheelSlot::Now() {
  std::vector<WheelSlot> slots;
  const bool hasBoard = The<MallModel>().StoreCount() > 0;
  for (const auto& row : Table<Tables::tTurntable>::TableValues()) {
    GroupAwardInfo prize = The<HostModel>().GetGroupAwardInfo(row.index);
    WheelSlot slot{.group = row.index, .weight = row.weight, .icon = row.icon};
    // Only a row with a num of 1 is searched for a pet.
    if (row.num == 1) slot.pet = PetIn(row.index);
    const bool hasPet = slot.pet != 0 && The<PetModel>().BoughtBefor(slot.pet);
    if (hasPet || (row.num != 1 && row.backup_index != 0 && !hasBoard)) {
      slot = {.group = row.backup_index,
              .weight = row.backup_weight,
              .isSpecial = hasPet,
              .icon = row.backup_icon};
      prize = The<HostModel>().GetGroupAwardInfo(row.backup_index);
    }
    slot.text = prize.GetFirstDes();
    slots.push_back(std::move(slot));
  }
  return slots;
}

size_t WheelSlot::Draw(std::span<const WheelSlot> slots, bool isBonus) {
  const bool onlySpecial = isBonus && std::ranges::any_of(slots, &WheelSlot::isSpecial);
  // Excluded slots keep their place with weight 0, so the index still fits. Weights 10, 20 and 5
  // with only the last one special become 0, 0 and 5 for a bonus.
  std::vector<double> weights;
  for (const WheelSlot& slot : slots)
    weights.push_back(onlySpecial && !slot.isSpecial ? 0 : std::max(slot.weight, 0));
  return Framework::MathExtensions::DrawByWeight(weights);
}

}  // namespace Nuvor::Game
