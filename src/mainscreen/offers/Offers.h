#pragma once

#include "mainscreen/offers/ButtonFlight.h"
#include "mainscreen/offers/CashLadder.h"
#include "mainscreen/offers/MonthCardReminder.h"
#include "mainscreen/offers/OfferPlan.h"
#include "mainscreen/offers/OfferShelf.h"
#include "mainscreen/offers/PackageOffers.h"
#include "mainscreen/offers/ShopOffers.h"
#include "mainscreen/offers/TrialCard.h"

namespace Nuvor::Game {

// All that is offered on the main screen.
class Offers {
  using Moment = OfferPlan::Moment;
  using Most = OfferPlan::Most;

 public:
  // Once in a run.
  void Register();
  // For each main screen that is made.
  void Init(UIHostView& newHost);
  // Whenever it shows.
  void Show();
  // Every second.
  void Watch();

  CardGift cardGift;
  MonthCardReminder monthCard;
  TrialCard trialCard;
  CashLadder ladder;
  PackageOffers packages;
  BundleOffer bundles;

  // What comes by itself, the most important first. Of what may come once in a visit or less, each visit sees
  // only one. So whoever has a month card begins each day with its gift; then comes what belongs to the first
  // occasion that the player meets, like the shop. `OfferPlan::Report` tells who reports one.
  OfferPlan plan{{
      {Occasion::Welcome, cardGift, Moment::Always, Most::Unlimited},
      {Occasion::TrialOver, trialCard, Moment::Calm, Most::Unlimited},
      {Occasion::Moved, packages, Moment::Calm, Most::OnceAVisit},
      {Occasion::StarsReached, packages, Moment::Calm, Most::OnceAVisit},
      {Occasion::AdvertWatched, trialCard, Moment::Calm, Most::OnceAVisit},
      {Occasion::CardEnds, monthCard, Moment::Calm, Most::OnceAVisit},
      {Occasion::HalfHourPlayed, ladder, Moment::Calm, Most::OnceAVisit},
      {Occasion::BackFromTown, ladder, Moment::Now, Most::OnceARun},
      {Occasion::ShopOpened, bundles, Moment::Now, Most::OnceADay},
  }};

 private:
  Engine::Ref<UIHostView> host;
  OfferShelf shelf;
  ButtonFlight flight;
};

}  // namespace Nuvor::Game
