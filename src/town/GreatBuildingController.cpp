/*
 * Works out what great projects give at their present level and fills the tills of those that earn
 * cash. The level picks an entry from the lists in the project's table row. While the game runs a
 * ticker calls PayCash, and OfflineCash makes up for an absence; both go through ForEachTill to
 * CityMapModel::AddBuildingCash, which caps and saves. The one thing kept here is the ticker's
 * handle, so all else is read afresh from the saved buildings.
 */
#include "town/GreatBuildingController.h"

#include <algorithm>
#include <utility>

#include "building/offline/OfflineIncome.h"
#include "core/GamePlayer.h"
#include "engine/base/ToInt.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/TimerMgr.h"
#include "presentation/badges/BadgeEvents.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"
#include "town/PropertyData.h"

namespace Nuvor::Game {
namespace {

using Framework::TimerMgr;

constexpr double payPeriod = 120;  // seconds

// Kept so that CashEarnTimer can tell whether the ticker is already running.
int64_t clock = 0;  // ticker

// Of its present level. 0 when the table has none.
int32_t Reached(const BuildingData& building, std::vector<int32_t> Tables::tProperty::*column) {
  // Needs a building whose row exists; callers make sure of that by asking Gives first.
  const std::vector<int32_t>& levels = building.buildingConfig()->*column;
  // Level 1 reads entry 0. Level 0 wraps to the largest size_t, fails the range check below and
  // gives 0, as does a level beyond the list.
  const auto place = static_cast<size_t>(building.buildingLv) - 1;
  return place < levels.size() ? std::max(levels[place], 0) : 0;
}

int32_t Sum(GreatBuildingController::Bonus bonus) {
  int32_t sum = 0;
  for (const auto& [id, building] : The<CityMapData>().dicBuildingData) {
    if (GreatBuildingController::Gives(building, bonus))
      sum += Reached(building, &Tables::tProperty::power_improve);
  }
  return sum;
}

// Calls `visit(building, most)` for each project that earns cash, with the most that it can hold.
template <class Visit>
void ForEachTill(Visit&& visit) {
  for (const auto& [id, building] : The<CityMapData>().dicBuildingData) {
    if (GreatBuildingController::Gives(building, GreatBuildingController::Bonus::Cash))
      visit(building, static_cast<uint32_t>(Reached(building, &Tables::tProperty::earn_max)));
  }
}

void PayCash() {
  ForEachTill([](const BuildingData& building, uint32_t most) {
    // Also protects a till above its cap, which AddBuildingCash would cut down.
    if (building.cash >= most) return;
    const int32_t cash = Reached(building, &Tables::tProperty::power_improve);
    The<CityMapModel>().AddBuildingCash(building.buildingId, static_cast<uint32_t>(cash), most);
  });
  // Sent after all tills are paid, so that the count includes those that have just become full.
  Framework::EventEmitter::Emit(MapRedPointEvent{.count = The<CityMapModel>().CountWaiting()});
}

}  // namespace

bool GreatBuildingController::Gives(const BuildingData& building, Bonus bonus) {
  const Tables::tProperty* const row = building.buildingConfig();
  // The row is checked first, as buildings that have left the tables may still be in the save.
  return row && building.IsA(PropertyType::GreatProject) && building.buildingLv > 0 &&
         row->improve_type == bonus;
}

int32_t GreatBuildingController::GetBuildingPower() { return Sum(Bonus::Power); }
int32_t GreatBuildingController::GetBuildingMood() { return Sum(Bonus::Mood); }

void GreatBuildingController::CashEarnTimer() {
  // Called again while the ticker runs, this does nothing; a second ticker would pay everything
  // twice. With no earning project it doesn't start, so it has to be called again once one is
  // built.
  if (TimerMgr::GetTicker(clock) || !The<CityMapModel>().CanEarnCash()) return;
  clock = TimerMgr::StartTimeTick(
      0, {}, [](Framework::TickInfoBase&) { PayCash(); }, {}, INT32_MAX, payPeriod);
}

void GreatBuildingController::OfflineCash(double time) {
  if (time < OfflineIncome::shortestAbsence) return;
  ForEachTill([time](const BuildingData& building, uint32_t most) {
    if (building.cash >= most) return;
    // earn_rate is a percentage of the normal pay. With 600 seconds away, pay 10 and rate 50 this
    // gives 600 / 120 * 10 * 0.5 = 25.
    const float rate = static_cast<float>(Reached(building, &Tables::tProperty::earn_rate)) / 100;
    const double cash =
        time / payPeriod * Reached(building, &Tables::tProperty::power_improve) * double{rate};
    The<CityMapModel>().AddBuildingCash(building.buildingId, Engine::ToInt<uint32_t>(cash), most);
    The<CityMapModel>().SetOfflineTime(Engine::DateTime::Now());
  });
}

bool GreatBuildingController::IsTillFull(const BuildingData& building) {
  const int32_t most = Gives(building, Bonus::Cash) ? Reached(building, &Tables::tProperty::earn_max) : 0;
  // A cap of 0 is not a full till; otherwise an empty project without a cap would count as
  // waiting.
  return most > 0 && std::cmp_greater_equal(building.cash, most);
}

int32_t GreatBuildingController::FullTills() {
  return static_cast<int32_t>(std::ranges::count_if(
      The<CityMapData>().dicBuildingData, [](const auto& each) { return IsTillFull(each.second); }));
}

int32_t GreatBuildingController::GetAllHouseNetWorth() {
  int32_t sum = 0;
  for (const auto& [id, building] : The<CityMapData>().dicBuildingData) {
    const Tables::tProperty* const row = building.buildingConfig();
    if (row && building.IsA(PropertyType::House) && building.buildingState == 1) sum += row->wealth_buff;
  }
  return sum;
}

int32_t GreatBuildingController::GetAllCarNetWorth() {
  int32_t sum = 0;
  for (const auto& [house, garage] : The<PropertyData>().garageDict) {
    for (const GarageData& place : garage) {
      // Places whose car has no table row add nothing.
      const Tables::tCar* const car = place.Config();
      if (car) sum += car->wealthBuff;
    }
  }
  return sum;
}

}  // namespace Nuvor::Game
