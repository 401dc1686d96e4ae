/*
 * Runs the screen of a fund that is bought once and then pays diamonds step by step. Show is the
 * one place that fills the view: opening, a purchase of the fund and a successful claim all lead
 * to it, and it has the list draw its rows through ShowStep. Nothing about ownership or claims is
 * stored here; it is read from the bag and ShopModel at each drawing, so a change shows up once
 * Show runs again.
 */
#include "shop/FundController.h"

#include <numeric>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/HostEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/KnownItems.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/atlas/AtlasMgr.h"
#include "presentation/badges/BadgeEvents.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/ShopGifts.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tFund;

const TextId claimText{12}, claimedText{18}, ownedText{42};

bool IsOwned() { return BagController::IsEnough(KnownItems::growthFund, 1); }
// The shop item to buy, set in the global table. It is a different number from
// KnownItems::growthFund, the bag item that proves ownership.
uint32_t Fund() { return tGlobal::NumberOf(Setting::Fund); }

// Adds up all steps, claimed or not, so the advertised sum doesn't shrink as the player collects.
// The int64_t start value makes the whole sum 64 bits wide.
int64_t AllDiamonds() {
  const auto steps = Table<tFund>::TableValues();
  return std::accumulate(steps.begin(), steps.end(), int64_t{0},
                         [](int64_t sum, const tFund& step) { return sum + step.diamond; });
}

// Serves both buy buttons, on the page and on the tips panel, so that they can't disagree: a price
// while the fund can be bought, otherwise the owned text on an unusable button.
void ShowPrice(const Engine::Ref<FirmWare::EventAdaptor>& button, Engine::Label& text) {
  text.SetText(IsOwned() ? LanguageUtility::ToWords(ownedText) : The<ShopModel>().GetIapPriceString(Fund()));
  UIHelper::SetUsable(button, !IsOwned());
}

}  // namespace

void FundController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&FundController::OnPurchase>(this);
}

void FundController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  screen.Open([](UIFundView& view) {
    // The panel may have been left open on the last visit.
    view.tipsPanel->SetActive(false);
    Show(view);
  });
}

void FundController::OnExited() {
  Controller::OnExited();
  screen.Close();
  // Sent after the screen is closed; the gift center redraws its packs on it.
  EventEmitter::Emit(FundCloseEvent());
}

void FundController::OnPurchase(ShopPurchaseResultEvent& event) {
  // Results for other shop items are ignored, and the screen is tested before it is dereferenced
  // because a result can arrive while it is closed.
  if (event.itemId == Fund() && screen) Show(*screen);
}

void FundController::Init(UIFundView& view) {
  const auto buy = [] { The<ShopModel>().BuyShopItem(Fund(), true); };
  UIHelper::OnClose(view.btn_quit, [] { ControllerManager::ExitSystem(SystemEntry::Fund); });
  UIHelper::OnClose(view.btnCloseTips, [this] { screen->tipsPanel->SetActive(false); });
  UIHelper::OnButton(view.btn_buy, buy);
  UIHelper::OnButton(view.buyBtnTips, buy);
  // The list has one row per table row, so the index given to ShowStep's row is also the index in
  // tFund.
  view.sr_list->itemCountFunc = [] { return static_cast<int>(Table<tFund>::Count()); };
  view.sr_list->FillRows<UIFundView::Step>(
      "item", [this](int index, UIFundView::Step& row) { ShowStep(*Table<tFund>::At(index), row); });
}

void FundController::Show(UIFundView& view) {
  const std::string sum = LanguageUtility::Number(AllDiamonds());
  view.txTips->SetText(sum);
  view.descTips->SetText(sum);
  ShowPrice(view.btn_buy, *view.buyText);
  ShowPrice(view.buyBtnTips, *view.txBuyBtnTips);
  view.sr_list->UpdateData();
}

// A step is in one of three states: locked below its fame, claimable from exactly that number of
// stars on, or claimed with an unusable button. Whether the fund is owned doesn't matter here, so
// a reached step can be pressed without it, and Claim then opens the tips.
void FundController::ShowStep(const tFund& step, UIFundView::Step& row) {
  const bool isReached = int64_t{BagController::GetStarNum()} >= step.fame,
             isClaimed = The<ShopModel>().GetFundNum(step.id);
  row.fame->SetText(LanguageUtility::Number(step.fame));
  row.reward->SetText(LanguageUtility::Number(step.diamond));
  row.icon->sprite = Framework::AtlasMgr::GetSprite("UIFundView", step.icon);
  row.locked->SetActive(!isReached);
  row.btn->Owner().SetActive(isReached);
  row.text->SetText(LanguageUtility::ToWords(isClaimed ? claimedText : claimText));
  UIHelper::SetUsable(row.btn, !isClaimed);
  // The step is captured by reference, so it has to be the table's own row and not a local copy.
  UIHelper::OnButton(row.btn, [this, &step] { Claim(step); });
}

// Who doesn't have the fund yet learns what it is.
void FundController::Claim(const tFund& step) {
  if (!IsOwned()) return screen->tipsPanel->SetActive(true);
  // A refused claim leaves the badge and rows as they are. The count below is taken after the
  // claim, so it reflects the step just collected.
  if (!ShopGifts::Claim(step)) return;
  EventEmitter::Emit(FundRedPointEvent{.count = The<ShopModel>().CheckFund()});
  Show(*screen);
}

// Instantiates the factory for this class in this source file, where the class is complete.
template std::shared_ptr<Controller> Features::NewController<FundController>();

}  // namespace Nuvor::Game
