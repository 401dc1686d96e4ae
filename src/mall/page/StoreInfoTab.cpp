#include "mall/page/StoreInfoTab.h"

#include "core/GamePlayer.h"
#include "core/KnownIds.h"
#include "core/events/CityEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Random.h"
#include "engine/base/TextFormat.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/TimerMgr.h"
#include "mall/MallModel.h"
#include "mall/stores/StoreManager.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility;
using Tables::tStorelevel;

namespace {

const TextId incomeText{1719}, speedText{1720}, nextText{1725}, allText{1730};

// What is true now, and in green what the next level adds.
std::string Rate(uint32_t text, int32_t rate, int32_t nextRate) {
  const std::string now = LanguageUtility::ToWords(text, rate);
  return nextRate > rate ? now + Engine::Format("<color=#48B546> +{0}%</color>", nextRate - rate) : now;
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
  const StoreData& store = *The<MallModel>().GetStoreData(storeId);
  const tStorelevel* const now = store.StorelevelConfig();
  if (!now) return;
  const tStorelevel* const next = store.NextlevelConfig();
  const tStorelevel& shown = next ? *next : *now;
  const bool hasStars = std::cmp_greater_equal(BagController::GetStarNum(), now->levelupStarneed);
  view->ImgStore->sprite = view->GetSprite(shown.icon);
  view->LblLvl->SetText(Engine::Format("Lv{0}", shown.level));
  view->LblBuf->SetText(Rate(incomeText, now->incomeRate, shown.incomeRate));
  view->LblCookBuf->SetText(Rate(speedText, now->speedRate, shown.speedRate));
  view->LblMenuTip->SetText(LanguageUtility::ToWords(next ? nextText : allText));
  view->LblAward->SetActive(next != nullptr);
  view->LblAwardStar->SetText(Engine::Format("+{0}", now->starBonus));
  view->LblAwardNetWorth->SetText(Engine::Format("+{0}", now->netWorthBonus));
  view->LvlUpObjMax->SetActive(!next);
  view->LvlUpObjStar->SetActive(next && !hasStars);
  view->LblStar->SetText(LanguageUtility::Number(now->levelupStarneed));
  view->BtnLvlUp->Owner().SetActive(next && hasStars);
  view->levelUpDot->SetActive(The<MallModel>().CanLevelUp(storeId));
  if (next)
    price.Show({static_cast<uint32_t>(now->levelupCost[0]), static_cast<uint32_t>(now->levelupCost[1])});
  ShowDishes(store, next);
}

// Those of the next level are still a secret; at the top all can be seen.
void StoreInfoTab::ShowDishes(const StoreData& store, const tStorelevel* next) {
  std::vector<uint32_t> dishes = store.StoretypeConfig()->Menu;
  if (next) dishes.assign(next->unlockMenu.begin(), next->unlockMenu.end());
  view->nextDishes.Resize(dishes.size());
  for (size_t i = 0; i < dishes.size(); ++i) {
    const auto* const dish = Table<Tables::tMenu>::FindItemByID(dishes[i]);
    if (!dish) continue;
    view->nextDishes[i].ImgIcon->sprite = view->GetSprite(dish->icon);
    view->nextDishes[i].ImgIcon->color = next ? Engine::Color::FromText("#3a2114") : Engine::Color();
    view->nextDishes[i].Lbl->SetText(next ? "???" : "");
  }
}

// The level that is left pays its reward, the one that is reached brings its dishes.
void StoreInfoTab::LevelUp() {
  const StoreData& store = *The<MallModel>().GetStoreData(storeId);
  const tStorelevel* const left = store.StorelevelConfig();
  if (!left || !The<MallModel>().CanLevelUp(storeId)) return;
  if (!BagController::TryPurchase(EPurchaseWay::StoreUp, static_cast<uint32_t>(left->levelupCost[0]),
                                  static_cast<uint32_t>(left->levelupCost[1])))
    return;
  Reward(*left);
  The<MallModel>().NotifyStoreLvlUp(storeId);
  if (const tStorelevel* const reached = store.StorelevelConfig()) {
    for (const int32_t dish : reached->unlockMenu) The<MallModel>().UnLockMenu(static_cast<uint32_t>(dish));
  }
  if (const auto entity = StoreManager::GetStoreEntity(storeId)) entity->look.Refresh();
  changed();
}

void StoreInfoTab::Reward(const tStorelevel& left) const {
  if (Engine::Random::Play().Below(0, 100) < tGlobal::NumberOf(Setting::StoreLevelExtra, 1))
    BagController::AddItem(EAddWay::StoreLvlUp,
                           static_cast<uint32_t>(tGlobal::NumberOf(Setting::StoreLevelExtra, 0)), 1);
  if (left.starBonus > 0)
    BagController::AddItem(EAddWay::StoreLvlUp, BagController::id_SOURCE_STAR,
                           static_cast<uint32_t>(left.starBonus));
  if (left.netWorthBonus <= 0) return;
  BagController::AddItem(EAddWay::StoreLvlUp, BagController::id_SOURCE_NETWORTH,
                         static_cast<uint32_t>(left.netWorthBonus));
  // A second tap would pay for the next level, too.
  constexpr double admireTheStore = 1;  // seconds
  view->ObjLock->SetActive(true);
  Framework::TimerMgr::StartTimeTick(admireTheStore, [cover = view->ObjLock, gained = left.netWorthBonus] {
    if (cover) cover->SetActive(false);
    EventEmitter::Emit(NetWorthEvent{.buildingId = 0, .num = gained});
  });
}

}  // namespace Nuvor::Game
