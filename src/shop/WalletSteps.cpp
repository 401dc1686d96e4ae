/*
 * Adds three text commands to the engine's Driver that change what the player owns. Each handler
 * reads its numbers from the front of the argument text and passes them to Business or
 * BagController; Give and Take turn an empty or refused result into StepFailed.
 */
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/wallet/BagController.h"
#include "engine/app/Driver.h"
#include "shop/Business.h"

namespace Nuvor::Game {
namespace {

using Engine::Driver;

void Give(std::string_view arguments) {
  // Declarators are evaluated from left to right, so "5 200" gives item 5 and count 200.
  const uint32_t item = Driver::TakeNumber(arguments), count = Driver::TakeNumber(arguments);
  if (Business::GetReward(item, static_cast<float>(count), {.way = EAddWay::GM, .isInHours = false}).empty())
    throw Engine::StepFailed("there is no such item");
}

void Take(std::string_view arguments) {
  const uint32_t item = Driver::TakeNumber(arguments);
  // The item has to be read first: what is left then is the word or the number.
  const uint32_t count =
      arguments == "all" ? BagController::GetItemCount(item) : Driver::TakeNumber(arguments);
  if (!BagController::TryPurchase(EPurchaseWay::None, item, count))
    throw Engine::StepFailed("the purse holds too little");
}

void Reward(std::string_view arguments) {
  Business::Show(Business::GetGroupReward(Driver::TakeNumber(arguments), {EAddWay::GM}));
}

}  // namespace

class WalletSteps {
 public:
  static void Add() {
    Driver::Add(
        {"give", "ITEM COUNT", "the player gets so much, by tItem id: money, food, pets, helpers", Give});
    Driver::Add({"take", "ITEM COUNT|all", "and pays so much", Take});
    Driver::Add({"reward", "GROUP", "the player gets and sees the contents of a tDropGroup", Reward});
  }
};

template void Features::AddStepsOf<WalletSteps>();

}  // namespace Nuvor::Game
