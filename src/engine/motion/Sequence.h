#pragma once

#include <functional>

#include "engine/motion/Tween.h"

namespace Engine {

// Tweens, pauses and calls in a row. It may be kept: what is appended starts at once when nothing runs, else
// after what is there already. A tween is made when its turn comes, so that it starts from what is then;
// whoever stops it ends the whole row.
class Sequence {
 public:
  explicit Sequence(Ref<Referable> host) : state(std::make_shared<State>()) { state->host = host; }

  Sequence& Append(std::function<Tween()> make);
  Sequence& Pause(float seconds);
  Sequence& Call(Delegate<void()> call);

  bool IsRunning() const { return state->IsRunning(); }
  // Ends the present part as it is and forgets the rest.
  void Stop();

 private:
  struct State {
    Ref<Referable> host;
    std::vector<std::function<Tween()>> parts;
    Tween present;
    std::weak_ptr<int> next;  // lives as long as the present tween is going to call back
    bool isStarting = false;
    bool IsRunning() const { return isStarting || !next.expired(); }
  };
  static void Next(const std::shared_ptr<State>& state);

  std::shared_ptr<State> state;
};

}  // namespace Engine
