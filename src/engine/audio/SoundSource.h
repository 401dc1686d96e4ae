#pragma once

#include <string>

#include "engine/audio/Sound.h"
#include "engine/base/Event.h"
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Engine {

// Plays one sound at a time; any number of sources are heard together. Switching it off stops it.
class SoundSource final : public Component {
 public:
  // What to play, loaded already or by its path, which Play loads. Either stops what plays.
  void SetSound(Asset<Sound> value);
  const Asset<Sound>& GetSound() const { return sound; }
  void SetPath(std::string value);
  const std::string& Path() const { return path; }

  float Volume() const { return volume; }  // 0 to 1
  void SetVolume(float value);
  float Pan() const { return pan; }  // -1 left, 1 right
  void SetPan(float value);
  bool Repeats() const { return repeats; }  // for ever, from the next Play on
  void SetRepeats(bool value) { repeats = value; }

  // Gives the sound its place in the world: full volume up to `near` units from the listener, in a straight
  // line down to nothing at `far`. With a share below 1 only that part of the volume depends on the place.
  void SetReach(float near, float far, float share = 1);

  // The volume after its way to the listener.
  float Loudness() const;

  // From the beginning, whatever it plays now.
  void Play();
  // Nobody is told.
  void Stop();
  // From Play until the end is told, loading included.
  bool IsPlaying() const { return play != 0; }

  // Each Play that isn't stopped or repeated ends with one call, in a later frame: Ready when the sound has
  // run its length by the engine's clock, Failed when there was nothing to play. A handler may play the next
  // one.
  Event<Outcome> ended;

  // For the main loop: calls `ended` for all that is over.
  static void TellEnds();

  void OnAfterFrame() override;
  void OnDisabled() override { Stop(); }

  static constexpr auto Fields() {
    return FieldList(Property{"sound", 1, &SoundSource::Path, &SoundSource::SetPath},
                     Property{"volume", 2, &SoundSource::Volume, &SoundSource::SetVolume},
                     Property{"pan", 3, &SoundSource::Pan, &SoundSource::SetPan},
                     Property{"loop", 4, &SoundSource::Repeats, &SoundSource::SetRepeats});
  }

 private:
  void Begin();
  void EndAt(double time, Outcome outcome);
  void Balance() const;

  std::string path;
  Asset<Sound> sound;
  float volume = 1, pan = 0;
  bool repeats = false;
  float near = 0, far = 0, placedShare = 0;

  uint64_t play = 0;  // number of the present one; 0: silent
  int voice = -1;     // of the mixer
};

}  // namespace Engine
