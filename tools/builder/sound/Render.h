#pragma once

#include <vector>

#include "builder/sound/EffectText.h"
#include "builder/sound/MusicText.h"

namespace Builder {

constexpr int sampleRate = 44100;

using Samples = std::vector<float>;  // -1 to 1

struct Stereo {
  Samples left, right;
};

// Notes are played with the sound font of the system. Equal input gives equal samples.
Stereo Render(const Music& music);
Samples Render(const Effect& effect);

}  // namespace Builder
