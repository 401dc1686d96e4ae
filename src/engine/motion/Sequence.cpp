#include "engine/motion/Sequence.h"

#include <utility>

namespace Engine {

Sequence& Sequence::Append(std::function<Tween()> make) {
  state->parts.push_back(std::move(make));
  if (!state->running) Next(state);
  return *this;
}

Sequence& Sequence::Pause(float seconds) {
  return Append([host = state->host, seconds] { return Tweens::Start(host, seconds, [](float) {}); });
}

Sequence& Sequence::Call(Delegate<void()> call) {
  return Append([call] {
    call();
    return Tween();
  });
}

void Sequence::Stop() {
  state->parts.clear();
  state->present.Stop();
  state->running = false;
}

// Calls follow each other within one turn; a tween calls back when it has ended.
void Sequence::Next(const std::shared_ptr<State>& state) {
  state->running = true;
  while (!state->parts.empty()) {
    const std::function<Tween()> make = std::move(state->parts.front());
    state->parts.erase(state->parts.begin());
    state->present = make();
    if (!state->present.IsRunning()) continue;
    state->present.OnEnd([state] { Next(state); });
    return;
  }
  state->running = false;
}

}  // namespace Engine
