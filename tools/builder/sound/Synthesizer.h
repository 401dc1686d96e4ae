#pragma once

#include <vector>

#include "builder/sound/Notation.h"
#include "builder/sound/Render.h"

namespace Builder {

// All instruments, from Debian's timgm6mb-soundfont.
constexpr const char* soundFont = "/usr/share/sounds/sf2/TimGM6mb.sf2";

// Plays the parts together, each on a channel of its own, for so many samples. Throws a BuildError when the
// sound font or one of its instruments is missing.
Stereo Synthesize(const std::vector<Part>& parts, size_t length);

}  // namespace Builder
