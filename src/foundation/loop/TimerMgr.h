#pragma once

#include "engine/base/Clock.h"
#include "foundation/loop/TickInfo.h"

namespace Nuvor::Framework {

// Calls back after a time or a number of frames, once or again and again. Tickers run in the order of their
// start; a frame that is much too long makes them call once, not several times. One that fails costs the
// later ones this frame. Main thread only.
//
// Each start answers the ticker's id, never 0 and never used again, by which it is cancelled or paused. Ids
// of tickers that have ended are ignored. Any callback may be empty; when the objects that they are bound to
// are gone, the ticker ends.
class TimerMgr {
 public:
  // Calls back once, so many seconds from now, whatever the game's speed. Those that the application spends
  // paused count only with isRealTime.
  static int64_t StartTimeTick(double delay, TickCallback callBack, bool isRealTime = false);

  // After `delay` seconds the first callback, then every `interval` seconds the step callback, `count` times,
  // and at last the end callback. INT32_MAX: until cancelled. Locked: until unlocked.
  static int64_t StartTimeTick(double delay, TickCallback onFristCallback, TickCallback onStepCallBack,
                               TickCallback onEndCallBack, int32_t count, double interval,
                               bool isRealTime = false, bool isLock = false);

  // The same in frames: 0 and 1 mean the next one. Here the first callback is one of `count`.
  static int64_t StartFrameTick(int32_t delay, TickCallback callback);
  static int64_t StartFrameTick(int32_t delay, TickCallback onFristCallback, TickCallback onStepCallBack,
                                TickCallback onEndCallBack, int32_t count, int32_t intervalFrame,
                                bool isLock = false);

  // Null when it has ended. Don't keep the pointer.
  static TickInfoBase* GetTicker(int64_t tickId);

  // Takes effect with the next frame: until then a cancelled ticker may call once more.
  static void CancelTicker(int64_t tickId, bool runEndCallBack = false);
  static void PauseTicker(int64_t tickId);
  static void RecoverTicker(int64_t tickId);

  // A locked ticker can't be cancelled, paused or resumed.
  static void LockTicker(int64_t tickId);
  static void UnlockTicker(int64_t tickId);

  static void CancelAllTicker();
  static void PauseAllTicker();
  static void RecoverAllTicker();

  // Seconds since the start, as they stand in this frame, and the length of the previous frame.
  static double RealtimeSinceStartup() { return Engine::Clock::runTime; }
  static double PreFrameCoast() { return Engine::Clock::frameTime; }
  static int32_t TotalFrameCount() { return Engine::Clock::frameNumber; }
  // Frames per second over the last half second.
  static double Fps();
  // How long the application was paused before it went on, for the callbacks of its next frame; then 0.
  static double LossFocusSecond();

  // For the main loop: lets one frame pass; notes that the application is paused or goes on.
  static void Updating();
  static void Pausing(bool isPause);
  // Forgets all tickers, at the end of the program.
  static void Clear();
};

}  // namespace Nuvor::Framework
