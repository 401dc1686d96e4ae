#pragma once

#include <functional>
#include <string>

#include "foundation/input/EventAdaptor.h"
#include "foundation/native/NativeCallbackObject.h"

namespace Nuvor::Game {

// Something that the player gets for watching an advert. Where the platform has none right now, sharing the
// game earns the same, twice a day: a second button comes up for it. Whoever holds one of these says in its
// `promise` what an advert gives there.
class AdvertButtons : public Engine::Referable {
 public:
  using Reward = std::function<void()>;
  // `promise` is asked when the player agrees, and gives what is earned by it: exactly what the screen shows
  // then, or nothing when this is no time for it. That is called once, when the advert was watched; by then
  // other things may be on the screen, or none.
  AdvertButtons(std::string businessId, std::string businessName, std::function<Reward()> promise)
      : businessId(std::move(businessId)),
        businessName(std::move(businessName)),
        promise(std::move(promise)) {}

  void Init(Engine::Ref<FirmWare::EventAdaptor> advert, Engine::Ref<FirmWare::EventAdaptor> share);
  // Whenever the player sees them anew. Until then, who taps twice watches one advert.
  void ReportShown() { ReportShown(businessName); }
  // Under another name in the reports than the advert itself.
  void ReportShown(const std::string& reason);

 private:
  void Watch();
  void Hear(ADResult result);
  void OfferSharing();
  void Share();

  const std::string businessId, businessName;
  const std::function<Reward()> promise;
  Engine::Ref<FirmWare::EventAdaptor> shareButton;
  bool isAsked = false;  // for an advert that hasn't ended yet
};

}  // namespace Nuvor::Game
