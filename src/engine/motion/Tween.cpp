/*
 * Runs tweens from one shared list. Tweens::Start puts a State there and returns a Tween that
 * points to the same State, so the chained setters still reach it before its first step. Each
 * Tweens::Step adds the frame's time to a State, turns the sum into an eased part of the way,
 * hands that to `show` and raises the end handlers after the last pass. Stopping only marks a
 * State as over; the next Step takes it off the list. The functions further down build such tweens
 * for an object's place, angle, scale and box.
 */
#include "engine/motion/Tween.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <optional>
#include <utility>
#include <vector>

#include "engine/base/Clock.h"
#include "engine/base/Event.h"
#include "engine/base/Guard.h"

namespace Engine {

struct Tween::State {
  Ref<Referable> host;
  std::function<void(float)> show;
  std::function<void()> begin;
  float length = 0, delay = 0;
  double elapsed = 0;
  std::optional<Ease> ease;
  int times = 1;
  Repeat repeat = Repeat::FromStart;
  bool runTime = false, begun = false, over = false;
  Event<> end;

  // With a length of 2 and three times, a time of 5 makes 2.5 passes: number 2, counted from 0, is
  // half done. Once all passes are over the part stays at 1, however far a long frame overshoots.
  // A length of 0 counts as very many passes, so a finite tween is at its end at once.
  float Part(double time) const {
    const double passes = length > 0 ? time / length : 1e9;
    const bool last = times != endless && passes >= times;
    double part = last ? 1 : passes - std::floor(passes);
    const int64_t pass = last ? times - 1 : static_cast<int64_t>(passes);
    // Odd passes run backwards. With two times the last pass is number 1, so the tween ends at
    // part 0, where it began.
    if (repeat == Repeat::ThereAndBack && pass % 2 == 1) part = 1 - part;
    const bool restarts = times == endless && repeat == Repeat::FromStart;
    return Eased(ease.value_or(restarts ? Ease::Linear : Ease::OutQuad), static_cast<float>(part));
  }

  void ShowAt(double time) {
    // Reached only after the delay, so start values are read as they are then, and once.
    if (!begun) {
      begun = true;
      if (begin) begin();
    }
    show(Part(time));
  }

  // The end handler may start, stop or complete anything, this tween included.
  void Finish() {
    // Set first, so that a Complete from a handler does nothing. The handlers are moved out before
    // they are raised: a Stop among them then clears an empty event, not the one at work.
    over = true;
    std::exchange(end, {}).Raise();
  }

