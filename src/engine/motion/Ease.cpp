/*
 * Computes each easing curve by a formula that leads from 0 to 1; the Out forms are the In forms
 * mirrored in time and way.
 */
#include "engine/motion/Ease.h"

#include <cmath>
#include <numbers>

namespace Engine {

float Eased(Ease ease, float t) {
  constexpr float overshoot = 1.70158f, quarter = std::numbers::pi_v<float> / 2;
  const float left = 1 - t;
  switch (ease) {
    case Ease::Linear:
      return t;
    case Ease::InSine:
      return 1 - std::cos(t * quarter);
    case Ease::OutSine:
      return std::sin(t * quarter);
    case Ease::InQuad:
      return t * t;
    case Ease::OutQuad:
      return 1 - left * left;
    case Ease::InOutQuad:
      return t < 0.5f ? 2 * t * t : 1 - 2 * left * left;
    case Ease::InBack:
      // Dips below 0 first: t = 0.5 gives 0.25 * (1.35079 - 1.70158), about -0.088.
      return t * t * ((overshoot + 1) * t - overshoot);
    case Ease::OutBack:
      return 1 - left * left * ((overshoot + 1) * left - overshoot);
  }
  return t;
}

}  // namespace Engine
