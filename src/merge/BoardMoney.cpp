/*
 * Tells what a thing on the board is worth in the wallet and moves it there. Claim asks WorthOf
 * first and touches the board only if there is an answer, so a failed claim changes nothing.
 */
#include "merge/BoardMoney.h"

#include <algorithm>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/tables/MergeTables.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/ToInt.h"
#include "merge/ComposeModel.h"

namespace Nuvor::Game {

std::optional<BoardMoney::Worth> BoardMoney::WorthOf(uint32_t ingredient) {
  const auto* const row = Table<Tables::tIngredient>::FindItemByID(ingredient);
  if (!row || row->mainTypes != ComposeModel::Currency) return {};
  const auto* const item = Table<Tables::tItem>::FindItemByID(row->droptype);
  if (!item || item->itemType != EnumDefine::ItemType::Currency) return {};
  const bool isCash = row->droptype == BagController::id_SOURCE_CASH;
  const double periods = static_cast<double>(row->bonus) / FloorModel::rentPeriod;
  // For cash, bonus is a time: with a bonus of 600, a rentPeriod of 60 and a total rent of 25, it
  // is 10 * 25 = 250. Other currencies take bonus as the count itself.
  const double count = isCash ? periods * The<FloorModel>().GetTotalRent() : row->bonus;
  // Anything below 0 becomes 0 here, as it would wrap to a huge count when made unsigned.
  return Worth{row->droptype, static_cast<uint32_t>(Engine::ToInt<int32_t>(std::max(count, 0.0)))};
}

bool BoardMoney::Claim(int32_t cell, Engine::Vector2 start, Engine::Vector2 end) {
  ComposeModel& board = The<ComposeModel>();
  const std::optional<Worth> worth = WorthOf(board.TryGetPosToItem(cell));
  if (!worth) return false;
  board.UseChestItem(cell);
  BagController::AddItem(EAddWay::HandCompose, worth->item, worth->count, start,
                         worth->item == BagController::id_SOURCE_VIT ? end : Engine::Vector2(0));
  return true;
}

}  // namespace Nuvor::Game
