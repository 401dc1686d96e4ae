#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/base/Record.h"
#include "engine/scene/Object.h"
#include "foundation/loop/LocalCode.h"

namespace Nuvor::Framework {

enum class AudioChannel : int32_t { Record, Npc, Guide, Ui, Player, SkillEffect, SceneEffect, Background };
constexpr auto NamesOf(AudioChannel) { return Engine::NamesInCode<AudioChannel>(); }

// Plays sounds by their paths. Any number play at once, each on a channel that can be switched off: it then
// goes on in silence.
class AudioManager {
 public:
  // SUCCESS when the sound has run all its plays, CANCELED when it was stopped, else why it couldn't be
  // heard: whoever starts it again at its end must not do so then. Always in a later frame than the start.
  using PlayEnd = std::function<void(LocalCode)>;

  static void Init();

  // `loop`: how many times in a row; -1 until it is stopped. Gives the number of the sound, never 0.
  static uint64_t PlaySound(const std::string& resPath, AudioChannel channel, int32_t loop = 1,
                            PlayEnd playEndCallback = {});
  // At a place in the world, and no longer than the object is active. 0 when it isn't.
  static uint64_t PlaySound(Engine::Ref<Engine::Object> owner, const std::string& resPath,
                            AudioChannel channel, int32_t loop = 1, PlayEnd playEndCallback = {});

  // Without runFinishCallback nobody is told.
  static void Stop(uint64_t playId, bool runFinishCallback = false);
  // Those that play now; a callback may start others there.
  static void StopChannel(AudioChannel channel, bool runFinishCallback = false);
  // Also while it is being loaded.
  static bool SoundIsPlaying(uint64_t playId);

  static void SetChannelActivate(AudioChannel channel, bool isActivate);
  static bool ChannelIsActivated(AudioChannel channel);

  // Hears the world from there; without an object from the camera of the interface.
  static void ChangeAudioListener(Engine::Ref<Engine::Object> object);

  // At the end of the program.
  static void Clear();
};

}  // namespace Nuvor::Framework
