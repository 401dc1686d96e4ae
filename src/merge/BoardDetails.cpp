/*
 * Shows what is selected on the merge board: an ingredient with its grade and chain, a supplier
 * with its wait and the ways to shorten it, or nothing. `ingredient` and `supplier` say which, and
 * at most one of them isn't 0. ShowTime reads `supplier` to decide on the countdown and the width
 * of the text, and ShowChain reads `ingredient` when its button is pressed. Once a wait is bought
 * off, an event tells the others of the change.
 */
#include "merge/BoardDetails.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/events/MergeEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/MergeTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "merge/ComposeModel.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/adverts/NativeExtension.h"

namespace Nuvor::Game {

using Framework::DateTimeExtensions, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tIngredient, Tables::tIngredientpoint;

namespace {

const TextId freeText{4019};

// The generator is shown as it is now.
void TellChange() { Framework::EventEmitter::Emit(Dev2ComposeEvent()); }

}  // namespace

void BoardDetails::Init(UIComposeView& newView) {
  view = newView;
  UIHelper::OnButton(view->MatTipsBtn, [this] { ShowChain(); });
  UIHelper::OnClose(view->TipsRoot, [this] { view->TipsRoot->Owner().SetActive(false); });
}

void BoardDetails::ShowText(uint32_t name, uint32_t text, const std::string& icon) {
  view->MatBg->SetActive(false);
  view->MatIcon->Owner().SetActive(true);
  view->MatIcon->sprite = view->GetSprite(icon);
  view->MatLv->SetText(LanguageUtility::ToWords(name));
  view->MatMsg->SetText(LanguageUtility::ToWords(text));
}

void BoardDetails::ShowNothing() {
  // Both are cleared so that a later ShowTime can't bring back the countdown of a former choice.
  ingredient = supplier = 0;
  view->MatBg->SetActive(true);
  view->MatIcon->Owner().SetActive(false);
  view->MatLv->SetText("");
  view->MatMsg->SetText("");
  view->grade->Owner().Parent()->SetActive(false);
  view->MatTipsBtn->Owner().SetActive(false);
  view->MatCDRoot->SetActive(false);
}

void BoardDetails::ShowItem(uint32_t id) {
  const tIngredient* const row = Table<tIngredient>::FindItemByID(id);
  if (!row) return ShowNothing();
  ingredient = id;
  // Must be 0 before ShowTime, which then hides the countdown and keeps the text narrow.
  supplier = 0;
  ShowText(row->name, static_cast<uint32_t>(row->describe), row->icon);
  const bool isChest = row->mainTypes == ComposeModel::Chest;
  // The grade is hidden by its parent, which takes whatever surrounds the number along. A chest
  // shows neither a grade nor a chain.
  view->grade->Owner().Parent()->SetActive(!isChest);
  view->grade->SetText(Engine::Format("Lv{0}", row->level));
  view->MatTipsBtn->Owner().SetActive(!isChest);
  ShowTime();
}

void BoardDetails::ShowSupplier(uint32_t pointId) {
  const tIngredientpoint* const row = Table<tIngredientpoint>::FindItemByID(pointId);
  if (!row) return ShowNothing();
  ingredient = 0;
  supplier = pointId;
  ShowText(row->name, row->des, row->icon);
  view->grade->Owner().Parent()->SetActive(false);
  view->MatTipsBtn->Owner().SetActive(false);
  const bool isFree = The<ComposeModel>().IsComposeAdTime();
  view->cdTxt->SetActive(!isFree);
  // The icon is left out in one case only: the advert is on offer and the player is free of
  // adverts. For diamonds it always shows.
  view->MatCDIcon->SetEnabled(!isFree || !NativeExtension::IsFreeOfAdverts());
  view->MatCDIcon->sprite = view->GetSprite(isFree ? "icon_video" : "icon_shop_diamond");
  // Both use the same button and the same text, so exactly one of them sets these up for the
  // present supplier.
  isFree ? OfferAdvert() : Sell();
  ShowTime();
}

void BoardDetails::ShowTime() {
  const int64_t wait = supplier == 0 ? 0 : The<ComposeModel>().SecondsLeft(supplier);
  view->MatCDRoot->SetActive(wait > 0);
  // The text may be 546 wide only for a supplier that needn't wait. With a wait the button takes
  // the room, and for an ingredient it stays at 386.
  const bool isAlone = supplier != 0 && wait <= 0;  // no button beside the text
  Engine::Box& text = *view->MatMsg->Owner().GetBox();
  text.SetSize({isAlone ? 546.0f : 386.0f, text.Size().y});
  if (wait > 0) view->MatCDText->SetText(DateTimeExtensions::FormatNumM(wait));
}

// An advert buys the wait off once a day, diamonds always.
void BoardDetails::OfferAdvert() {
  // `price` may still be tied to this text from an earlier Sell, so it is emptied before the words
  // for the free offer are written.
  price.Show({});
  view->MatCDPriceText->SetText(LanguageUtility::ToWords(freeText));
  // The id is copied, because the player can select something else before the advert ends; the
  // reward still goes to the supplier it was asked for.
  UIHelper::OnButton(view->MatCDBtn, [pointId = supplier] {
    NativeExtension::PlayRewardAd("10013", "合成材料生成", [pointId](const NativeCallbackObject& result) {
      // An advert that was broken off or failed brings nothing and doesn't use up the offer.
      if (result.adResult != ADResult::AD_Reward_Finished) return;
      The<ComposeModel>().SetComposeAdTime(DateTimeExtensions::NowSeconds());
      The<ComposeModel>().AddIngredientPointTimes(pointId);
      TellChange();
    });
  });
}

void BoardDetails::Sell() {
  // The price is worked out once and handed to BuyOffWait, so the purchase is asked for with the
  // number that the button shows, even if the wait has grown shorter since.
  const uint32_t diamonds = The<ComposeModel>().PriceOfWait(supplier);
  price.Init(view->MatCDBtn, view->MatCDPriceText, [pointId = supplier, diamonds] {
    if (The<ComposeModel>().BuyOffWait(pointId, diamonds)) TellChange();
  });
  price.Show({BagController::id_SOURCE_DIAMOND, diamonds});
}

void BoardDetails::ShowChain() const {
  const tIngredient* const row = Table<tIngredient>::FindItemByID(ingredient);
  const std::vector<int32_t>& chains = tGlobal::ListOf(Setting::Chains);
  // Without a row, or with a type that has no chain, this is the end of the list, and the tips
  // stay as they are.
  const auto chain = row ? std::ranges::find(chains, row->types) : chains.end();
  if (chain == chains.end()) return;
  // Two lists run side by side: the position of the type in Chains picks the entry in ChainRows,
  // and that entry is itself the number of a setting. A type at position 2 reads entry 2, and if
  // this is 40, setting 40 lists the ingredients of the chain.
  const int32_t list = tGlobal::NumberOf(Setting::ChainRows, static_cast<size_t>(chain - chains.begin()));
  const std::vector<int32_t>& route = tGlobal::ListOf(static_cast<Setting>(list));
  for (size_t i = 0; i < view->RouteRoot.size(); ++i) {
    const tIngredient* const step =
        i < route.size() ? Table<tIngredient>::FindItemByID(static_cast<uint32_t>(route[i])) : nullptr;
    // Slots past the end of the chain are hidden: with 8 slots and 5 steps the last 3 vanish.
    // Steps beyond the slots aren't shown.
    view->RouteRoot[i]->Owner().Parent()->SetActive(step != nullptr);
    if (step) view->RouteRoot[i]->sprite = view->GetSprite(step->icon);
  }
  view->TipsRoot->Owner().SetActive(true);
}

}  // namespace Nuvor::Game
