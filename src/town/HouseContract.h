#pragma once

#include <functional>

#include "core/wallet/PriceButton.h"
#include "presentation/ui/Screen.h"
#include "town/UIHouseBuyView.h"

namespace Nuvor::Game {

namespace Tables {
struct tHouse;
}

// Lets the player read and sign the contract of a house.
class HouseContract {
 public:
  // `signedUp` is called when the house is the player's, and the ink is dry.
  explicit HouseContract(std::function<void()> signedUp) : signedUp(std::move(signedUp)) {}

  void Open(const Tables::tHouse& house);
  void Close();

 private:
  void Init(UIHouseBuyView& view);
  void Fill(UIHouseBuyView& view);
  void Sign();

  const std::function<void()> signedUp;
  const Tables::tHouse* house = nullptr;
  PriceButton price;
  Engine::Scope opening;
  Framework::Screen<UIHouseBuyView> screen{
      eVIEW_ID::HOUSEBUY_VIEW, {}, [this](UIHouseBuyView& view) { Init(view); }};
};

}  // namespace Nuvor::Game
