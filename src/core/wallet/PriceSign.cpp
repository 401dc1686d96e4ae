/*
 * Writes a price onto a label in the scene and matches its colours to the purse, at each Show and
 * whenever an item count changes.
 */
#include "core/wallet/PriceSign.h"

#include "core/events/WalletEvents.h"
#include "core/wallet/BagController.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

using Framework::EventEmitter;

PriceSign::PriceSign() { EventEmitter::Register<&PriceSign::OnMoney>(this); }
PriceSign::~PriceSign() { EventEmitter::Unregister<&PriceSign::OnMoney>(this); }

void PriceSign::Show(PriceButton::Price newPrice) {
  if (!ground || !label) return;
  // Only before the first price are ground and label sure to wear their own look; later it could
  // be the grey and red of a shortage.
  if (price.item == 0) {
    ownGround = ground->sprite;
    ownLook = label->look;
  }
  price = newPrice;
  label->SetText(Framework::LanguageUtility::Number(price.count));
  Refresh();
}

void PriceSign::Refresh() {
  // Money may change before the first Show. Item 0 would pass as affordable, and the ground would
  // get the still empty ownGround.
  if (price.item == 0 || !ground || !label) return;
  const bool isAffordable = BagController::IsEnough(price.item, price.count);
  ground->sprite = isAffordable ? ownGround : Engine::Sprite("common/btn-grey");
  label->look = isAffordable ? ownLook : PriceButton::LookOfShortage();
}

}  // namespace Nuvor::Game
