#pragma once

#include <memory>

#include "engine/scene/Object.h"

namespace Nuvor::Framework {

// Keeps the player's taps away for as long as it lives, whoever else does so, too. Copies are one lock, which
// ends with the last of them. A minute after the latest one was made, all end: what they wait for may never
// come.
//
//   NativeMgr::Current().DeleteRemoteData([lock = InputLock(true)](bool) { lock.End(); ... });
class InputLock {
 public:
  InputLock() = default;  // none
  // A wait that lasts shows that something is loading.
  explicit InputLock(bool isShowLoading);

  // For all copies.
  void End() const;
  explicit operator bool() const;

  // Whether there is any: something is about to show.
  static bool IsAnyHeld();

  // What takes the taps in the player's place; until it is there, nothing is kept away.
  static void SetCover(const Engine::Ref<Engine::Object>& root);
  static void Clear();

  struct Hold;  // known to the source file alone

 private:
  std::shared_ptr<Hold> hold;
};

}  // namespace Nuvor::Framework
