#pragma once

namespace Nuvor::Game {

// The developer panel. There is none yet, only what it can switch for this run.
class GMController {
 public:
  static inline bool IsGmAdOff = false;  // adverts are skipped, and what they give is granted
};

}  // namespace Nuvor::Game
