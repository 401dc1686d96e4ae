/*
 * Offers a spell without adverts and tells the player when it has ended. Present works out the
 * state afresh from the bag and the shop, and Fill draws it. Adverts and the end of a spell are
 * reported to OfferPlan; MayCome says whether the card fits the occasion, and Come opens it. Watch
 * renews the open screen every second and keeps in `wasRunning` that an end is still to be told.
 */
#include "mainscreen/offers/TrialCard.h"

#include "core/GamePlayer.h"
#include "core/save/LifeCycleData.h"
#include "core/tables/GlobalTable.h"
#include "core/wallet/BagController.h"
#include "core/wallet/KnownItems.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mainscreen/offers/OfferPlan.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "presentation/ui/UIManager.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {

using Framework::DateTimeExtensions, Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

namespace {

const ShopItemId trialCard{7001};
const TextId nameText{849}, minutesText{841}, leftText{842}, usedText{843}, freeText{884};
constexpr int32_t advertsBefore = 5;

}  // namespace

void TrialCard::Register() {
  EventEmitter::Register<&TrialCard::OnAdvert>(this);
  EventEmitter::Register<&TrialCard::OnPurchase>(this);
}

// It has no place on the main screen.
void TrialCard::Init(UIHostView& host) {
  host.BtnTrial->Owner().SetActive(false);
  UIHelper::OnButton(host.BtnTrial, [this] { Show(); });
}

void TrialCard::Init(UITrialCardView& view) {
  view.tx_name->SetText(LanguageUtility::ToWords(nameText));
  UIHelper::OnClose(view.btn_quit, [this] { screen.Close(); });
  UIHelper::OnButton(view.btn_get, [] {
    // Asked again at the tap, as the state may have changed since the button was drawn.
    if (Present() == State::Offered) The<ShopModel>().BuyShopItem(trialCard, true);
  });
}

int64_t TrialCard::SecondsLeft() {
  // Start plus length minus now: begun at 1000 with a length of 600, at 1300 there are 300 seconds
  // left.
  return The<ShopModel>().GetTarialCardTime() + tGlobal::NumberOf(Setting::TrialCard) -
         DateTimeExtensions::NowSeconds();
}

TrialCard::State TrialCard::Present() {
  // The pass goes before the rest, whatever became of a trial. A start time of 0 means that none
  // has begun.
  if (BagController::IsEnough(KnownItems::adFreePass, 1)) return State::Free;
  if (The<ShopModel>().GetTarialCardTime() == 0) return State::Offered;
  return The<ShopModel>().IsTarialCardValid() ? State::Running : State::Over;
}

void TrialCard::OnAdvert(OpenTrialCardEvent&) {
  const Engine::Ref<Framework::View> bundles = Framework::UIManager::GetView(eVIEW_ID::GROUPPACKAGE_VIEW);
  if (bundles && bundles->IsShowed()) return Show();  // there the player asks for it
  OfferPlan::Report(Occasion::AdvertWatched);
}

bool TrialCard::MayCome(Occasion occasion) const {
  // Watch reports this while the trial still runs, so the answer is no until it is Over.
  if (occasion == Occasion::TrialOver) return wasRunning && Present() == State::Over;
  return Present() == State::Offered && The<LifeCycleData>().SupAdTimes >= advertsBefore;
}

void TrialCard::Come(Occasion occasion) {
  // The count starts again, so the adverts watched so far don't bring the card a second time.
  if (occasion == Occasion::AdvertWatched) The<LifeCycleData>().ResetSupAdTimes();
  wasRunning = false;
  Show();
}

void TrialCard::Show() { screen.Open(&TrialCard::Fill); }

void TrialCard::Fill(UITrialCardView& view) {
  const State state = Present();
  view.btn_get->Owner().SetActive(state != State::Free);
  UIHelper::SetUsable(view.btn_get, state == State::Offered);
  view.tx_btnTxt->SetText(state == State::Offered ? The<ShopModel>().GetIapPriceString(trialCard)
                                                  : LanguageUtility::ToWords(usedText));
  switch (state) {
    case State::Free:
      return view.tx_time->SetText(LanguageUtility::ToWords(freeText));
    case State::Offered:
      return view.tx_time->SetText(
          LanguageUtility::ToWords(minutesText, tGlobal::NumberOf(Setting::TrialCard) / 60));
    case State::Running:
      return view.tx_time->SetText(
          LanguageUtility::ToWords(leftText, DateTimeExtensions::FormatNum(SecondsLeft())));
    case State::Over:
      return view.tx_time->SetText(LanguageUtility::ToWords(usedText));
  }
}

// Who had it sees once that it is over.
void TrialCard::Watch() {
  const State state = Present();
  if (screen) Fill(*screen);
  // Running sets it, Free and Offered clear it. Over leaves it alone while the screen is closed,
  // so the report below is repeated until Come has shown the end. With the screen open it is
  // cleared, because Fill has just shown that end.
  if (state != State::Over || screen) wasRunning = state == State::Running;
  if (wasRunning) OfferPlan::Report(Occasion::TrialOver);
}

void TrialCard::OnPurchase(ShopPurchaseResultEvent& event) {
  if (event.itemId == trialCard && screen) Fill(*screen);
}

}  // namespace Nuvor::Game
