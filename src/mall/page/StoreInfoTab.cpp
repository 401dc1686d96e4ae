/*
 * Shows a store's level beside the next one and sells the step between them. Init ties the view
 * and the button to the tab and has to come before Show. ShowLevel fetches the offer, which
 * ShowDishes, ShowPrice and LevelUp then share, so all of them speak of the same step. A purchase
 * plays its motion first and calls changed afterwards.
 */
#include "mall/page/StoreInfoTab.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/events/CityEvents.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "engine/motion/Sequence.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/TimerMgr.h"
#include "mall/MallModel.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility;
using Tables::tStorelevel;

namespace {

std::string Percent(int32_t rate) { return Engine::Format("+{0}%", rate); }

// What is true now, and what the next level makes of it.
void ShowRate(const UIStoreView::Rate& shown, int32_t now, int32_t next) {
  shown.now->SetText(Percent(now));
  shown.next->SetText(Percent(next));
  // Equal rates hide the arrow and the second number, which is also what happens at the top level,
  // where both come from the same row.
  shown.next->Owner().SetActive(next > now);
  shown.arrow->SetActive(next > now);
}

// None while nobody works there.
const Tables::tShopworker* FirstCook(const StoreData& store) {
  // Posts with worker 0 are empty; the first filled one in the order of the dictionary counts.
  for (const auto& [post, worker] : store.DicWorkerInfo) {
    if (worker != 0) return Table<Tables::tShopworker>::FindItemByID(worker);
  }
  return nullptr;
}

}  // namespace

void StoreInfoTab::Init(UIStoreView& newView, std::function<void()> newChanged, std::function<void()> leave) {
  view = newView;
  changed = std::move(newChanged);
  price.Init(view->BtnLvlUp, view->LblCost, [this] { LevelUp(); });
  posts.Init(newView, std::move(leave));
}

void StoreInfoTab::Show(uint32_t newStoreId) {
  storeId = newStoreId;
  ShowLevel();
  posts.Show(storeId);
}

void StoreInfoTab::ShowLevel() {
  offer = StoreUpgrade::OfferFor(storeId);
  const tStorelevel *const now = offer.left, *const next = offer.next;
  if (!now) return;
  // At the top the present level stands in for the next. The left picture is hidden then, and the
  // right one shows the present level alone.
  const tStorelevel& later = next ? *next : *now;
  ShowPicture(view->present, *now);
  ShowPicture(view->next, later);
  view->present.root->SetActive(next != nullptr);
  view->arrow->SetActive(next != nullptr);
  view->next.root->GetBox()->SetPosition({next ? 350.0f : 184.0f, -18});  // alone it stands in the middle
  ShowRate(view->income, now->incomeRate, later.incomeRate);
  ShowRate(view->speed, now->speedRate, later.speedRate);
  view->LblAward->SetActive(next != nullptr);
  // The bonus for a step is in the row of the level that is left, not of the one that is reached;
  // LevelUp reads it there, too.
  view->LblAwardStar->SetText(Engine::Format("+{0}", now->starBonus));
  view->LblAwardNetWorth->SetText(Engine::Format("+{0}", now->netWorthBonus));
  ShowDishes();
  ShowPrice();
}

// The cook of a cart is in its picture already.
void StoreInfoTab::ShowPicture(const UIStoreView::Picture& shown, const tStorelevel& level) const {
  const Tables::tShopworker* const worker = FirstCook(*The<MallModel>().GetStoreData(storeId));
  shown.LblLvl->SetText(Engine::Format("Lv{0}", level.level));
  shown.ImgStore->sprite = view->GetSprite(level.icon);
  for (const auto& house : shown.house->Children()) {
    const Engine::Ref<Engine::Object> cook = house->Find("Cook");
    if (!cook) continue;
    // The houses are variants, and the end of the icon's name picks one: an icon that ends in _2
    // shows the child named 2. The underscore keeps a child named 1 from matching _11.
    house->SetActive(level.icon.ends_with("_" + house->Name()));
    house->Find("Sign")->Get<Engine::Image>()->sprite = view->GetSprite(Engine::Format("sign-{0}", storeId));
    cook->SetActive(worker != nullptr);
    if (worker) cook->Get<Engine::Image>()->sprite = view->GetSprite(worker->icon + "-counter");
  }
}

