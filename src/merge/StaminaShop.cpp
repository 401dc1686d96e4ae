/*
 * Gives stamina for an advert or for a price, and both ways end in Give. Each settles its
 * condition first, the advert count or the payment, so a refusal returns before anything is added.
 */
#include "merge/StaminaShop.h"

#include "core/GamePlayer.h"
#include "core/wallet/BagController.h"
#include "merge/ComposeModel.h"

namespace Nuvor::Game {

using Tables::tStaminaShop;

static void Give(const tStaminaShop& offer, Engine::Vector2 start, Engine::Vector2 end) {
  BagController::AddItem(EAddWay::ComposeShop, BagController::id_SOURCE_VIT, offer.content[1], start, end);
}

bool StaminaShop::MayClaim(const tStaminaShop& offer) {
  return The<ComposeModel>().StaminaCanGetByAd(offer.id);
}

bool StaminaShop::Claim(const tStaminaShop& offer, Engine::Vector2 start, Engine::Vector2 end) {
  if (!MayClaim(offer)) return false;
  // The claim is recorded before the stamina is given, so it already counts at the next MayClaim.
  The<ComposeModel>().BuyStaminaByAd(offer.id);
  Give(offer, start, end);
  return true;
}

bool StaminaShop::Buy(const tStaminaShop& offer, Engine::Vector2 start, Engine::Vector2 end) {
  // The first number of price says what is paid and the second how much.
  if (!BagController::TryPurchase(EPurchaseWay::ComposeShop, offer.price[0], offer.price[1])) return false;
  Give(offer, start, end);
  return true;
}

}  // namespace Nuvor::Game
