/*
 * Draws dishes by weight from the menu table, settles them against the bag, and keeps a stock of
 * ingredient offers whose price depends on how many were bought. A draw runs from DevNeedId
 * through DishesWith to DevMenu, which only notes the result in drawnDish; FinishDev later clears
 * it, takes the ingredients and gives the reward. On the shop side NewDevMenuGoodsShop fills
 * goodsDict, and PriceOf and BuyGoods work from the bought counts in it. All state lies in the
 * player's DevMenuData, so whatever writes to it must also call SaveData.
 */
#include "mall/kitchen/DevMenuModel.h"

#include <algorithm>
#include <limits>
#include <tuple>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/MallTables.h"
#include "core/tables/MergeTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/Contains.h"
#include "engine/storage/Preferences.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/ext/MathExtensions.h"
#include "foundation/log/ULogger.h"
#include "mall/MallModel.h"
#include "mall/kitchen/DevMenuData.h"
#include "shop/Business.h"

namespace Nuvor::Game {

using Framework::DateTimeExtensions;
using Tables::tIngredient, Tables::tIngredientShop, Tables::tMenu, Tables::tStoretype;

namespace {

int64_t Now() { return DateTimeExtensions::NowSeconds(); }

// Some pets of a store have a nose for its rare dishes.
int32_t WeightOf(const tMenu& dish) {
  const auto store = static_cast<uint32_t>(dish.unlockLevel[0]);
  const int32_t luck = The<MallModel>().PetBonus(store, EnumDefine::ValueProperty::MenuUnlockImprove);
  // Kept in whole numbers: a mixtureRate of 20 weighs 20 * 100 = 2000, and with a rareRank above 0
  // and a bonus of 15 it weighs 20 * 115 = 2300. The factor 100 is in every weight, so it doesn't
  // change the odds.
  return dish.mixtureRate * (100 + (dish.rareRank > 0 ? luck : 0));
}

}  // namespace

DevMenuData& DevMenuModel::Data() const { return *player.PlayerData->DevMenuData; }

std::vector<uint32_t> DevMenuModel::DevNeedId() const {
  const std::vector<int32_t>&standard = tGlobal::ListOf(Setting::StandardIngredients),
        &special = tGlobal::ListOf(Setting::SpecialIngredients);
  std::vector<uint32_t> ids(standard.begin(), standard.end());
  if (special.empty()) return ids;
  // The saved index may lie outside the list: with 4 specials, 7 becomes 3 and -2 becomes 0. The
  // empty check must come first, because clamp has no defined result when its upper bound is below
  // the lower one.
  const int32_t chosen = std::clamp(Data().selectSpIndex, 0, static_cast<int32_t>(special.size()) - 1);
  ids.push_back(static_cast<uint32_t>(special[static_cast<size_t>(chosen)]));
  return ids;
}

void DevMenuModel::SetSelectSpIndex(int32_t index) {
  if (index == Data().selectSpIndex) return;
  Data().selectSpIndex = index;
  Data().SaveData();
}

void DevMenuModel::ChooseBest() {
  const std::vector<int32_t>& specials = tGlobal::ListOf(Setting::SpecialIngredients);
  if (specials.empty()) return;
  const auto worth = [this](int32_t special) {
    const auto id = static_cast<uint32_t>(special);
    // Tuples compare from left to right, so (true, 40, -1) beats (true, 40, -3), and both beat
    // (false, 90, -1). NeedOf is unsigned and has to be widened before the minus, or it would wrap
    // to a huge number. On a full tie the first in the list wins.
    return std::tuple(IsOfUse(id), ChanceOfNew(id), -static_cast<int64_t>(NeedOf(id)));
  };
  SetSelectSpIndex(static_cast<int32_t>(std::ranges::max_element(specials, {}, worth) - specials.begin()));
}

uint32_t DevMenuModel::StoreOf(uint32_t special) {
  const tIngredient* const wanted = Table<tIngredient>::FindItemByID(special);
  for (const tStoretype& store : Table<tStoretype>::TableValues()) {
    const tIngredient* const first = Table<tIngredient>::FindItemByID(store.SPingredientID);
    // Matches by types and not by id, so a special needn't be the very one that the store's row
    // names. The first matching store in table order wins.
    if (wanted && first && first->types == wanted->types) return store.id;
  }
  return 0;
}

void DevMenuModel::ChooseFor(uint32_t storeId) {
  const tStoretype* const store = Table<tStoretype>::FindItemByID(storeId);
  const auto isCooked = [](uint32_t dish) { return The<MallModel>().MenuIsUnLocked(dish); };
  // An empty Menu also passes all_of, so such a store leaves the choice alone, as an unknown one
  // does.
  if (!store || std::ranges::all_of(store->Menu, isCooked)) return;
  const std::vector<int32_t>& specials = tGlobal::ListOf(Setting::SpecialIngredients);
  // The projection turns each special into its store before comparing, so this finds the first
  // special that belongs to storeId.
  const auto special = std::ranges::find(specials, storeId, &DevMenuModel::StoreOf);
  if (special != specials.end()) SetSelectSpIndex(static_cast<int32_t>(special - specials.begin()));
}

uint32_t DevMenuModel::NeedOf(uint32_t ingredient) {
  return ingredient == tGlobal::NumberOf(Setting::UniversalIngredient)
             ? tGlobal::NumberOf(Setting::UniversalNeed)
             : 1;
}

bool DevMenuModel::HasAll(const std::vector<uint32_t>& ingredients) const {
  // An empty list counts as complete, which is why DevMenu tests for that apart.
  return std::ranges::all_of(ingredients,
                             [](uint32_t id) { return BagController::IsEnough(id, NeedOf(id)); });
}

bool DevMenuModel::IsOfUse(uint32_t special) {
  return The<MallModel>().IsWanted(special) && BagController::IsEnough(special, NeedOf(special));
}

bool DevMenuModel::CanCook() const {
  const std::vector<int32_t>& standard = tGlobal::ListOf(Setting::StandardIngredients);
  // Looks at all specials, not at the chosen one. This can be true while DevMenu still returns 0,
  // until the choice moves to a special that is there.
  return HasAll({standard.begin(), standard.end()}) &&
         std::ranges::any_of(tGlobal::ListOf(Setting::SpecialIngredients),
                             [](int32_t id) { return IsOfUse(static_cast<uint32_t>(id)); });
}

// --- Dishes

bool DevMenuModel::HasInvented() const {
  return std::ranges::any_of(Table<tMenu>::TableValues(), [](const tMenu& dish) {
    const auto* const store =
        Table<Tables::tStoretype>::FindItemByID(static_cast<uint32_t>(dish.unlockLevel[0]));
    // A dish counts only if its store's row is found, and that test must stay ahead of the read of
    // defaultMenu.
    return The<MallModel>().MenuIsUnLocked(dish.id) && store &&
           !Engine::Contains(store->defaultMenu, dish.id);
  });
}

DevMenuModel::Draw DevMenuModel::DishesWith(uint32_t special) const {
  const bool isFirst = !HasInvented();
  Draw draw;
  for (const tMenu& row : Table<tMenu>::TableValues()) {
    if (special != tGlobal::NumberOf(Setting::UniversalIngredient) && row.Ingredient != special) continue;
    draw.dishes.push_back(row.id);
    // A dish that can't come stays in the list with weight 0, so that dishes and weights share
    // their index. Before the first invention the known dishes get 0 too: with one known and one
    // new dish, only the new one has any weight.
    const bool canCome =
        The<MallModel>().CanGetMenuByCompose(row.id) && !(isFirst && The<MallModel>().MenuIsUnLocked(row.id));
    draw.weights.push_back(canCome ? WeightOf(row) : 0);
  }
  return draw;
}

int32_t DevMenuModel::ChanceOfNew(uint32_t special) const {
  const auto [dishes, weights] = DishesWith(special);
  int64_t all = 0, fresh = 0;
  for (size_t i = 0; i < dishes.size(); ++i) {
    all += weights[i];
    if (!The<MallModel>().MenuIsUnLocked(dishes[i])) fresh += weights[i];
  }
  // Leaving at fresh == 0 also keeps an all of 0 out of the division. 2000 of 6000 gives 33; 20 of
  // 6000 would round down to 0 and is raised to 1, so that MayDrawAgain still sees a chance.
  return fresh == 0 ? 0 : std::max(static_cast<int32_t>(fresh * 100 / all), 1);
}

uint32_t DevMenuModel::DevMenu() {
  const std::vector<uint32_t> ingredients = DevNeedId();
  if (ingredients.empty() || !HasAll(ingredients)) {
    FirmWare::ULogger::Error(0, "研发材料不足");
    return 0;
  }
  const auto [dishes, weights] = DishesWith(ingredients.back());
  if (dishes.empty()) return 0;
  // The weights lie parallel to the dishes, so the index drawn from them picks the dish. A second
  // draw overwrites the first.
  Data().drawnDish = dishes[static_cast<size_t>(Framework::MathExtensions::ProbabilityRandomRumber(weights))];
  // Saved before the dish is handed out, so that DrawnDish can bring back the same one later.
  Data().SaveData();
  Engine::Preferences::FlushSoon();
  return Data().drawnDish;
}

uint32_t DevMenuModel::DrawnDish() const {
  // The noted dish counts only while its row exists and the ingredients chosen now are in the bag.
  // Otherwise the answer is 0, but the note itself stays.
  return Table<tMenu>::FindItemByID(Data().drawnDish) && HasAll(DevNeedId()) ? Data().drawnDish : 0;
}

uint32_t DevMenuModel::RepeatReward(uint32_t menuId) {
  const tMenu* const row = Table<tMenu>::FindItemByID(menuId);
  // Two entries are needed: the first is the item that FinishDev gives, the second sets its amount
  // here.
  if (!row || row->recurringReward.size() < 2) return 0;
  const int64_t cash =
      int64_t{The<FloorModel>().GetTotalRent()} * (row->recurringReward[1] / FloorModel::rentPeriod);
  // The amount is worked out in 64 bits and then cut to the range of int32_t: 6,000,000,000
  // becomes 2,147,483,647, and a negative rent gives 0.
  return static_cast<uint32_t>(std::clamp<int64_t>(cash, 0, std::numeric_limits<int32_t>::max()));
}

std::pair<uint32_t, uint32_t> DevMenuModel::RepeatRewards() {
  // Needs at least one row, since minmax isn't defined for an empty range. It yields the rows and
  // not their cash, hence the second look at RepeatReward. Rows without a reward count as 0 and
  // can be the least.
  const auto [least, most] = std::ranges::minmax(Table<tMenu>::TableValues(), {},
                                                 [](const tMenu& row) { return RepeatReward(row.id); });
  return {RepeatReward(least.id), RepeatReward(most.id)};
}

bool DevMenuModel::FinishDev(uint32_t menuId, const std::vector<uint32_t>& ingredients, const GainWay& way) {
  // Cleared before the checks, so the noted draw is over even if this returns false.
  Data().drawnDish = 0;
  Data().SaveData();
  const tMenu* const row = Table<tMenu>::FindItemByID(menuId);
  if (!row || !HasAll(ingredients)) return false;
  // All ingredients were checked above before the first is taken, so a lacking one can't leave the
  // set half paid. They come from the caller because the chosen special may have changed since the
  // draw.
  for (const uint32_t id : ingredients) BagController::TryPurchase(EPurchaseWay::DevMenu, id, NeedOf(id));
  // Has to be asked before UnLockMenuByStore below, after which the dish would count as known.
  if (The<MallModel>().MenuIsUnLocked(menuId)) {
    BagController::AddItem(EAddWay::HandCompose, row->recurringReward[0], RepeatReward(menuId));
    BagController::AddItem(EAddWay::HandCompose, tGlobal::NumberOf(Setting::UniversalIngredient), 1);
    return true;
  }
  BagController::AddItem(EAddWay::HandCompose, BagController::id_SOURCE_BOX, 1, way.from, way.box);
  BagController::AddItem(EAddWay::HandCompose, BagController::id_SOURCE_STAR, 1, way.from, way.star);
  The<MallModel>().UnLockMenuByStore(static_cast<uint32_t>(row->unlockLevel[0]), menuId);
  return true;
}

// Once reDevDay has passed, this answers with the full number without writing anything; SetDevTime
// is what stores the new day.
int32_t DevMenuModel::GetDevTime() const { return Now() >= Data().reDevDay ? triesADay : Data().reDevTimes; }
int64_t DevMenuModel::GetDevDay() const { return Data().reDevDay; }

void DevMenuModel::SetDevTime() {
  // Must be read before reDevDay moves on, or GetDevTime would return the old day's rest. On the
  // first use of a new day this gives 3 - 1 = 2.
  const int32_t left = GetDevTime() - 1;
  if (Now() >= Data().reDevDay) Data().reDevDay = Now() + DateTimeExtensions::RemainSecondsOfDay(Now());
  Data().reDevTimes = left;
  Data().SaveData();
}

bool DevMenuModel::MayDrawAgain(uint32_t menuId) {
  return The<MallModel>().MenuIsUnLocked(menuId) && The<DevMenuModel>().ChanceOfNew() > 0;
}

// --- Shop

uint32_t DevMenuModel::DevMenuGoodsLeftTimes(uint32_t id) const {
  const DevMenuGoodsData* const goods = Data().goodsDict.Find(id);
  // Compared before subtracting, so the unsigned result can't wrap: 5 in stock and 2 bought leave
  // 2 fewer, 3.
  return goods && goods->num > goods->boughtTimes ? goods->num - goods->boughtTimes : 0;
}

uint32_t DevMenuModel::PriceOf(uint32_t id) const {
  const tIngredientShop* const row = Table<tIngredientShop>::FindItemByID(id);
  const DevMenuGoodsData* const goods = Data().goodsDict.Find(id);
  if (!row || row->price.empty()) return 0;
  const size_t bought = goods && DevMenuGoodsCanBuy(id) ? goods->boughtTimes : 0;
  // The last price holds for all further pieces: with prices 10, 20, 30 the first costs 10, the
  // third 30 and the sixth 30 as well. An offer that is sold out shows the first price.
  return row->price[std::min(bought, row->price.size() - 1)];
}

void DevMenuModel::DevMenuGoodsBuy(uint32_t id) {
  DevMenuGoodsData* const goods = Data().goodsDict.Find(id);
  if (!goods) return;
  ++goods->boughtTimes;
  Data().SaveData();
}

std::vector<RewardItem> DevMenuModel::BuyGoods(uint32_t id) {
  const tIngredientShop* const row = Table<tIngredientShop>::FindItemByID(id);
  // TryPurchase stands last, so nothing is paid when the row is unknown or sold out.
  if (!row || !DevMenuGoodsCanBuy(id) ||
      !BagController::TryPurchase(EPurchaseWay::ComposeShop, row->type, PriceOf(id)))
    return {};
  // Counted only after paying, because a higher boughtTimes would already make PriceOf answer with
  // the next price.
  DevMenuGoodsBuy(id);
  return Business::GetReward(row->content[0], 1, {.way = EAddWay::ComposeShop});
}

void DevMenuModel::NewDevMenuGoodsShop() {
  // The bought counts go with the old goods, so prices start from the first step again, after a
  // paid renewal too.
  Data().goodsDict.Clear();
  for (const tIngredientShop& row : Table<tIngredientShop>::TableValues())
    Data().goodsDict.Set(row.id, {.id = row.id, .num = row.content[1]});
  Data().isDevMenuShopReady = 1;
  Data().SaveData();
}

// The next time keeps its place in the day, however late the player comes.
void DevMenuModel::RefreshInTime() {
  if (!DevMenuShopCanRefresh()) return;
  // At least 1, as it is a divisor below.
  const int64_t period = std::max<int64_t>(tGlobal::NumberOf(Setting::IngredientsPeriod), 1);
  const int64_t due = Data().devMenuShopRefreshCD == 0 ? Now() : Data().devMenuShopRefreshCD;
  // Skips all missed periods at once: due at 1000 with a period of 100, and now 1250, gives 1000 +
  // (2 + 1) * 100 = 1300. The + 1 puts the result after now even when now is exactly on a
  // boundary.
  Data().devMenuShopRefreshCD = due + ((Now() - due) / period + 1) * period;
  Data().devMenuShopRefreshTimes = 0;
  NewDevMenuGoodsShop();
}

bool DevMenuModel::IsAnythingMissing() const {
  return std::ranges::any_of(Data().goodsDict,
                             [](const auto& entry) { return entry.second.boughtTimes > 0; });
}

bool DevMenuModel::RefreshForPrice() {
  // Asked first, so that no diamonds are taken for a shop that is still full. A paid renewal
  // leaves devMenuShopRefreshCD as it is.
  if (!IsAnythingMissing() || !BagController::TryPurchase(EPurchaseWay::ComposeShop,
                                                          BagController::id_SOURCE_DIAMOND, RefreshPrice()))
    return false;
  ++Data().devMenuShopRefreshTimes;
  NewDevMenuGoodsShop();
  return true;
}

uint32_t DevMenuModel::RefreshPrice() const {
  // With a base of 20 and a step of 10, renewals cost 20, 30, 40, until RefreshInTime sets the
  // count back to 0.
  return tGlobal::NumberOf(Setting::IngredientsPrice) +
         Data().devMenuShopRefreshTimes * tGlobal::NumberOf(Setting::IngredientsPriceStep);
}

int64_t DevMenuModel::GetDevMenuShopRefreshCD() const { return Data().devMenuShopRefreshCD; }
bool DevMenuModel::DevMenuShopCanRefresh() const { return Now() >= Data().devMenuShopRefreshCD; }
uint32_t DevMenuModel::GetMenuShopRefreshTimes() const { return Data().devMenuShopRefreshTimes; }
int32_t DevMenuModel::GetDevMenuShopReady() const { return Data().isDevMenuShopReady; }

void DevMenuModel::SetDevMenuShopReady(bool isReady) {
  Data().isDevMenuShopReady = isReady ? 1 : 0;
  Data().SaveData();
}

template std::unique_ptr<Model> Features::NewModel<DevMenuModel>(GamePlayer&);

}  // namespace Nuvor::Game
