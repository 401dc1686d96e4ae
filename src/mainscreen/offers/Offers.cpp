/*
 * Passes a run's start, a new main screen, its showing and each second on to the separate offers.
 * Register connects their events once, while Init hands over the host again for each new main
 * screen. Two driver steps write into LifeCycleData, so that a long time of play or a number of
 * adverts needn't be waited for.
 */
#include "mainscreen/offers/Offers.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/save/LifeCycleData.h"
#include "engine/app/Driver.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

void Offers::Register() {
  plan.Register();
  shelf.Register();
  flight.Register();
  monthCard.Register();
  trialCard.Register();
  ladder.Register();
  packages.Register();
  bundles.Register();
}

void Offers::Init(UIHostView& newHost) {
  host = newHost;
  flight.Init(newHost);
  trialCard.Init(newHost);
  ladder.Init(newHost);
  packages.Init(newHost);
  shelf.Init(newHost);
}

void Offers::Show() {
  packages.ShowButtons();
  ladder.ShowButton();
  shelf.Show();
  OfferPlan::Report(Occasion::CardEnds);
}

void Offers::Watch() {
  shelf.Show();
  trialCard.Watch();
  // `host` is empty until the first Init, hence the check before its button is used. The trial
  // card goes first, so an end that it tells of has been reported by then.
  plan.Watch(host && Framework::UIHelper::IsInReach(host->BtnTask));
}

class OfferSteps {
 public:
  static void Add() {
    using Engine::Driver;
    Driver::Add({"settled", "SECONDS", "the player has played for so long", [](std::string_view arguments) {
                   The<LifeCycleData>().OnlineTime = static_cast<int32_t>(Driver::TakeNumber(arguments));
                 }});
    Driver::Add({"adverts", "COUNT", "the player comes from the last of so many adverts",
                 [](std::string_view arguments) {
                   The<LifeCycleData>().SupAdTimes = static_cast<int32_t>(Driver::TakeNumber(arguments));
                   Framework::EventEmitter::Emit(OpenTrialCardEvent());
                 }});
  }
};

template void Features::AddStepsOf<OfferSteps>();

}  // namespace Nuvor::Game
