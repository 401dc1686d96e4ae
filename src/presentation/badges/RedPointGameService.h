#pragma once

namespace Nuvor::Framework {

// Brings what features report by events to the badges.
class RedPointGameService {
 public:
  // Once, when the game starts.
  static void Init();
};

}  // namespace Nuvor::Framework
