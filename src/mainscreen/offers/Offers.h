#pragma once

#include "mainscreen/offers/ButtonFlight.h"
#include "mainscreen/offers/CashLadder.h"
#include "mainscreen/offers/MonthCardReminder.h"
#include "mainscreen/offers/OfferManners.h"
#include "mainscreen/offers/OfferShelf.h"
#include "mainscreen/offers/PackageOffers.h"
#include "mainscreen/offers/TrialCard.h"

namespace Nuvor::Game {

// All offers of the main screen.
class Offers {
 public:
  // Once in a run.
  void Register();
  // For each main screen that is made.
  void Init(UIHostView& newHost);
  // Whenever it shows.
  void Show();
  // Every second.
  void Watch();

 private:
  Engine::Ref<UIHostView> host;
  OfferManners manners;
  OfferShelf shelf;
  ButtonFlight flight;
  MonthCardReminder monthCard;
  TrialCard trialCard;
  CashLadder ladder;
  PackageOffers packages;
};

}  // namespace Nuvor::Game
