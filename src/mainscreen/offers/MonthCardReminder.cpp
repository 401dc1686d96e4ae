/*
 * Opens a screen with the month card's price when ShopModel says that a renewal is due, and closes
 * it on cancel or once the card is bought. The occasion plays no part.
 */
#include "mainscreen/offers/MonthCardReminder.h"

#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/ui/UIHelper.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {

using Framework::UIHelper;

// Price, purchase and the check afterwards take the id from here, so they mean the same item.
static uint32_t MonthCard() { return tGlobal::NumberOf(Setting::MonthCard); }

void MonthCardReminder::Register() {
  Framework::EventEmitter::Register<&MonthCardReminder::OnPurchase>(this);
}

bool MonthCardReminder::MayCome(Occasion) const { return The<ShopModel>().ShowMonthCardRenewal(); }

void MonthCardReminder::Come(Occasion) {
  screen.Open(
      [](UIMonthCardView& view) { view.price->SetText(The<ShopModel>().GetIapPriceString(MonthCard())); });
}

void MonthCardReminder::Init(UIMonthCardView& view) {
  UIHelper::OnBack(view.btn_Cancel, [this] { screen.Close(); });
  UIHelper::OnButton(view.btn_Buy, [] { The<ShopModel>().BuyShopItem(MonthCard(), true); });
}

void MonthCardReminder::OnPurchase(ShopPurchaseResultEvent& event) {
  // A failed purchase, or one of something else, leaves the screen open.
  if (event.result == 0 && event.itemId == MonthCard()) screen.Close();
}

}  // namespace Nuvor::Game