  void Step() {
    elapsed += runTime ? Clock::frameTime : Clock::gameTime;
    // What goes beyond the delay counts: after 0.1 seconds of delay and frames of 0.04, the third
    // step shows the time 0.02.
    const double time = elapsed - delay;
    if (time < 0) return;
    ShowAt(time);
    // `show` may have stopped the tween, and then its end must not be told.
    if (!over && times != endless && time >= static_cast<double>(length) * times) Finish();
  }
};

namespace {

std::vector<std::shared_ptr<Tween::State>>& Running() {
  static auto& running = *new std::vector<std::shared_ptr<Tween::State>>;
  return running;
}

}  // namespace

// The setters write to the State that all copies of the handle share. They need a handle from
// Tweens::Start, as an empty one has no State.
Tween& Tween::With(Ease ease) {
  state->ease = ease;
  return *this;
}
Tween& Tween::After(float seconds) {
  state->delay = seconds;
  return *this;
}
// Counts single passes: there and back once makes two.
Tween& Tween::Times(int count, Repeat repeat) {
  state->times = count;
  state->repeat = repeat;
  return *this;
}
Tween& Tween::InRunTime() {
  state->runTime = true;
  return *this;
}
Tween& Tween::OnEnd(Delegate<void()> handler) {
  state->end.Add(std::move(handler));
  return *this;
}

bool Tween::IsRunning() const { return state && !state->over && state->host; }

void Tween::Complete() const {
  if (!IsRunning()) return;
  // A handler may drop the handle this was called on, so the State is held here.
  const std::shared_ptr<State> held = state;
  // Without a last pass there is no end value to jump to.
  if (held->times == endless) return Stop();
  // A second past the end, so that rounding can't leave the time short of the last pass.
  held->ShowAt(static_cast<double>(held->length) * held->times + 1);
  if (!held->over) held->Finish();
}

void Tween::Stop() const {
  if (!state) return;
  // The State stays in the list until the next step, which makes this possible from inside a
  // handler while the list is walked.
  state->over = true;
  state->end.Clear();
}

Tween Tweens::Start(Ref<Referable> host, float seconds, std::function<void(float)> show,
                    std::function<void()> begin) {
  const auto state = std::make_shared<Tween::State>();
  state->host = host;
  state->show = std::move(show);
  state->begin = std::move(begin);
  state->length = std::max(seconds, 0.0f);
  Running().push_back(state);
  return Tween(state);
}

void Tweens::StopAll(Ref<Referable> host, bool complete) {
  // Walks a copy, because end handlers may start tweens and so make the list grow. Those new ones
  // aren't in the copy and go on.
  for (const auto& state : std::vector(Running())) {
    if (state->host != host) continue;
    const Tween tween(state);
    complete ? tween.Complete() : tween.Stop();
  }
}

void Tweens::Step() {
  // Tweens started during this loop lie beyond the count and wait for the next step. The list may
  // move in memory when it grows, hence the index and the State held by its own pointer.
  const size_t count = Running().size();
  for (size_t i = 0; i < count; ++i) {
    const std::shared_ptr<Tween::State> state = Running()[i];
    if (state->over) continue;
    const bool goesOn = state->host && Guarded([&] { state->Step(); }, [] { return "tween"; });
    // A tween whose host is gone, or whose step Guarded reports as failed, ends without its end
    // handlers.
    if (!goesOn) Tween(state).Stop();
  }
  // Only after the loop, since erasing earlier would shift the indices.
  std::erase_if(Running(), [](const auto& state) { return state->over; });
}

void Tweens::Clear() {
  // The list is emptied before the first Stop, and no end handler runs.
  for (const auto& state : std::exchange(Running(), {})) Tween(state).Stop();
}

// --- What can be moved

Tween MoveTo(Ref<Object> object, Vector3 to, float seconds) {
  // The object is also the host, which Step and Complete check before they call either function,
  // so both may use it without a test.
  return TweenTo<Vector3>(
      object, [=] { return object->Position(); }, [=](const Vector3& at) { object->SetPosition(at); }, to,
      seconds);
}

Tween MoveWorldTo(Ref<Object> object, Vector3 to, float seconds) {
  return TweenTo<Vector3>(
      object, [=] { return object->WorldPosition(); },
      [=](const Vector3& at) { object->SetWorldPosition(at); }, to, seconds);
}

Tween MoveAnchoredTo(Ref<Object> object, Vector2 to, float seconds) {
  return TweenTo<Vector2>(
      object, [=] { return object->AddBox().Position(); },
      [=](const Vector2& at) { object->AddBox().SetPosition(at); }, to, seconds);
}

Tween ResizeTo(Ref<Object> object, Vector2 size, float seconds) {
  return TweenTo<Vector2>(
      object, [=] { return object->AddBox().Size(); },
      [=](const Vector2& now) { object->AddBox().SetSize(now); }, size, seconds);
}

Tween ScaleTo(Ref<Object> object, Vector3 to, float seconds) {
  return TweenTo<Vector3>(
      object, [=] { return object->Scale(); }, [=](const Vector3& now) { object->SetScale(now); }, to,
      seconds);
}

Tween TurnTo(Ref<Object> object, float degrees, float seconds) {
  // Goes through the plain numbers, not the shorter way round: from 350 to 10 it turns back by 340
  // degrees.
  return TweenTo<float>(
      object, [=] { return object->Angles().z; }, [=](const float& now) { object->SetAngle(now); }, degrees,
      seconds);
}

namespace {

struct Access {
  const Vector3& (Object::*get)() const;
  void (Object::*set)(Vector3);
};
constexpr Access place{&Object::Position, &Object::SetPosition}, angles{&Object::Angles, &Object::SetAngles},
    scale{&Object::Scale, &Object::SetScale};

// `way` gives how far the member is from where it was when the tween began.
Tween ChangeBy(Ref<Object> object, Access member, float seconds, std::function<Vector3(float part)> way) {
  // Both functions below need the same start value, but std::function keeps copies of them, so it
  // lies on the heap. Each step sets start plus way, never adds to the present value; errors don't
  // pile up, and what others set meanwhile is overwritten.
  const auto start = std::make_shared<Vector3>();
  return Tweens::Start(
      object, seconds, [=](float part) { ((*object).*member.set)(*start + way(part)); },
      [=] { *start = ((*object).*member.get)(); });
}

// Where a shaken thing is: it swings through its place, each time another way.
Vector3 Shaken(float part, float strength, int shakes, float randomness) {
  // With 4 shakes a part of 0.125 gives 0.5: the middle of swing number 0.
  const float swing = part * static_cast<float>(std::max(shakes, 1));
  const int number = static_cast<int>(swing);
  // A fixed, uneven series of ways is as good as random ones and never touches the game's own generator.
  const float spread = std::fmod(static_cast<float>(number) * 0.618034f, 1.0f) * 2 - 1;
  // Swings point up and down in turn, at 90 and 270 degrees, each bent by at most `randomness`.
  const float way =
      (static_cast<float>(number) * 180 + 90 + spread * randomness) * std::numbers::pi_v<float> / 180;
  // Half a sine wave per swing, 0 at both of its ends, so the change of direction makes no jump.
  // The factor fades to 0 at the end.
  const float out = std::sin((swing - static_cast<float>(number)) * std::numbers::pi_v<float>) * (1 - part);
  return Vector3(std::cos(way), std::sin(way), 0) * (out * strength);
}

Tween Shake(Ref<Object> object, Access member, float strength, int shakes, float randomness, float seconds) {
  // Linear, because Shaken fades by itself and easing would crowd the swings together at the
  // start.
  return ChangeBy(object, member, seconds,
                  [=](float part) { return Shaken(part, strength, shakes, randomness); })
      .With(Ease::Linear);
}

}  // namespace

Tween MoveBy(Ref<Object> object, Vector3 way, float seconds) {
  return ChangeBy(object, place, seconds, [=](float part) { return way * part; });
}

Tween TurnBy(Ref<Object> object, float degrees, float seconds) {
  return ChangeBy(object, angles, seconds, [=](float part) { return Vector3(0, 0, degrees * part); });
}

Tween ShakePosition(Ref<Object> object, float strength, int shakes, float randomness, float seconds) {
  return Shake(object, place, strength, shakes, randomness, seconds);
}

Tween ShakeScale(Ref<Object> object, float strength, int shakes, float randomness, float seconds) {
  return Shake(object, scale, strength, shakes, randomness, seconds);
}

Tween PunchScale(Ref<Object> object, Vector3 strength, int vibrations, float seconds) {
  // Two vibrations of strength 0.5 take a scale of 1 to 1.375 at a quarter of the time and to
  // 0.875 at three quarters. A single one isn't faded, so that it reaches its full strength.
  const auto swing = [=](float part) {
    const float out =
        std::sin(part * static_cast<float>(std::max(vibrations, 1)) * std::numbers::pi_v<float>);
    const float fade = vibrations > 1 ? 1 - part : 1;
    return strength * out * fade;
  };
  return ChangeBy(object, scale, seconds, swing).With(Ease::Linear);
}

Tween JumpTo(Ref<Object> object, Vector3 to, float height, int jumps, float seconds) {
  const auto from = std::make_shared<Vector3>();
  return Tweens::Start(
             object, seconds,
             [=](float part) {
               // Runs from 0 to 1 once per jump. At the very end it is 0 again, so the object
               // lands exactly on `to`.
               const float arc = std::fmod(part * static_cast<float>(std::max(jumps, 1)), 1.0f);
               // The factor 4 makes the top of the arc, at 0.5, just `height`: 4 * 0.5 * 0.5 = 1.
               const Vector3 up(0, height * 4 * arc * (1 - arc), 0);
               object->SetPosition(Along(*from, to, part) + up);
             },
             [=] { *from = object->Position(); })
      .With(Ease::Linear);
}

}  // namespace Engine
