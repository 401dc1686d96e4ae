#include "mainscreen/offers/Offers.h"

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/save/LifeCycleData.h"
#include "engine/app/Driver.h"
#include "foundation/EventEmitter.h"

namespace Nuvor::Game {

void Offers::Register() {
  flight.Register();
  monthCard.Register();
  trialCard.Register();
  ladder.Register();
  packages.Register();
}

void Offers::Init(UIHostView& host) {
  flight.Init(host);
  trialCard.Init(host);
  ladder.Init(host);
  packages.Init(host);
}

void Offers::Show() {
  packages.ShowButtons();
  ladder.ShowButton();
  monthCard.Remind();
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
