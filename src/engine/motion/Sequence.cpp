/*
 * Runs tweens and calls one after another. Parts wait as functions in a shared state and make
 * their tween only when their turn comes. Next takes them from the front, and the end of a running
 * tween calls Next again.
 */
#include "engine/motion/Sequence.h"

#include <utility>

#include "engine/base/Guard.h"

namespace Engine {

Sequence& Sequence::Append(std::function<Tween()> make) {
  const bool isIdle = !state->IsRunning();
  if (isIdle) state->parts.clear();  // left over when the present one was stopped
  state->parts.push_back(std::move(make));
  // When idle, no tween is left whose end would call Next, so the part is started here.
  if (isIdle) Next(state);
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
}

// Calls follow each other within one turn; a tween calls back when it has ended.
void Sequence::Next(const std::shared_ptr<State>& state) {
  state->isStarting = true;
  state->next.reset();
  state->present = {};
  while (!state->parts.empty() && !state->present.IsRunning()) {
    const std::function<Tween()> make = std::move(state->parts.front());
    // Removed before it is called, because the part may itself append to the sequence or stop it.
    state->parts.erase(state->parts.begin());
    Guarded([&] { state->present = make(); }, [] { return "part of a sequence"; });
  }
  state->isStarting = false;
  if (!state->present.IsRunning()) return;
  const auto link = std::make_shared<int>();
  state->next = link;
  state->present.OnEnd([state, link] { Next(state); });
}

}  // namespace Engine
