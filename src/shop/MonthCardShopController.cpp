/*
 * Runs the screen of the month card. What the button says and does comes from OfferState, worked
 * out anew for every drawing and every tap, because a purchase, a claim or midnight changes it.
 * Show draws the whole view and is called on opening, after a tap, after a purchase of the card
 * and when a new minute begins. A successful purchase made elsewhere opens the system.
 */
#include "shop/MonthCardShopController.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/HostEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/GameExtension.h"
#include "presentation/ui/UIHelper.h"
#include "shop/MonthCardTerms.h"
#include "shop/OfferState.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

static uint32_t MonthCard() { return tGlobal::NumberOf(Setting::MonthCard); }
static const TextId daysLeftText{891};

// The setting has to name a row of tShopItem, since the result of the search is used directly.
static OfferState Offer() { return OfferState::Of(*Table<Tables::tShopItem>::FindItemByID(MonthCard())); }

void MonthCardShopController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&MonthCardShopController::OnPurchase>(this);
  screen.EachSecond([this](UIMonthCardShopView& view) {
    // The time to the next gift is shown in minutes, so the tick of each second draws again just
    // when the minute has changed.
    if (Framework::DateTimeExtensions::IsNewMinute(shownMinute)) Show(view);
  });
}

void MonthCardShopController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  screen.Open([](UIMonthCardShopView& view) {
    GameExtension::BgRawImageUpdate(*view.ground, 0);
    Show(view);
  });
}

void MonthCardShopController::OnExited() {
  Controller::OnExited();
  screen.Close();
  EventEmitter::Emit(MonthCardCloseEvent());
}

void MonthCardShopController::OnPurchase(ShopPurchaseResultEvent& event) {
  if (event.itemId != MonthCard()) return;
  // An open screen is drawn again whatever the result was; opening it by itself needs result 0, a
  // success.
  if (screen) Show(*screen);
  if (event.result == 0 && !IsOpen) ControllerManager::OpenSystem(SystemEntry::MonthCard);
}

void MonthCardShopController::Init(UIMonthCardShopView& view) {
  UIHelper::OnBack(view.btn_Cancel, [] { ControllerManager::ExitSystem(SystemEntry::MonthCard); });
  UIHelper::OnButton(view.btn_Buy, [this] {
    // Acts on the state at the time of the tap, then draws what came of it, such as the countdown
    // after a claim.
    Offer().Do();
    Show(*screen);
  });
}

void MonthCardShopController::Show(UIMonthCardShopView& view) {
  const OfferState state = Offer();
  const uint32_t atOnce = MonthCardTerms::DiamondsAtOnce(), perDay = MonthCardTerms::DiamondsPerDay();
  view.daNumDay->SetText(LanguageUtility::Number(perDay));
  view.daNumRightnow->SetText(LanguageUtility::Number(atOnce));
  // Widened to 64 bits before multiplying, as the product of two uint32_t could wrap. With 300 at
  // once and 100 a day for 30 days it shows 3300.
  view.daNumTotal->SetText(LanguageUtility::Number(atOnce + int64_t{perDay} * MonthCardTerms::Days()));
  view.txt_Day->Owner().SetActive(The<ShopModel>().IsMonthlyPassValid());
  view.txt_Day->SetText(LanguageUtility::ToWords(daysLeftText, The<ShopData>().MonthCardDay));

  // Both labels get the same text and waits decides which one is seen: the gift's diamonds, or
  // else the price or countdown.
  view.txt_get->SetActive(state.waits);
  view.gift->SetText(state.text);
  view.price->Owner().SetActive(!state.waits);
  view.price->SetText(state.text);
  view.RedPoint->SetEnabled(state.waits);
  UIHelper::SetUsable(view.btn_Buy, state.act != OfferState::Act::Nothing);
}

template std::shared_ptr<Controller> Features::NewController<MonthCardShopController>();

}  // namespace Nuvor::Game
