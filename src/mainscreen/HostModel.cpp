/*
 * Answers what the main screen asks about the player's progress and about the contents of a drop
 * group. GetGroupAwardInfo turns each entry of the group into what Business would grant and
 * gathers the number, type, text and icon under that item's id.
 */
#include "mainscreen/HostModel.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/save/BaseData.h"
#include "core/tables/PetTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "presentation/text/LanguageUtility.h"
#include "shop/Business.h"

namespace Nuvor::Game {
namespace {

using EnumDefine::ItemType;

// A pet is described by its name; anything else, or a pet missing from its table, by the amount.
std::string TextOf(const Tables::tItem& item, int32_t amount) {
  const auto* const pet =
      item.itemType == ItemType::Pet ? Table<Tables::tPets>::FindItemByID(item.id) : nullptr;
  return pet ? Framework::LanguageUtility::ToWords(pet->name)
             : BagController::SeparateNumberWithComma(static_cast<uint32_t>(amount));
}

}  // namespace

bool HostModel::IsTownOpen() { return BagController::GetStarNum() >= starsForTown; }

int64_t HostModel::GetAdWheelDateTime() const { return IsTownOpen() ? The<BaseData>().ADWheelDateTime : 1; }

GroupAwardInfo HostModel::GetGroupAwardInfo(uint32_t groupId) const {
  GroupAwardInfo info;
  const auto* const group = Table<Tables::tDropGroup>::FindItemByID(groupId);
  if (!group) return info;
  // An id without a count, or a count without an id, is left out.
  for (size_t i = 0; i < std::min(group->itemIdGroups.size(), group->itemsCount.size()); ++i) {
    const auto* const item = Table<Tables::tItem>::FindItemByID(group->itemIdGroups[i]);
    if (!item) continue;
    const RewardItem gift = Business::Preview(*item, group->itemsCount[i]);
    const auto& shown = *Table<Tables::tItem>::FindItemByID(gift.id);  // diamonds for what the player has
    int32_t& amount = info.DicItemNum[shown.id];
    // Several entries may turn into the same item: 10 and 20 diamonds add up to 30, and the text
    // is written again from the new sum.
    amount += gift.count;
    info.DicItemType.Set(shown.id, shown.itemType);
    info.DicItemDes.Set(shown.id, TextOf(shown, amount));
    info.DicItemIcon.Set(shown.id, shown.bigIcon);
  }
  return info;
}

template std::unique_ptr<Model> Features::NewModel<HostModel>(GamePlayer&);

}  // namespace Nuvor::Game
