#pragma once

#include <cstdint>
#include <string>

#include "presentation/audio/AudioManager.h"

namespace Nuvor::Game {

// The sounds of the table, by their rows.
class AudioT {
 public:
  using AudioChannel = Framework::AudioChannel;

  // The file of a row; empty for one that isn't there. Whoever reads the table hands it in.
  static inline std::string (*pathOf)(uint32_t id) = nullptr;

  // So many times in a row; -1 until it is stopped. Gives the sound's number; 0 for a row that isn't there.
  static uint64_t PlayGeneralAudio(uint32_t id, AudioChannel channel = AudioChannel::Ui, int32_t loop = 1);

  // Until another piece or none (0) is wanted. One that plays already goes on.
  static void PlayMusic(uint32_t id);

  // The player's two switches: music, and everything else.
  static void SetBgChannelState(bool state);
  static void SetEffectChannelState(bool state);
  // How the second one stood last, for what is heard before the save is read.
  static bool WereEffectsOn();
  // Both as they are saved: 1 is on.
  static void CheckSetPlayAudio(int32_t bgstate, int32_t effectstate);
};

}  // namespace Nuvor::Game
