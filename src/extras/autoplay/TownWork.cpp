/*
 * Runs errands in the town: it picks a building, home or car from the tables by price and by what
 * the player may enter, then opens the map and taps the building's sign. Buying a home or car goes
 * on through Enter into the building's own scene. Choices are made before the map is opened, so no
 * trip is made without a goal. No errand goes back by itself, so a step that fails can leave the
 * player on the map or inside a building.
 */
#include "extras/autoplay/TownWork.h"

#include <algorithm>
#include <optional>
#include <utility>

#include "building/FloorModel.h"
#include "core/GamePlayer.h"
#include "core/tables/CityTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/FullPurse.h"
#include "engine/app/Driver.h"
#include "engine/app/DriverTarget.h"
#include "engine/base/TextFormat.h"
#include "engine/render/Device.h"
#include "extras/autoplay/Hands.h"
#include "town/BuildingTrade.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"
#include "town/GreatBuildingController.h"
#include "town/PropertyModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Format;
using Tables::tProperty;

// Until the new scene is there.
void Travel() {
  while (Hands::Sees("UISceneSwitchView")) Hands::Think(0.5);
}

// Opening the map also unlocks the regions whose unlock button is visible, so that signs there can
// be tapped afterwards.
bool OpenMap() {
  constexpr double greeting = 6;  // of a new region
  if (!Hands::Open("UIHostView/Content/Bottom/BtnMap", "UICityMapView")) return false;
  Travel();
  for (int region = 1; region <= 5; ++region) {
    const std::string clouds = Format("district_{0}/Lock/BtnUnlock", region);
    if (!Hands::Sees(clouds)) continue;
    Hands::BringIntoView(clouds);
    Hands::Tap(clouds);
    Hands::Think(greeting);
  }
  return true;
}

// Now, and not for more than so many payments of rent.
bool IsAffordable(int64_t price, int32_t payments) {
  // The product is made in 64 bits, so a high rent can't overflow it. With a rent of 1000 and 30
  // payments, the price may be up to 30000, if that much cash is there.
  return price <= BagController::GetCashNum() &&
         price <= int64_t{payments} * The<FloorModel>().GetTotalRent();
}

std::string SignOf(const BuildingData& building, const char* part) {
  // The path needs the building's config, for both its region and its name on the map.
  return Format("UICityMapView/MapRect/Map/district_{0}/Unlock/{1}/UIPos/Bubble/{2}",
                building.buildingConfig()->area, building.buildingConfig()->mode_name, part);
}

bool TapSign(const BuildingData& building, const char* part) {
  const std::string sign = SignOf(building, part);
  Hands::BringIntoView(sign);
  return Hands::Tap(sign);
}

// The first building of the town of which this is true.
template <class Test>
const BuildingData* BuildingThat(Test&& test) {
  // Goes in table order and passes over rows for which the model has no building; null means that
  // none fits.
  for (const tProperty& row : Table<tProperty>::TableValues()) {
    const BuildingData* const building = The<CityMapModel>().GetBuildingData(row.id);
    if (building && test(*building)) return building;
  }
  return nullptr;
}

const BuildingData* OpenBuilding(uint32_t id) {
  const BuildingData* const building = The<CityMapModel>().GetBuildingData(id);
  // The config is checked before LackFor is asked. Callers get null alike for an unknown building
  // and for one whose conditions aren't met.
  const bool isOpen = building && building->buildingConfig() &&
                      BuildingTrade::LackFor(*building) == BuildingTrade::Lack::Nothing;
  return isOpen ? building : nullptr;
}

// Relies on building ids that follow one another; after the last one there is no such building and
// the answer is null.
const BuildingData* NextBuilding() { return OpenBuilding(The<FloorData>().BuildingId + 1); }

// Whoever works there has a few words for the boss.
bool Enter(const BuildingData& building) {
  if (!OpenMap() || !TapSign(building, "bg") || !Hands::Tap("BuildingInfo/anchor/BtnGo")) return false;
  // Travel ends at once if the switch view isn't there yet, so it needs this moment to appear. The
  // dialogs below get their own wait for the same reason.
  Hands::Think(3);
  Travel();
  Hands::Think(2);
  while (Hands::Sees("UIDialogView")) Hands::Leave("UIDialogView");
  return true;
}

