#pragma once

#include <cstdint>

#include "engine/base/Ref.h"

namespace Nuvor::Game {

// Offers from time to time that all companies of the house meet, which brings them experience. Waits while an
// offer is open.
class MeetingTimer : public Engine::Referable {
 public:
  ~MeetingTimer() override;

  // Once; later calls do nothing.
  void Start();
  // The offer was answered, or taken back.
  void Resume();

 private:
  void Check();

  int64_t timer = 0;
};

}  // namespace Nuvor::Game
