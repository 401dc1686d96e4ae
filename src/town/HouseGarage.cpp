/*
 * Shows the player's cars in a house's garage and lets them be driven or sold. Open passes the
 * garage's car ids to PropertyCars, and once the cars are there ShowCards wires up the buttons.
 * Throughout, a card's index is also the car's place in the saved garage, so cards and places must
 * keep the same order and number.
 */
#include "town/HouseGarage.h"

#include "core/GamePlayer.h"
#include "core/tables/CityTables.h"
#include "core/tips/Tips.h"
#include "foundation/KnownIds.h"
#include "people/street/CarController.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "presentation/ui/WorldTap.h"
#include "town/CityMapData.h"
#include "town/CityMapModel.h"
#include "town/PropertyData.h"
#include "town/PropertyModel.h"
#include "town/PropertyTrade.h"
#include "town/PropertyVisit.h"

namespace Nuvor::Game {

using Framework::LanguageUtility, Framework::UIHelper;

static const TextId driveText{37}, inUseText{38}, sellText{1617}, sellButton{8721};

// To the next car that the town has for the player.
static void GoToShop() {
  const Tables::tCar* const car = PropertyTrade::NextCar();
  // Without a next car, or with a shop that isn't among the saved buildings, the tap does nothing.
  const BuildingData* const shop =
      car ? The<CityMapModel>().GetBuildingData(PropertyTrade::ShopOf(*car)) : nullptr;
  if (shop) PropertyVisit::GoTo(*shop);
}

HouseGarage::HouseGarage() : cars(&Tables::tCar::pfbName) {}

void HouseGarage::Open(uint32_t newHouse, const Engine::Object& scene) {
  house = newHouse;
  const Engine::Ref<Engine::Object> signs = scene.Find("Garage/Signs");
  // Set up before the garage is looked up, so the signs work even in a house that has no saved
  // garage.
  if (signs) Framework::WorldTap::Add(*signs->Get<FirmWare::WorldEventAdaptor>(), &GoToShop);
  const std::vector<GarageData>* const places = The<PropertyData>().garageDict.Find(house);
  if (!places) return;
  std::vector<uint32_t> ids;
  // Every place is passed on, with or without a car, to keep card and place numbers equal.
  for (const GarageData& place : *places) ids.push_back(place.carId);
  cars.Show(scene, ids, [this] { ShowCards(); });
}

void HouseGarage::ShowCards() {
  for (int place = 0; place < static_cast<int>(cars.cards.size()); ++place) {
    CarEntity& card = cars.cards[place];
    card.IsCarShop(false);
    // Buttons and text of the card take their state from the saved garage, not from the card.
    ShowUse(place);
    UIHelper::OnButton(card.driveBtn, [this, place] { Drive(place); });
    UIHelper::OnButton(card.sellBtn, [this, place] { AskToSell(place); });
  }
  const PropertyTrade::Parked inTheWay = PropertyTrade::CarToSell();
  // When the car suggested for sale stands in this house, its card is chosen from the start.
  if (inTheWay.house == house) cars.Choose(inTheWay.place);
}

void HouseGarage::ShowUse(int place) {
  const CarEntity& card = cars.cards[place];
  // Expects a saved garage for this house with this place in it, which Open has already found.
  const bool inUse = The<PropertyData>().garageDict.Find(house)->at(place).inUse;
  card.driveTxt->SetText(LanguageUtility::ToWords(inUse ? inUseText : driveText));
  UIHelper::SetUsable(card.driveBtn, !inUse);
}

void HouseGarage::Drive(int place) {
  The<PropertyModel>().DriveCar(house, place);
  // All cards are redrawn, not just this one, since the car driven until now has to become
  // selectable again.
  for (int card = 0; card < static_cast<int>(cars.cards.size()); ++card) ShowUse(card);
  CarController::ChangeOtherCar();
}

void HouseGarage::AskToSell(int place) {
  const Tables::tCar* const car = cars.cards[place].Config();
  // Cards without a known car can't be sold, and nothing is sold while a car is driving.
  if (!car || cars.Driving()) return;
  Tips::ShowBtnTips(
      LanguageUtility::ToWords(sellText, PropertyTrade::SalePrice(*car), car->wealthBuff),
      [this, place] { Sell(place); }, LanguageUtility::ToWords(sellButton), true);
}

void HouseGarage::Sell(int place) {
  // The sale is made before the car drives off, so it doesn't depend on the drive coming to its
  // end.
  PropertyTrade::SellCar(house, place);
  cars.DriveOff(place, [this, place] {
    cars.Rest();
    // The card is emptied and hidden but stays in the list; removing it would shift the places
    // that the other buttons have captured.
    cars.cards[place].carId = 0;
    cars.cards[place].root->Owner().SetActive(false);
  });
}

}  // namespace Nuvor::Game
