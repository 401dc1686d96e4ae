#pragma once

#include <memory>

#include "foundation/loop/LocalCode.h"
#include "foundation/systems/StateCode.h"

namespace Nuvor::Game {

// Which part of its life the game is in: starting, signing in, or in the game world.
class GameStateMgr {
 public:
  class State {
   public:
    explicit State(StateCode state) : state(state) {}
    virtual ~State() = default;

    virtual void Enter();
    virtual void EnterFinish();
    // Makes the next state the current one and enters it.
    virtual void Exit(std::unique_ptr<State> next);

    const StateCode state;

   protected:
    int64_t EnterTime = 0;  // seconds since 1970
  };

  // Begins with the initial state, which enters at once.
  static void Init();
  // Does nothing when that state is current already. FAILED when the current one doesn't lead there.
  static Framework::LocalCode Next(StateCode code);
  static StateCode CurStateCode() { return current->state; }
  static void Clear() { current = nullptr; }

 private:
  static std::unique_ptr<State> current;
};

}  // namespace Nuvor::Game
