#pragma once

#include "mainscreen/offers/Offer.h"
#include "presentation/ui/SomeViewStatusChange.h"

// What the shop has screens for.
namespace Nuvor::Game {

// Today's gift of the month card.
class CardGift final : public Offer {
 public:
  bool IsOpen() const override;
  bool MayCome(Occasion occasion) const override;
  void Come(Occasion occasion) override;
};

// Several packs for less than their sum.
class BundleOffer final : public Offer {
 public:
  void Register();
  bool IsOpen() const override;
  bool MayCome(Occasion occasion) const override;
  void Come(Occasion occasion) override;

 private:
  void OnScreen(Framework::SomeViewStatusChange& event);
};

}  // namespace Nuvor::Game
