#pragma once

#include <memory>

#include "engine/base/Delegate.h"
#include "lessons/GuideGroupEventRecord.h"

namespace Nuvor::Game {

// Plays the steps of lessons, each group's one after the other.
class GuideLogicFactory {
 public:
  using Finish = Engine::Delegate<void(uint32_t gid, int32_t code)>;

  // From the first step, or from where the player was when he left. `finish` hears how it ends.
  static void RunGuideGroup(std::shared_ptr<GuideGroupEventRecord> record, Finish finish);
  static bool IsRunning(uint32_t gid);
  // Its last step was put off.
  static bool IsResting(uint32_t gid);
  // And more than once.
  static bool IsUnwanted(uint32_t gid);
  // Shows the last of its steps that the player can do now. False when there is none.
  static bool ShowAgain(uint32_t gid);
  // Ends the present step, and with it the group.
  static void BreakGroup(uint32_t gid);

  // At the end of the program.
  static void Clear();
};

}  // namespace Nuvor::Game
