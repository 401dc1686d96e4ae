#pragma once

#include "core/events/GuideEvents.h"
#include "foundation/systems/Controller.h"

namespace Nuvor::Game {

// Begins lessons, one after the other.
class GuideController final : public Controller {
 public:
  static void RegisterClasses();
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;

 private:
  void OnStartNewGuideGroupEvent(StartNewGuideGroupEvent& event);
};

}  // namespace Nuvor::Game
