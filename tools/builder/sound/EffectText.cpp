/*
 * Turns the text of the short sounds into effects. A "sound" line starts an effect, and the layers
 * after it go to the latest one, as sweeps or as notes of a voice. Voices and drums are kept in an
 * Orchestra for the whole file and must be declared above the layers that use them. Notes are
 * performed once all lines are read.
 */
#include "builder/sound/EffectText.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace Builder {
namespace {

void StartEffect(const TextLine& line, std::vector<Effect>& effects) {
  Effect effect{.row = line.WholeNumber(1, 1, 1'000'000),
                .name = line.Word(2),
                .seconds = line.PositiveNumber(3),
                .peak = line.Number(4)};
  for (const Effect& other : effects) {
    if (other.row == effect.row || other.name == effect.name)
      line.Fail("row or name is taken by " + other.name);
  }
  effects.push_back(std::move(effect));
}

Sweep ReadSweep(const TextLine& line) {
  // Used as 0 or 1 to shift the places: attack and fall are words 5 and 6 of a tone, but 6 and 7
  // of a noise.
  const size_t isNoise = line.Word(1) == "noise";  // has one number more, before the last two
  Sweep sweep{.start = line.Number(0),
              .level = line.PositiveNumber(2),
              .from = line.PositiveNumber(3),
              .to = line.PositiveNumber(4)};
  if (isNoise) sweep.quality = line.PositiveNumber(5);
  sweep.attack = line.PositiveNumber(5 + isNoise);
  sweep.fall = line.PositiveNumber(6 + isNoise);
  return sweep;
}

// Layers with the same voice share one part, so Perform sees their notes together. The reference
// holds until another part is added to this effect.
Part& PartOf(const TextLine& line, const std::string& voiceName, const Orchestra& orchestra, Effect& effect) {
  for (Part& part : effect.parts) {
    if (part.voice.name == voiceName) return part;
  }
  const Voice* voice = orchestra.Find(voiceName);
  if (!voice) line.Fail("there is no voice " + voiceName);
  return effect.parts.emplace_back(Part{*voice, {}});
}

void WriteNotes(const TextLine& line, const Orchestra& orchestra, Effect& effect) {
  const double start = line.Number(0), step = line.PositiveNumber(3);
  NoteWriter writer(orchestra, PartOf(line, line.Word(1), orchestra, effect), line.WholeNumber(2, 1, 127));
  for (size_t i = 4; i < line.Count(); ++i) {
    writer.Write(line, line.Word(i), start + step * static_cast<double>(i - 4), step);
  }
}

// Hits at equal angles of a wheel that slows down to a stop.
void WriteWheel(const TextLine& line, const Orchestra& orchestra, Effect& effect) {
  constexpr double hitLength = 0.05;
  constexpr size_t firstWord = 6;
  const double start = line.Number(0), seconds = line.PositiveNumber(2);
  const int last = line.WholeNumber(3, 1, 1000);
  NoteWriter writer(orchestra, PartOf(line, line.Word(4), orchestra, effect), line.WholeNumber(5, 1, 127));
  // Demands at least one word, as the remainder below divides by the number of words from here on.
  line.Word(firstWord);
  for (int hit = 0; hit <= last; ++hit) {
    const size_t word = firstWord + static_cast<size_t>(hit) % (line.Count() - firstWord);
    // Solves hit / last = sin(pi / 2 * time / seconds) for the time. With 2 as last and 3 seconds
    // the hits come at 0, 1 and 3.
    const double time = seconds * 2 / std::numbers::pi * std::asin(static_cast<double>(hit) / last);
    writer.Write(line, line.Word(word), start + time, hitLength);
  }
}

void ReadLayer(const TextLine& line, const Orchestra& orchestra, Effect& effect) {
  // These three words are taken first, so a voice of such a name could not be played from here.
  const std::string& kind = line.Word(1);
  if (kind == "tone" || kind == "noise") {
    effect.sweeps.push_back(ReadSweep(line));
  } else if (kind == "wheel") {
    WriteWheel(line, orchestra, effect);
  } else {
    WriteNotes(line, orchestra, effect);
  }
}

}  // namespace

std::vector<Effect> ReadEffects(const std::string& file, std::string_view text) {
  Orchestra orchestra;
  std::vector<Effect> effects;
  for (const TextLine& line : TextLine::Read(file, text)) {
    if (orchestra.Read(line)) continue;
    if (line.Word(0) == "sound") {
      StartEffect(line, effects);
    } else if (effects.empty()) {
      line.Fail("a layer needs a \"sound\" line above it");
    } else {
      ReadLayer(line, orchestra, effects.back());
    }
  }
  // Once per part, since each call would shorten the notes by the voice's hold again.
  for (Effect& effect : effects) std::for_each(effect.parts.begin(), effect.parts.end(), Perform);
  return effects;
}

}  // namespace Builder
