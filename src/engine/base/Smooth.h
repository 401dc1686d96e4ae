#pragma once

#include <cmath>

namespace Engine {

// One step of a spring that brings a value to its target without swinging. `speed` is that of the value and
// carries over to the next step; `time` is about how long the way takes, whatever its length.
inline float StepTowards(float value, float target, float& speed, float time, float step) {
  if (time <= 0) {
    speed = 0;
    return target;
  }
  const float strength = 2 / time, fade = std::exp(-strength * step);
  const float way = value - target, push = (speed + strength * way) * step;
  speed = (speed - strength * push) * fade;
  const float next = target + (way + push) * fade;
  // A long step must not carry it past the target.
  if ((next - target) * way >= 0) return next;
  speed = 0;
  return target;
}

}  // namespace Engine
