/*
 * Collects the numbers of started sounds, so that Stop can end together those that still play.
 */
#include "presentation/audio/MomentSounds.h"

#include <utility>

#include "presentation/audio/AudioT.h"

namespace Nuvor::Game {

using Framework::AudioManager;

void MomentSounds::Play(uint32_t id) { Add(AudioT::PlayGeneralAudio(id)); }

void MomentSounds::Add(uint64_t sound) {
  // Sounds that ended are dropped at every Add, which keeps the list short.
  std::erase_if(playing, [](uint64_t before) { return !AudioManager::SoundIsPlaying(before); });
  playing.push_back(sound);
}

void MomentSounds::Stop() {
  for (const uint64_t sound : std::exchange(playing, {})) {
    if (AudioManager::SoundIsPlaying(sound)) AudioManager::Stop(sound);
  }
}

}  // namespace Nuvor::Game
