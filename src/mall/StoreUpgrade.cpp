/*
 * Sells a store its next level by way of an offer. OfferFor notes the present level and two table
 * rows, and MayBuy compares them with the store as it is by then. Buy repeats that test, pays,
 * hands out the bonuses and reports the new level. An offer is outdated once the level of the
 * store differs from the one it noted.
 */
#include "mall/StoreUpgrade.h"

#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "core/wallet/BagController.h"
#include "engine/base/Random.h"
#include "mall/MallModel.h"
#include "mall/stores/StoreManager.h"

namespace Nuvor::Game {
namespace {

void Reward(uint32_t item, int32_t count, const GainWay& way) {
  // Also guards the cast below, which would turn a negative count into a huge one.
  if (count <= 0) return;
  const Engine::Vector2 to = item == BagController::id_SOURCE_STAR ? way.star : way.box;
  BagController::AddItem(EAddWay::StoreLvlUp, item, static_cast<uint32_t>(count), way.from, to);
}

}  // namespace

StoreUpgrade::Offer StoreUpgrade::OfferFor(uint32_t storeId) {
  const StoreData* const store = The<MallModel>().GetStoreData(storeId);
  if (!store) return {};
  return {.storeId = storeId,
          .owned = store->Lvl,
          .left = store->StorelevelConfig(),
          .next = store->NextlevelConfig()};
}

StoreUpgrade::Answer StoreUpgrade::MayBuy(const Offer& offer) {
  const StoreData* const store = The<MallModel>().GetStoreData(offer.storeId);
  if (!store || store->StoreState != StoreState::Open || store->Lvl != offer.owned) return Answer::Outdated;
  // Has to come before the money test, because Currency and Price read the row and its first two
  // cost entries unchecked.
  if (!offer.left || !offer.next || offer.left->levelupCost.size() < 2) return Answer::TopLevel;
  // Stars are compared here, not spent.
  if (std::cmp_less(BagController::GetStarNum(), offer.left->levelupStarneed)) return Answer::Stars;
  return BagController::IsEnough(offer.Currency(), offer.Price()) ? Answer::Yes : Answer::Money;
}

bool StoreUpgrade::Buy(const Offer& offer, const GainWay& way) {
  if (MayBuy(offer) != Answer::Yes ||
      !BagController::TryPurchase(EPurchaseWay::StoreUp, offer.Currency(), offer.Price()))
    return false;
  // Entry 1 is the chance out of 100: with 20 there, a draw of 19 wins and 20 doesn't.
  const bool isLucky = Engine::Random::Play().Below(0, 100) < tGlobal::NumberOf(Setting::StoreLevelExtra, 1);
  // The bool becomes a count of 1 or 0, and Reward drops the 0.
  Reward(static_cast<uint32_t>(tGlobal::NumberOf(Setting::StoreLevelExtra, 0)), isLucky, way);
  Reward(BagController::id_SOURCE_STAR, offer.left->starBonus, way);
  Reward(BagController::id_SOURCE_NETWORTH, offer.left->netWorthBonus, way);
  The<MallModel>().NotifyStoreLvlUp(offer.storeId);
  for (const int32_t dish : offer.next->unlockMenu) The<MallModel>().UnLockMenu(static_cast<uint32_t>(dish));
  if (const auto store = StoreManager::GetStoreEntity(offer.storeId)) store->look.Refresh();
  return true;
}

}  // namespace Nuvor::Game
