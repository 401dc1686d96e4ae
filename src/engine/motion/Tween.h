#pragma once

#include <functional>
#include <memory>

#include "engine/base/Color.h"
#include "engine/base/Delegate.h"
#include "engine/motion/Ease.h"
#include "engine/scene/Object.h"

namespace Engine {

// A change that takes time. The handle may be dropped: the tween goes on, also while its object is hidden,
// and dies with it. The first step comes in the next turn of motion, so that a start value shows first.
//
//   MoveTo(card, {0, 40, 0}, 0.3f).With(Ease::OutBack).After(0.1f).OnEnd([] { ... });
class Tween {
 public:
  enum class Repeat { FromStart, ThereAndBack };
  static constexpr int endless = -1;

  Tween() = default;

  // Quadratic out unless set; linear for one that restarts endlessly, so that it doesn't stutter at each
  // turn.
  Tween& With(Ease ease);
  Tween& After(float seconds);
  Tween& Times(int count, Repeat repeat = Repeat::FromStart);
  // Goes on while the game is paused.
  Tween& InRunTime();
  Tween& OnEnd(Delegate<void()> handler);  // several are called in the order in which they were given

  bool IsRunning() const;
  // Jumps to the end and runs the end handler before it returns.
  void Complete() const;
  // Leaves the value as it is and forgets the end handler.
  void Stop() const;

  struct State;  // known to Tweens alone

 protected:
  friend class Tweens;
  explicit Tween(std::shared_ptr<State> state) : state(std::move(state)) {}
  std::shared_ptr<State> state;
};

class Tweens {
 public:
  // `show` gets the covered part of the way. `begin` runs just before the first one: there start values are
  // read. The host is what the tween belongs to.
  static Tween Start(Ref<Referable> host, float seconds, std::function<void(float part)> show,
                     std::function<void()> begin = {});

  // Ends all tweens of an object, at their last value with their end handlers, or as they are.
  static void StopAll(Ref<Referable> host, bool complete = false);

  // For the main loop.
  static void Step();
  static void Clear();
};

// Exactly `to` at the end, which from + (to - from) often misses by a hair.
template <class Value>
Value Along(const Value& from, const Value& to, float part) {
  return part == 1 ? to : from + (to - from) * part;
}

// From the value that `get` gives when the tween begins.
template <class Value>
Tween TweenTo(Ref<Referable> host, std::function<Value()> get, std::function<void(const Value&)> set,
              Value to, float seconds) {
  const auto from = std::make_shared<Value>();
  return Tweens::Start(
      host, seconds, [=](float part) { set(Along(*from, to, part)); }, [=] { *from = get(); });
}

// From a given value, which is set at once.
template <class Value>
Tween TweenFrom(Ref<Referable> host, Value from, std::function<void(const Value&)> set, Value to,
                float seconds) {
  set(from);
  return Tweens::Start(host, seconds, [=](float part) { set(Along(from, to, part)); });
}

// Local values: they follow a parent that moves.
Tween MoveTo(Ref<Object> object, Vector3 to, float seconds);
Tween MoveBy(Ref<Object> object, Vector3 way, float seconds);
Tween MoveWorldTo(Ref<Object> object, Vector3 to, float seconds);
Tween MoveAnchoredTo(Ref<Object> object, Vector2 to, float seconds);
Tween ResizeTo(Ref<Object> object, Vector2 size, float seconds);
Tween ScaleTo(Ref<Object> object, Vector3 to, float seconds);
// Through the whole angle: 2880 degrees are eight turns.
Tween TurnBy(Ref<Object> object, float degrees, float seconds);
Tween TurnTo(Ref<Object> object, float degrees, float seconds);

// Trembles and comes to rest where it was. `randomness`: degrees by which each way may differ from the last
// one.
Tween ShakePosition(Ref<Object> object, float strength, int shakes, float randomness, float seconds);
Tween ShakeScale(Ref<Object> object, float strength, int shakes, float randomness, float seconds);
// Out and back: strength 0.5 and one vibration take the scale from 1 to 1.5 to 1.
Tween PunchScale(Ref<Object> object, Vector3 strength, int vibrations, float seconds);
// To a place in equal arcs.
Tween JumpTo(Ref<Object> object, Vector3 to, float height, int jumps, float seconds);

}  // namespace Engine
