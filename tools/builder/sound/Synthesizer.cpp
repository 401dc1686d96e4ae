/*
 * Plays parts with FluidSynth into two channels of samples. Part number i gets channel i, tuned by
 * its voice, and the notes of all parts become one list of strikes in order of time. Synthesize
 * then alternates between rendering up to the next strike and passing that strike to the
 * synthesizer, so every key changes at its exact sample.
 */
#include "builder/sound/Synthesizer.h"

#include <fluidsynth.h>

#include <algorithm>
#include <cmath>
#include <memory>

#include "builder/Build.h"

namespace Builder {
namespace {

constexpr int drumBank = 128;

struct Deleter {
  void operator()(fluid_settings_t* settings) const { delete_fluid_settings(settings); }
  void operator()(fluid_synth_t* synth) const { delete_fluid_synth(synth); }
};

std::unique_ptr<fluid_settings_t, Deleter> MakeSettings(size_t channels) {
  std::unique_ptr<fluid_settings_t, Deleter> settings(new_fluid_settings());
  fluid_settings_setnum(settings.get(), "synth.sample-rate", sampleRate);
  fluid_settings_setnum(settings.get(), "synth.gain", 0.5);
  // The number of channels goes in steps of 16 and is always above the number of parts: 3 parts
  // get 16 channels, 16 parts get 32.
  fluid_settings_setint(settings.get(), "synth.midi-channels", static_cast<int>((channels / 16 + 1) * 16));
  fluid_settings_setint(settings.get(), "synth.chorus.active", 0);
  fluid_settings_setnum(settings.get(), "synth.reverb.room-size", 0.35);
  fluid_settings_setnum(settings.get(), "synth.reverb.damp", 0.4);
  fluid_settings_setnum(settings.get(), "synth.reverb.width", 0.6);
  fluid_settings_setnum(settings.get(), "synth.reverb.level", 0.3);
  return settings;
}

void TuneChannel(fluid_synth_t* synth, int font, int channel, const Voice& voice) {
  constexpr int volume = 7, pan = 10, room = 91;  // MIDI controllers
  if (fluid_synth_program_select(synth, channel, font, voice.isKit ? drumBank : 0, voice.program) !=
      FLUID_OK) {
    throw BuildError("the sound font has no instrument for the voice " + voice.name);
  }
  fluid_synth_cc(synth, channel, volume, voice.volume);
  fluid_synth_cc(synth, channel, pan, voice.pan);
  fluid_synth_cc(synth, channel, room, voice.room);
}

struct Strike {
  size_t sample = 0;
  int channel = 0, key = 0;
  int velocity = 0;  // 0: the key is let go
};

// Each note gives two strikes, one for its start and one for its end.
std::vector<Strike> InOrder(const std::vector<Part>& parts) {
  const auto sample = [](double seconds) { return static_cast<size_t>(std::lround(seconds * sampleRate)); };
  std::vector<Strike> strikes;
  for (size_t i = 0; i < parts.size(); ++i) {
    for (const Note& note : parts[i].notes) {
      const int channel = static_cast<int>(i);
      strikes.push_back({sample(note.start), channel, note.key, note.velocity});
      strikes.push_back({sample(note.end), channel, note.key, 0});
    }
  }
  // The sort must be stable. When a key ends and is struck again at the same sample, the earlier
  // note's end stands first in the list and has to stay there, or it would silence the new note.
  std::stable_sort(strikes.begin(), strikes.end(),
                   [](const Strike& a, const Strike& b) { return a.sample < b.sample; });
  return strikes;
}

}  // namespace

Stereo Synthesize(const std::vector<Part>& parts, size_t length) {
  const auto settings = MakeSettings(parts.size());
  // Declared after the settings and so destroyed before them, as the synthesizer uses them while
  // it lives.
  const std::unique_ptr<fluid_synth_t, Deleter> synth(new_fluid_synth(settings.get()));
  const int font = fluid_synth_sfload(synth.get(), soundFont, 1);
  if (font == FLUID_FAILED) throw BuildError(std::string(soundFont) + " can't be read");
  for (size_t i = 0; i < parts.size(); ++i) {
    TuneChannel(synth.get(), font, static_cast<int>(i), parts[i].voice);
  }

  Stereo sound{Samples(length), Samples(length)};
  size_t done = 0;
  // Renders the samples from done up to end. The end must not lie before done, which the order of
  // the strikes ensures.
  const auto playUntil = [&](size_t end) {
    const int count = static_cast<int>(end - done);
    fluid_synth_write_float(synth.get(), count, sound.left.data() + done, 0, 1, sound.right.data() + done, 0,
                            1);
    done = end;
  };
  for (const Strike& strike : InOrder(parts)) {
    // Strikes are sorted, so all that follow are too late as well.
    if (strike.sample >= length) break;
    playUntil(strike.sample);
    if (strike.velocity > 0) {
      fluid_synth_noteon(synth.get(), strike.channel, strike.key, strike.velocity);
    } else {
      fluid_synth_noteoff(synth.get(), strike.channel, strike.key);
    }
  }
  // The rest after the last strike, in which notes and reverb die away.
  playUntil(length);
  return sound;
}

}  // namespace Builder
