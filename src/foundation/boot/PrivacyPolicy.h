#pragma once

#include "engine/app/Browser.h"
#include "engine/scene/Object.h"
#include "foundation/input/EventAdaptor.h"
#include "foundation/settings/PackageSetting.h"

namespace Nuvor::Framework {

// Makes the element that it stands on, beside an EventAdaptor, a link to the privacy policy.
class PrivacyPolicy final : public Engine::Component {
 public:
  void OnStarted() override {
    Owner().Get<FirmWare::EventAdaptor>()->onPointerClick.Add(
        [] { Engine::OpenPage(Base::PackageSetting::Instance().PrivacyPage); });
  }
};

}  // namespace Nuvor::Framework
