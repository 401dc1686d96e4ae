#pragma once

#include "engine/audio/Sound.h"

namespace Engine {

// The device that sounds are heard through. While it is closed, sources run as usual, in silence: that is how
// headless runs work.
class Mixer {
 public:
  // --- For the main loop

  // False, with a line in the log, while this machine has no audio device. It is looked for until it is
  // there.
  static bool Open();
  static void Close();
  // Paused, it also leaves out short sounds that begin meanwhile.
  static void SetPaused(bool paused);
  // The device has gone away, as when the sound server starts anew.
  static void LoseDevice();
  // Lets go of the sounds that are no longer heard.
  static void DropFinished();

  // --- For everybody

  // Nothing is heard, but all sounds go on.
  static void SetMuted(bool muted);

  // --- For sources

  static constexpr int unheard = -1;

  // Begins to play and gives the number of the voice, which stays taken until Stop. One long sound at a time
  // is streamed; pan has no effect on it. It fades out when it is stopped, and the next one waits for that;
  // one that repeats goes on next time where it was. A sound that begins several times in a frame is heard
  // once.
  static int Start(const Asset<Sound>& sound, bool repeat, float volume, float pan);
  static void Balance(int voice, float volume, float pan);
  static void Stop(int voice);
};

}  // namespace Engine
