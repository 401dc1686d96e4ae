#pragma once

#include <cstdint>
#include <string_view>

#include "engine/scene/Component.h"

namespace Nuvor::Game {

// Stands beside whatever plays clips, and tells the game what the clips call on their way. Its events name
// the object by its id.
class EntityAnimationEvent final : public Engine::Component {
 public:
  // Makes it known to templates.
  static void RegisterClasses();

  void NotifyEventID(int32_t eventId);
  void NotifyEvent(std::string_view eventName);
  void NotifySwitchCloseFinish();  // clouds cover the screen
  void NotifySwitchOpenFinish();   // they are gone
  void NotifyContractDone();       // the stamp comes down
  void NotifyLetter();             // it falls in
  void NotifyFlyAniMove();
  void NotifyFlyAniFinish();
  void NotifySkipNight();
};

}  // namespace Nuvor::Game
