/*
 * Ties the card of a car to its nodes in the scene, fills it from the car table and picks its
 * buttons for shop or home.
 */
#include "town/CarEntity.h"

#include "core/tables/CityTables.h"
#include "core/tables/Table.h"
#include "foundation/KnownIds.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {

using Framework::LanguageUtility;

static const TextId netWorthText{313};

// Each path must match the node's place in the prefab, so a node renamed there needs the same
// change here.
Engine::NodeList<CarEntity> CarEntity::Nodes() {
  return {{"", &CarEntity::root},
          {"Canvas/Panel", &CarEntity::carUI},
          {"Canvas/Panel/Top/CarName", &CarEntity::carName},
          {"Canvas/Panel/Top/CarIcon", &CarEntity::carIcon},
          {"Canvas/Panel/Bottom", &CarEntity::bottomUI},
          {"Canvas/Panel/Bottom/DescBg/CarDesc", &CarEntity::carDesc},
          {"Canvas/Panel/Bottom/NetWorth/NetWorthTxt", &CarEntity::netWorthTxt},
          {"Canvas/Panel/Bottom/BuyBtn", &CarEntity::buyBtn},
          {"Canvas/Panel/Bottom/BuyBtn/Price/PriceTxt", &CarEntity::priceTxt},
          {"Canvas/Panel/Bottom/DriveBtn", &CarEntity::driveBtn},
          {"Canvas/Panel/Bottom/DriveBtn/Txt", &CarEntity::driveTxt},
          {"Canvas/Panel/Bottom/SellBtn", &CarEntity::sellBtn}};
}

// Can be null, so callers check it where a place may be free.
const Tables::tCar* CarEntity::Config() const { return Table<Tables::tCar>::FindItemByID(carId); }

// The price and drive texts are not set here; in the shop a PriceButton gets the price label.
void CarEntity::Fill(const Tables::tCar& car) {
  carIcon->sprite = Engine::Sprite("CarLogo/" + car.logo);
  carName->SetText(LanguageUtility::ToWords(car.name));
  carDesc->SetText(LanguageUtility::ToWords(car.category));
  netWorthTxt->SetText(LanguageUtility::ToWords(netWorthText, car.wealthBuff));
}

// Buying excludes driving and selling, so each call sets all three buttons.
void CarEntity::IsCarShop(bool isShop) {
  buyBtn->Owner().SetActive(isShop);
  driveBtn->Owner().SetActive(!isShop);
  sellBtn->Owner().SetActive(!isShop);
}

}  // namespace Nuvor::Game
