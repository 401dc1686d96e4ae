#pragma once

#include <functional>
#include <string>

#include "core/native/NativeCallbackObject.h"
#include "foundation/EventAdaptor.h"

namespace Nuvor::Game {

// Something that the player gets for watching an advert. Where the platform has none right now, sharing the
// game earns the same, twice a day: a second button comes up for it.
class AdvertButtons : public Engine::Referable {
 public:
  // `reward` is called once for each advert or sharing, even when the buttons are gone by then.
  AdvertButtons(std::string businessId, std::string businessName, std::function<void()> reward)
      : businessId(std::move(businessId)), businessName(std::move(businessName)), reward(std::move(reward)) {}

  void Init(Engine::Ref<FirmWare::EventAdaptor> advert, Engine::Ref<FirmWare::EventAdaptor> share);
  // Reports that the player sees them.
  void ReportShown() const;

 private:
  void Watch();
  void Hear(const NativeCallbackObject& result);
  void Share();

  const std::string businessId, businessName;
  const std::function<void()> reward;
  Engine::Ref<FirmWare::EventAdaptor> shareButton;
};

}  // namespace Nuvor::Game
