#pragma once

#include <algorithm>

#include "engine/base/Clock.h"

namespace Nuvor::Framework {

// For a button that asks for something else now, at the place where the finger still taps for what was there
// before: it sleeps until the finger has rested.
class TapPause {
 public:
  // In seconds. Taps make it last longer, but never longer than `atMost`.
  void Begin(double newRest, double atMost) {
    rest = newRest;
    until = Engine::Clock::runTime + rest;
    end = Engine::Clock::runTime + atMost;
  }
  void End() { until = end = 0; }

  // Whether a tap that comes now was meant for what was there before.
  bool Swallows() {
    const double now = Engine::Clock::runTime;
    if (now >= until) return false;
    until = std::max(until, std::min(now + rest, end));
    return true;
  }

 private:
  double rest = 0, until = 0, end = 0;  // the latter two in run time
};

}  // namespace Nuvor::Framework
