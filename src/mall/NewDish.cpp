/*
 * Decides how a store can get a dish and sells those that diamonds buy. Buy asks WayTo first, so a
 * dish that is cooked already or waits for a level is refused before the payment is tried.
 */
#include "mall/NewDish.h"

#include "core/GamePlayer.h"
#include "core/wallet/BagController.h"
#include "engine/base/Contains.h"
#include "mall/MallModel.h"

namespace Nuvor::Game {

NewDish::Answer NewDish::WayTo(uint32_t storeId, const Tables::tMenu& dish) {
  const StoreData* const store = The<MallModel>().GetStoreData(storeId);
  if (store && Engine::Contains(store->ListMenu, dish.id)) return Answer::Cooked;
  // Element 1 holds the level needed, and a shorter list sets no limit. With 5 there, a store at
  // level 4 gets LevelFirst.
  if (!store || (dish.unlockLevel.size() > 1 && std::cmp_less(store->Lvl, dish.unlockLevel[1])))
    return Answer::LevelFirst;
  return dish.mixtureWay == 2 || dish.mixtureWay == 3 ? Answer::Buy : Answer::Invent;
}

bool NewDish::Buy(uint32_t storeId, const Tables::tMenu& dish) {
  if (WayTo(storeId, dish) != Answer::Buy ||
      !BagController::TryPurchase(EPurchaseWay::BuyMenu, BagController::id_SOURCE_DIAMOND, Price(dish)))
    return false;
  The<MallModel>().SetMenuHad(storeId, dish.id);
  return true;
}

}  // namespace Nuvor::Game