void StoreInfoTab::ShowPrice() {
  using Answer = StoreUpgrade::Answer;
  const Answer answer = StoreUpgrade::MayBuy(offer);
  view->LvlUpObjMax->SetActive(answer == Answer::TopLevel);
  view->LvlUpObjStar->SetActive(answer == Answer::Stars);
  // The button stays while only money is lacking; the dot appears when the step can be bought
  // right now.
  view->BtnLvlUp->Owner().SetActive(answer == Answer::Yes || answer == Answer::Money);
  view->levelUpDot->SetActive(answer == Answer::Yes);
  if (answer == Answer::TopLevel) return;
  const auto held = static_cast<int32_t>(BagController::GetStarNum()), needed = offer.left->levelupStarneed;
  // The max avoids a division by 0 for a level that needs no stars. With 30 of 40 the bar stands
  // at 0.75.
  view->stars->SetValue(static_cast<float>(held) / static_cast<float>(std::max(needed, 1)));
  view->LblStar->SetText(Engine::Format("{0}/{1}", held, needed));
  view->LblLaterCost->SetText(LanguageUtility::Number(offer.Price()));
  if (const auto* const item = Table<Tables::tItem>::FindItemByID(offer.Currency()))
    view->ImgCost->sprite = view->ImgLaterCost->sprite = view->GetSprite(item->icon);
  price.Show({offer.Currency(), offer.Price()});
}

// Those of the next level are still a secret; at the top all can be seen.
void StoreInfoTab::ShowDishes() {
  const auto fill = [this](Framework::RowList<UIStoreView::Menu>& list, const auto& dishes) {
    list.Resize(dishes.size());
    for (size_t i = 0; i < dishes.size(); ++i) {
      if (const auto* const dish = Table<Tables::tMenu>::FindItemByID(static_cast<uint32_t>(dishes[i])))
        list[i].ImgIcon->sprite = view->GetSprite(dish->icon);
    }
  };
  view->nextDishesCard->SetActive(offer.next && !offer.next->unlockMenu.empty());
  if (offer.next) return fill(view->nextDishes, offer.next->unlockMenu);
  fill(view->allDishes, The<MallModel>().GetStoreData(storeId)->StoretypeConfig()->Menu);
}

// The store shakes before it is another one.
void StoreInfoTab::LevelUp() {
  constexpr float shaking = 0.3f;
  // The button can be pressed without enough money, and the answer may have changed since it was
  // shown, so it is asked for again.
  if (StoreUpgrade::MayBuy(offer) != StoreUpgrade::Answer::Yes) return;
  view->gains.Drop();
  if (!StoreUpgrade::Buy(offer, view->gains.WayFrom(*view->present.house))) return;
  // offer still describes the step just bought, as it is fetched anew only in ShowLevel.
  if (offer.left->netWorthBonus > 0) ShowNetWorth(offer.left->netWorthBonus);
  view->present.motion->Play("rebuild");
  Engine::Sequence(view->present.root).Pause(shaking).Call([this] { changed(); });
}

void StoreInfoTab::ShowNetWorth(int32_t gained) const {
  constexpr double admireTheStore = 2.4;  // seconds, in which the star lands
  view->ObjLock->SetActive(true);
  // The tick holds the cover itself and not the tab, so it doesn't need the tab to be there 2.4 s
  // later. The event goes out even if the cover is gone.
  Framework::TimerMgr::StartTimeTick(admireTheStore, [cover = view->ObjLock, gained] {
    if (cover) cover->SetActive(false);
    EventEmitter::Emit(NetWorthEvent{.buildingId = 0, .num = gained});
  });
}

}  // namespace Nuvor::Game
