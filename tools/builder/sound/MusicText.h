#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "builder/sound/Notation.h"

namespace Builder {

// A piece of music, ready to be played.
struct Music {
  double seconds = 0;
  double peak = 0;  // dB that the highest sample reaches
  std::vector<Part> parts;
};

// Reads the format that content/sounds/README.md describes. The file name is only for messages.
Music ReadMusic(const std::string& file, std::string_view text);

}  // namespace Builder
