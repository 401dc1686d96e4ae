/*
 * Remembers the sounds it starts, so that those still playing can be stopped together.
 */
#include "core/MomentSounds.h"

#include <utility>

#include "core/AudioT.h"

namespace Nuvor::Game {

using Framework::AudioManager;

void MomentSounds::Play(uint32_t id) {
  // Drops finished sounds, or the list would grow with each call.
  std::erase_if(playing, [](uint64_t sound) { return !AudioManager::SoundIsPlaying(sound); });
  playing.push_back(AudioT::PlayGeneralAudio(id));
}

void MomentSounds::Stop() {
  // Empties the list first, so a second Stop finds nothing.
  for (const uint64_t sound : std::exchange(playing, {})) {
    if (AudioManager::SoundIsPlaying(sound)) AudioManager::Stop(sound);
  }
}

}  // namespace Nuvor::Game
