/*
 * Registers three Driver steps that change the shop's state without a payment; each handler reads
 * one number from its arguments and passes it to ShopModel.
 */
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "engine/app/Driver.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver;

void CountPurchase(std::string_view arguments) {
  The<ShopModel>().AddBuyTimes(Driver::TakeNumber(arguments));
}

void SetMonthCard(std::string_view arguments) {
  The<ShopModel>().SetMonthCard(static_cast<int32_t>(Driver::TakeNumber(arguments)));
  // Comes after the card is set, so the new day falls on the card with its new length.
  The<ShopModel>().NewDayInMonthCard(0);
}

void SetLadder(std::string_view arguments) {
  The<ShopModel>().SetCashPackageLevel(static_cast<int32_t>(Driver::TakeNumber(arguments)));
}

}  // namespace

class ShopSteps {
 public:
  static void Add() {
    Driver::Add({"bought", "ITEM", "a tShopItem counts as bought once more", CountPurchase});
    Driver::Add(
        {"monthcard", "DAYS", "the month card has so many days left, and today's gift waits", SetMonthCard});
    Driver::Add({"ladder", "LEVEL", "so many packs of the weekly ladder were bought", SetLadder});
  }
};

// Instantiates the template here, where ShopSteps is defined.
template void Features::AddStepsOf<ShopSteps>();

}  // namespace Nuvor::Game
