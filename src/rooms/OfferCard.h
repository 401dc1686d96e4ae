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

  void Init(Engine::Delegate<void()> buy);
  // `isLed`: a hand shows what to buy, one thing after the other, and whoever taps on follows it.
  void Show(const Framework::View& view, RoomData& room, const RoomUpgrade::Offer& offer, bool isLed);

  static Engine::NodeList<OfferCard> Nodes();

  // By how much the house's power grows or shrinks.
  static int32_t PowerChange(const RoomUpgrade::Offer& offer);

  // The one thing that is gained: rent, experience, time or joy.
  struct Benefit {
    std::string icon, text;  // empty when there is none
    bool isLoss = false;
  };
  static Benefit BenefitOf(const RoomUpgrade::Offer& offer, int32_t rentGain = 0);

 private:
  template <class T>
  using Ref = Engine::Ref<T>;

  void ShowBenefits(const Framework::View& view, const RoomData& room, const RoomUpgrade::Offer& offer);
  void ShowCaption(const RoomUpgrade::Offer& offer, RoomUpgrade::Answer answer);
  void ShowStar(const RoomData& room, const RoomUpgrade::Offer& offer);
  void LineUpBenefits();

  PriceButton priceButton;
  Ref<Engine::Image> icon, benefitIcon, currency;
  Ref<Engine::Label> name, level, description, caption, benefitText, starText, powerText, price, starsNeeded;
  Ref<Engine::Object> benefit, star, power, topLevel, lacksStars;
};

}  // namespace Nuvor::Game
