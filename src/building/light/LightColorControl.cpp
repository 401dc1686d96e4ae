/*
 * Translates the progress of the day into what the main light shows.
 */
#include "building/light/LightColorControl.h"

namespace Nuvor::Game {

void LightColorControl::SetProgress(float progress) {
  if (!mainLight) return;
  const float share = strong.At(progress).a;
  mainLight->color = mainLightChange.At(progress);
  // Bounds of 0.2 and 1 with a share of 0.5 give 0.6.
  mainLight->intensity = min_intensity + share * (max_intenxity - min_intensity);
  mainLight->shadowStrength = share * maxShadowStrength;
}

}  // namespace Nuvor::Game
