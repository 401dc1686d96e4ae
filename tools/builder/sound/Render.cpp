/*
 * Turns parsed music and effects into finished samples. Both have their notes played by
 * Synthesize, are faded out at the end and scaled to a peak given in decibels. Music stays stereo;
 * an effect is mixed down to one channel, and its sweeps of filtered noise or gliding sine are
 * added before the fade.
 */
#include "builder/sound/Render.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <random>
#include <utility>

#include "builder/sound/Synthesizer.h"

namespace Builder {
namespace {

constexpr double turn = 2 * std::numbers::pi;

size_t SampleCount(double seconds) { return static_cast<size_t>(std::lround(seconds * sampleRate)); }

// White noise, the same in every build.
class Noise {
 public:
  // The generator gives 0 to 0xffffffff, so the quotient runs from 0 to about 2 and the result
  // from -1 to about 1.
  double Next() { return static_cast<double>(generator()) / 0x7fffffff - 1; }

 private:
  std::mt19937 generator{1};
};

// Band-pass filter with gain 1 in its middle, which may move between two samples.
class Band {
 public:
  double Filter(double input, double frequency, double quality) {
    const double angle = turn * frequency / sampleRate;
    const double width = std::sin(angle) / (2 * quality);
    const double output =
        (width * (input - input2) + 2 * std::cos(angle) * output1 - (1 - width) * output2) / (1 + width);
    // The older values move back before the new ones take their place, as the next call needs the
    // last two of each.
    input2 = std::exchange(input1, input);
    output2 = std::exchange(output1, output);
    return output;
  }

 private:
  double input1 = 0, input2 = 0, output1 = 0, output2 = 0;
};

// Rises in a straight line during the attack, then falls ever more slowly.
double Envelope(const Sweep& sweep, double time) {
  // An attack of 0 never gets to this division. Example: attack 0.1, fall 0.4 and time 0.3 leave a
  // rest of 0.5, so a level of 0.25.
  if (time < sweep.attack) return time / sweep.attack;
  const double rest = 1 - (time - sweep.attack) / sweep.fall;
  return rest * rest;
}

void Add(const Sweep& sweep, Samples& sound) {
  const double seconds = sweep.attack + sweep.fall;
  const size_t start = SampleCount(sweep.start);
  // A sweep is cut off where the sound ends. The inner min keeps the subtraction from wrapping
  // around when the sweep starts behind that end.
  const size_t length = std::min(SampleCount(seconds), sound.size() - std::min(start, sound.size()));
  Noise noise;
  Band band;
  double phase = 0;
  for (size_t i = 0; i < length; ++i) {
    const double time = static_cast<double>(i) / sampleRate;
    // Equal times change the pitch by equal ratios: from 400 to 100 passes 200 halfway.
    const double frequency = sweep.from * std::pow(sweep.to / sweep.from, time / seconds);
    const double wave =
        sweep.quality > 0 ? band.Filter(noise.Next(), frequency, sweep.quality) : std::sin(phase);
    // The phase is summed up step by step, because the frequency changes: multiplying it by the
    // time would give a wrong pitch.
    phase += turn * frequency / sampleRate;
    sound[start + i] += static_cast<float>(sweep.level * Envelope(sweep, time) * wave);
  }
}

void FadeOut(Samples& sound, size_t length) {
  length = std::min(length, sound.size());
  for (size_t i = 0; i < length; ++i) {
    sound[sound.size() - 1 - i] *= static_cast<float>(i) / static_cast<float>(length);
  }
}

float Highest(const Samples& sound) {
  float highest = 0;
  for (const float sample : sound) highest = std::max(highest, std::abs(sample));
  return highest;
}

// Silence stays silence.
void Scale(Samples& sound, float highest, double peak) {
  if (highest == 0) return;
  // Decibels become a factor: a peak of 0 gives 1, one of -20 gives 0.1.
  const float factor = static_cast<float>(std::pow(10, peak / 20)) / highest;
  for (float& sample : sound) sample *= factor;
}

}  // namespace

Stereo Render(const Music& music) {
  constexpr double fade = 0.3;
  Stereo sound = Synthesize(music.parts, SampleCount(music.seconds));
  // One value for both sides keeps the balance between left and right.
  const float highest = std::max(Highest(sound.left), Highest(sound.right));
  for (Samples* side : {&sound.left, &sound.right}) {
    FadeOut(*side, SampleCount(fade));
    Scale(*side, highest, music.peak);
  }
  return sound;
}

Samples Render(const Effect& effect) {
  const Stereo notes = Synthesize(effect.parts, SampleCount(effect.seconds));
  Samples sound(notes.left.size());
  for (size_t i = 0; i < sound.size(); ++i) sound[i] = (notes.left[i] + notes.right[i]) / 2;
  for (const Sweep& sweep : effect.sweeps) Add(sweep, sound);
  FadeOut(sound, sound.size() / 5);
  // Measured after the fade, so that the loudest sample that is left reaches the peak.
  Scale(sound, Highest(sound), effect.peak);
  return sound;
}

}  // namespace Builder
