/*
 * Turns rows of the sound table into files through pathOf and hands them to AudioManager. Music
 * has the Background channel to itself; the effects switch covers the other channels, and only
 * that switch is written to Preferences here.
 */
#include "presentation/audio/AudioT.h"

#include "engine/storage/Preferences.h"

namespace Nuvor::Game {

using Engine::Preferences, Framework::AudioManager;

static constexpr std::string_view silenceKey = "AudioOff";

uint64_t AudioT::PlayGeneralAudio(uint32_t id, AudioChannel channel, int32_t loop) {
  const std::string path = pathOf ? pathOf(id) : std::string();
  return path.empty() ? 0 : AudioManager::PlaySound(path, channel, loop);
}

void AudioT::PlayMusic(uint32_t id) {
  static uint32_t piece = 0;
  // A piece asked for again isn't restarted. piece starts at 0, so a first call with 0 does
  // nothing.
  if (id == piece) return;
  AudioManager::StopChannel(AudioChannel::Background);
  piece = id;
  if (id != 0) PlayGeneralAudio(id, AudioChannel::Background, -1);
}

void AudioT::SetBgChannelState(bool state) {
  AudioManager::SetChannelActivate(AudioChannel::Background, state);
}

void AudioT::SetEffectChannelState(bool state) {
  // The key holds 1 for off, so that a missing entry reads as on.
  if (state != WereEffectsOn()) Preferences::Set(silenceKey, state ? 0 : 1);
  for (const auto& [name, channel] : NamesOf(AudioChannel())) {
    if (channel != AudioChannel::Background) AudioManager::SetChannelActivate(channel, state);
  }
}

bool AudioT::WereEffectsOn() { return Preferences::Get(silenceKey, 0) == 0; }

void AudioT::CheckSetPlayAudio(int32_t bgstate, int32_t effectstate) {
  SetBgChannelState(bgstate == 1);
  SetEffectChannelState(effectstate == 1);
}

}  // namespace Nuvor::Game