// Guests at the office may have something to say at the same time.
bool AskSeller() {
  const Engine::Ref<Engine::Object> bubbles = Engine::FindTarget("UIStaffBubbleView/Content");
  if (!bubbles) return false;
  // Tries the visible bubbles in turn and stops at the first that opens the purchase view.
  return std::ranges::any_of(bubbles->Children(), [](const Engine::Ref<Engine::Object>& bubble) {
    const Engine::Ref<Engine::Object> sign = bubble->Find("bubble3/bg");
    if (!sign || !sign->IsActive()) return false;
    try {
      // The pixel's height is turned over for the tap: on a screen 1920 high, y 300 becomes 1620.
      const Engine::Vector2 pixel = Engine::TapPixel(*sign);
      return Hands::Open(Format("{0:0} {1:0}", pixel.x, Engine::Device::Size().y - pixel.y),
                         "UIHouseBuyView");
    } catch (const Engine::StepFailed&) {
      // A bubble that can't be tapped is no failure of the whole search; the next one gets its
      // turn.
      return false;
    }
  });
}

}  // namespace

uint32_t TownWork::PriceOfNextBuilding() {
  const BuildingData* const next = NextBuilding();
  // Zero stands both for no next building and for one without a price.
  return next ? BuildingTrade::Price(*next).value_or(0) : 0;
}

bool TownWork::Move() {
  const BuildingData* const next = NextBuilding();
  if (!next || BagController::GetCashNum() < BuildingTrade::Price(*next).value_or(0) || !OpenMap() ||
      !TapSign(*next, "bg"))
    return false;
  // This answer is ignored and BtnMove alone decides, so the move can go on even if there was
  // nothing to buy.
  Hands::Tap("BuildingInfo/anchor/BtnBuy");
  if (!Hands::Tap("BuildingInfo/anchor/BtnMove")) return false;
  Hands::Think(3);
  Travel();
  return true;
}

// What earns money pays for itself in a day or two; the others are nice to have.
bool TownWork::Improve() {
  // With a rent of 1000, a project that brings cash may cost up to 150000, any other up to 15000.
  // One without a price is never chosen.
  const BuildingData* const project = BuildingThat([](const BuildingData& building) {
    constexpr int32_t patience = 150, fancy = 15;  // payments of rent
    const std::optional<uint32_t> price = BuildingTrade::Price(building);
    const bool earns = building.buildingConfig()->improve_type == ProjectBonus::Cash;
    return building.IsA(PropertyType::GreatProject) && price &&
           BuildingTrade::LackFor(building) == BuildingTrade::Lack::Nothing &&
           IsAffordable(*price, earns ? patience : fancy);
  });
  return project && OpenMap() && TapSign(*project, "bg") && Hands::Tap("BuildingInfo/anchor/BtnBuy");
}

bool TownWork::FetchMoney() {
  if (FullPurse::IsFull()) return false;
  const BuildingData* const project = BuildingThat([](const BuildingData& building) {
    // A trip must bring more than one payment of rent. The comparison is right even if one side is
    // signed and the other is not.
    return std::cmp_greater(building.cash, The<FloorModel>().GetTotalRent());
  });
  return project && OpenMap() && TapSign(*project, "reward");
}

bool TownWork::BuyHome() {
  constexpr int32_t forHome = 70;
  for (const Tables::tHouse& house : Table<Tables::tHouse>::TableValues()) {
    const BuildingData* const building = OpenBuilding(house.buildingId);
    if (!building || The<PropertyModel>().IsBoughtBuilding(house.buildingId) ||
        !IsAffordable(house.price, forHome))
      continue;
    // The first house that fits is the only one tried; if its seller can't be reached, the errand
    // ends.
    if (!Enter(*building) || !AskSeller()) return false;
    return Hands::Tap("UIHouseBuyView/RootPanel/ContractPanel/btn/btn_buy", 8);
  }
  return false;
}

bool TownWork::BuyCar() {
  constexpr int32_t forCar = 30;
  // The garage is asked first, so that no shop is visited for a car that would have no place.
  if (!The<PropertyModel>().GarageAvailable()) return false;
  for (const Tables::tCarShop& shop : Table<Tables::tCarShop>::TableValues()) {
    // Null for a shop that can't be entered, which ends the loop below before its first car.
    const BuildingData* const building = OpenBuilding(shop.id);
    // The best one.
    for (auto id = shop.sellCar.rbegin(); building && id != shop.sellCar.rend(); ++id) {
      const auto* const car = Table<Tables::tCar>::FindItemByID(static_cast<uint32_t>(*id));
      if (!car || !The<PropertyModel>().IsCarEnought(car->id) || !IsAffordable(car->price, forCar)) continue;
      // Cars are looked through from the end of the shop's list, and the first that fits settles
      // the answer, whether the purchase works or not.
      return Enter(*building) && Hands::Tap(car->pfbName, 1) && Hands::Tap("BuyBtn", 15);
    }
  }
  return false;
}

}  // namespace Nuvor::Game
