/*
 * Decides when a store gets an order and what is in it. OnRefreshOrderTotal draws the waiting
 * time, OnUpdate counts up to it and NotifyStoreOrder then picks a random tenant, who orders if
 * its hours allow. DrawWishes gives the employees of that room a dish each, and MallOrders makes
 * one order of them all. Only when that order has a number do the employees hear of it.
 */
#include "mall/orders/OrderTimer.h"

#include <algorithm>

#include "building/FloorModel.h"
#include "building/GameTimeManager.h"
#include "building/RoomController.h"
#include "building/scene/RoomEntity.h"
#include "core/GamePlayer.h"
#include "core/tables/CompanyTables.h"
#include "core/tables/GlobalTable.h"
#include "core/wallet/BagController.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "mall/MallModel.h"
#include "people/figures/EntityEmployee.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {
namespace {

using Tables::tCompany;

constexpr float soon = 10;

const std::vector<uint32_t>& FavouritesOf(const tCompany& company, uint32_t storeId) {
  constexpr uint32_t second = 105102, third = 105103;
  return storeId == third ? company.menu3 : storeId == second ? company.menu2 : company.menu1;
}

// The hours are four numbers: 11, 30, 13, 0 means from minute 690 to minute 780, both included.
// With fewer than four the company doesn't order by itself.
bool CheckCompanyOrderTime(const tCompany& company) {
  const GameTime now = GameTimeManager::GetCurrGameTime();
  const int64_t minute = now.MinuteOfDay();
  const std::vector<int32_t>& hours = company.odertime;
  return hours.size() >= 4 && hours[0] * 60 + hours[1] <= minute && minute <= hours[2] * 60 + hours[3];
}

std::pair<int64_t, int64_t> DeadlineOf(const tCompany& company) {
  const std::vector<int32_t>& end = company.oderovertime;
  // An end of 14, 0 gives minute 840. Without one it is 1440, which no minute of the day reaches,
  // so the order stays open until the day changes.
  return {GameTimeManager::GetCurrGameTime().day, end.size() < 2 ? 24 * 60 : end[0] * 60 + end[1]};
}

// Dishes that the player has invented, but no store cooks.
struct MissingDishes {
  // dishes and weights grow together, because the index drawn from the weights is used for the
  // dishes.
  explicit MissingDishes(const std::vector<uint32_t>& favourites) {
    for (const uint32_t id : favourites) {
      const MenuData* const dish = The<MallModel>().GetMenuData(id);
      const Tables::tMenu* const row = dish ? dish->Config() : nullptr;
      if (!row || dish->State != MenuData::unlocked || dish->IsHad) continue;
      dishes.push_back(id);
      weights.push_back(static_cast<float>(row->oderRate));
    }
  }
  uint32_t Draw() const {
    return dishes.empty() ? 0 : dishes[static_cast<size_t>(BagController::GetRandomIndexLinear(weights))];
  }
  std::vector<uint32_t> dishes;
  std::vector<float> weights;
};

}  // namespace

struct OrderTimer::Wish {
  Engine::Ref<EntityEmployee> employee;
  uint32_t dish = 0;
};

// --- When

void OrderTimer::OnRefreshOrderTotal() {
  const StoreData* const store = The<MallModel>().GetStoreData(storeId);
  const Tables::tStoretype* const row = store ? store->StoretypeConfig() : nullptr;
  if (!row || store->StoreState != StoreState::Open || row->defaultOderrate.size() < 2) return;
  const std::vector<int32_t>& steps = tGlobal::ListOf(Setting::OrderStars);
  const auto isReached = [](int32_t stars) {
    return std::cmp_less_equal(stars, BagController::GetStarNum());
  };
  const auto reached = static_cast<size_t>(std::ranges::count_if(steps, isReached));
  // With steps of 10, 20 and 30 and 25 stars, two are reached and entry 1 is read. The max keeps
  // the unsigned count from wrapping below 0, so no step reached reads entry 0, just like one.
  const int32_t less = tGlobal::NumberOf(Setting::OrderSeconds, std::max<size_t>(reached, 1) - 1);
  // Both bounds move by the same amount: 60 and 90 with 15 less become 45 and 75.
  total = static_cast<float>(
      Engine::Random::Play().Below(row->defaultOderrate[0] - less, row->defaultOderrate[1] - less));
}

