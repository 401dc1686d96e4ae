/*
 * Reads and changes the item counts in the player's saved data.
 */
#include "core/wallet/BagModel.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/save/BaseData.h"
#include "core/tables/CityTables.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"

namespace Nuvor::Game {

// An unknown level leaves the limit as it was, which is 0 before the first one is found.
void BagModel::SetCashLimit(uint32_t level) {
  if (const auto* const row = Table<Tables::tWealthLimit>::FindItemByID(level)) cashLimit = row->wealth_limit;
}

uint32_t BagModel::GetItemCount(uint32_t id) const {
  const uint32_t* const held = player.PlayerData->BaseData->DbCurrencys.Find(id);
  // An item that was never held has no entry and counts as zero.
  return held ? *held : 0;
}

void BagModel::AddItem(uint32_t id, uint32_t count) { player.PlayerData->BaseData->AddItem(id, count); }

bool BagModel::TryPurchase(uint32_t id, uint32_t count) {
  // Compared before anything is taken, so a refusal leaves the save untouched. A count of 0 always
  // passes.
  if (GetItemCount(id) < count) return false;
  player.PlayerData->BaseData->Purchase(id, count);
  return true;
}

std::string BagModel::GetSourceIcon(uint32_t id) const {
  const auto* const item = Table<Tables::tItem>::FindItemByID(id);
  return item ? item->icon : "";
}

// Instantiates the template here, where BagModel is complete, so that code which only sees its
// declaration can link to it.
template std::unique_ptr<Model> Features::NewModel<BagModel>(GamePlayer&);

}  // namespace Nuvor::Game
