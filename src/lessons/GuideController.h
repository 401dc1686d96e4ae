#pragma once

#include "core/events/GuideEvents.h"
#include "foundation/systems/Controller.h"

namespace Nuvor::Game {

struct BuildRoomEndEvent;
struct DisplayFlyIconEvent;

// Begins lessons, one after the other.
class GuideController final : public Controller {
 public:
  static void RegisterClasses();
  void OnRegisterPersistentEvent() override;
  void OnStartup(int32_t startupParam) override;

 private:
  void OnStartNewGuideGroupEvent(StartNewGuideGroupEvent& event);
  void OnReward(DisplayFlyIconEvent&);
  void OnBuilt(BuildRoomEndEvent&);
};

}  // namespace Nuvor::Game
