#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "builder/sound/Notation.h"

namespace Builder {

// A sine that glides from one pitch to another; with a quality it is noise through a band that glides.
struct Sweep {
  double start = 0;             // seconds
  double level = 0;             // 1 = full scale
  double from = 0, to = 0;      // Hz
  double quality = 0;           // 0: sine
  double attack = 0, fall = 0;  // seconds
};

// A short sound, ready to be played.
struct Effect {
  int row = 0;  // in the table of sounds
  std::string name;
  double seconds = 0;
  double peak = 0;  // dB that the highest sample reaches
  std::vector<Part> parts = {};
  std::vector<Sweep> sweeps = {};
};

// Reads the format that content/sounds/README.md describes. The file name is only for messages.
std::vector<Effect> ReadEffects(const std::string& file, std::string_view text);

}  // namespace Builder