// This needs a drawn total. From 60 the timer starts at 50; from 6 it starts at -4, so 10 s remain
// either way.
void OrderTimer::BeginSoon() { timer = total - soon; }

void OrderTimer::OnUpdate() {
  const StoreData* const store = The<MallModel>().GetStoreData(storeId);
  if (total < 1 || !store || store->ListMenu.empty()) return;
  timer += static_cast<float>(Engine::Clock::gameTime);
  if (timer < total) return;
  // The wait starts anew even if nobody orders now.
  timer = 0;
  NotifyStoreOrder(false);
}

std::optional<int64_t> OrderTimer::NextHours() {
  std::optional<int64_t> first;
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    const tCompany* const company =
        room->CompanyId == 0 ? nullptr : The<CompanyModel>().GetCompanyData(room->CompanyId).Config();
    if (!company || company->odertime.size() < 4) continue;
    // One tenant who may order now is enough to answer none, whatever has been found before.
    if (CheckCompanyOrderTime(*company)) return {};
    const int64_t begin = company->odertime[0] * 60 + company->odertime[1];
    // The first company stands in for the missing value; after it the earlier begin wins, so 690
    // and then 600 give 600.
    first = std::min(first.value_or(begin), begin);
  }
  return first;
}

// --- What

void OrderTimer::NotifyStoreOrder(bool isGuideDirect) {
  MallModel& mall = The<MallModel>();
  // While the very first order is out, no other may come between.
  if (mall.GetStoreWorkerNum(storeId) == 0 || mall.orders.GuideOrderStep == 1) return;
  std::vector<const RoomData*> tenants;
  for (const RoomData* const room : The<FloorModel>().Rooms()) {
    if (room->CompanyId != 0) tenants.push_back(room);
  }
  if (tenants.empty()) return;
  const RoomData& room = *Engine::Random::Play().AnyOf(tenants);
  const tCompany* const company = The<CompanyModel>().GetCompanyData(room.CompanyId).Config();
  if (!company || !(isGuideDirect || CheckCompanyOrderTime(*company))) return;

  std::vector<Wish> wishes = DrawWishes(room);
  const bool isFirst = !The<MallData>().FirstOrderFinish && mall.orders.GuideOrderStep == 0;
  // An empty list mustn't be resized to 1: that would add a wish without an employee, who is
  // called below.
  if (isFirst && !wishes.empty()) wishes.resize(1);
  std::vector<uint32_t> dishes;
  for (const Wish& wish : wishes) dishes.push_back(wish.dish);
  const uint32_t order =
      mall.orders.NotifyOrder(room.CompanyId, storeId, std::move(dishes), DeadlineOf(*company), isFirst);
  // The store can cook none of it, so nobody waits for food, and the first order can still be
  // tried again.
  if (order == 0) return;
  if (isFirst) mall.orders.GuideOrderStep = 1;
  for (const Wish& wish : wishes) wish.employee->food.AddOrderAndMenu(order, wish.dish);
}

// Some know what the store cooks; the others would like what it doesn't.
std::vector<OrderTimer::Wish> OrderTimer::DrawWishes(const RoomData& room) const {
  const StoreData& store = *The<MallModel>().GetStoreData(storeId);
  const EnterpriseData& company = The<CompanyModel>().GetCompanyData(room.CompanyId);
  const MissingDishes missing(FavouritesOf(*company.Config(), storeId));
  // Whole numbers round down: 30 percent of 12 employees is 360 / 100 = 3.
  const size_t knowing = tGlobal::NumberOf(Setting::OrderKnowers) * company.ListComployee.size() / 100;
  const RoomEntity* const entity = RoomController::GetRoomEntity(room.RoomName);
  std::vector<Wish> wishes;
  if (!entity || store.ListMenu.empty()) return wishes;
  size_t number = 0;
  for (const auto& person : entity->ListEntityPreson) {
    const auto employee = person.As<EntityEmployee>();
    if (!employee) continue;
    // number counts employees only, so other people in the room don't use up the places of those
    // who know the menu. A 0 from Draw means there is no missing dish to wish for, and that
    // employee orders nothing.
    const uint32_t dish = number++ < knowing ? Engine::Random::Play().AnyOf(store.ListMenu) : missing.Draw();
    if (dish != 0) wishes.push_back({employee, dish});
  }
  return wishes;
}

}  // namespace Nuvor::Game
