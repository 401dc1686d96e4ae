#pragma once

#include <cstdint>

#include "engine/base/Ref.h"

namespace Nuvor::Game {

// Base of every feature's controller: one object for the whole run, opened and exited as a system by
// ControllerManager.
class Controller : public Engine::Referable {
 public:
  // Once, when it is registered: handlers for the whole run belong here.
  virtual void OnRegisterPersistentEvent() {}

  // The others call the base operation first, so that IsOpen is right.
  virtual void OnStartup(int32_t /*startupParam*/) { IsOpen = true; }
  virtual void OnLogicPause(bool /*isPause*/) {}
  virtual void OnExited() { IsOpen = false; }

  bool IsPause = false;  // written by ControllerManager alone
  bool IsOpen = false;
};

}  // namespace Nuvor::Game
