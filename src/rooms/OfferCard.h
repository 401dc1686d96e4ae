#pragma once

#include "core/wallet/PriceButton.h"
#include "engine/scene/Nodes.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/View.h"
#include "rooms/RoomUpgrade.h"

namespace Nuvor::Game {

// What the chosen piece of furniture or member of staff is like at its next level, and what that costs.
class OfferCard {
 public:
  Engine::Ref<FirmWare::EventAdaptor> BtnBuy, BtnPower;

  void Init(Engine::Delegate<void()> buy) { priceButton.Init(BtnBuy, price, std::move(buy)); }
  void Show(const Framework::View& view, RoomData& room, const RoomUpgrade::Offer& offer);
  // Bought: the price can't be paid again before the next level shows.
  void ShowBought();

  static Engine::NodeList<OfferCard> Nodes();

  // What the level uses or supplies, and what changes from the present one: "3+2".
  static std::string PowerText(const RoomUpgrade::Offer& offer);

  // The one thing that a level is good for, of rent, experience and time.
  struct Benefit {
    std::string icon, text;  // empty when there is none
  };
  static Benefit BenefitOf(const RoomUpgrade::Offer& offer);
  // By the next level; not above 0 when it only tells how long something takes.
  static float SecondsSaved(const RoomUpgrade::Offer& offer);

 private:
  template <class T>
  using Ref = Engine::Ref<T>;

  void ShowBenefits(const Framework::View& view, const RoomUpgrade::Offer& offer);

  PriceButton priceButton;
  Ref<Engine::Image> icon, benefitIcon, currency;
  Ref<Engine::Label> name, level, description, benefitText, powerText, price, starsNeeded;
  Ref<Engine::Object> benefit, power, topLevel, lacksStars;
};

}  // namespace Nuvor::Game
