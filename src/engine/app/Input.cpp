/*
 * Turns queued events into the input state of a frame and hands presses, scrolling and typing on
 * to the UI. Post only queues; StartFrame clears what lasted for one frame and then handles the
 * queue, so the getters change there. The mouse and the first finger share one primary press, and
 * byFinger tells whose it is. Further fingers show up only as touches. All of this lives in the
 * one State that The() returns.
 */
#include "engine/app/Input.h"

#include <algorithm>
#include <array>
#include <utility>

#include "engine/app/AreaPicker.h"
#include "engine/ui/PointerDispatcher.h"
#include "engine/ui/TextInput.h"

namespace Engine {
namespace {

struct State {
  std::vector<InputEvent> posted, present;  // for the next frame, of this one
  // isDown lasts as long as the press, the other two for one frame. A press and release within the
  // same frame set both of them and leave isDown false.
  bool wentDown = false, isDown = false, wentUp = false;
  bool byFinger = false;  // whose press the primary one is
  int64_t primaryFinger = 0;
  Vector2 position{0, 0}, mouseMovement{0, 0};
  float wheel = 0;
  std::vector<Touch> touches;
  std::array<bool, 3> buttons{};
  std::vector<Key> keys;
};

State& The() {
  // Made with new and not freed, so it can still be used while other static objects are destroyed
  // at exit.
  static State& state = *new State;
  return state;
}

void PrimaryDown(Vector2 position) {
  State& state = The();
  state.position = position;
  state.wentDown = state.isDown = true;
  // AreaPicker gets the press only when PointerDispatcher::Press returns true. PrimaryUp tells
  // both, so AreaPicker must bear a release without a press.
  if (PointerDispatcher::Press(position)) AreaPicker::Press(position);
}

void PrimaryMove(Vector2 position) {
  The().position = position;
  PointerDispatcher::Move(position);
}

void PrimaryUp(Vector2 position) {
  State& state = The();
  // A release without a press does nothing, so LoseFocus may send one for every button.
  if (!state.isDown) return;
  state.position = position;
  // Set before the calls below, so that handlers which ask Input already find the press ended.
  state.isDown = false;
  state.wentUp = true;
  PointerDispatcher::Release(position);
  AreaPicker::Release(position);
}

bool IsOver(const Touch& touch) {
  return touch.phase == Touch::Phase::Ended || touch.phase == Touch::Phase::Cancelled;
}

// The system may give the number of a finger that was lifted to the next one.
Touch* FindTouch(int64_t finger) {
  // A lifted finger stays in the list until the next StartFrame, so a number can be there twice
  // for a while; only the one still down is meant. The pointer holds until touches grows or
  // shrinks.
  const auto found = std::ranges::find_if(
      The().touches, [&](const Touch& touch) { return touch.finger == finger && !IsOver(touch); });
  return found == The().touches.end() ? nullptr : &*found;
}

void FingerDown(const InputEvent& event) {
  State& state = The();
  // Worked out before push_back, or the new touch itself would count as one that is down. Once the
  // first of two fingers is lifted, a third doesn't take its place: all have to be up first.
  const bool isFirst = std::ranges::all_of(state.touches, IsOver) && !state.isDown;
  state.touches.push_back({event.finger, event.position});
  if (!isFirst) return;
  state.byFinger = true;
  state.primaryFinger = event.finger;
  PrimaryDown(event.position);
}

void FingerMove(const InputEvent& event) {
  Touch* const touch = FindTouch(event.finger);
  if (!touch) return;
  // Adds up over the frame: from 100 to 110 to 125 makes 25.
  touch->movement += event.position - touch->position;
  touch->position = event.position;
  // Only a resting touch becomes a moved one, so a touch that is new in this frame keeps its first
  // phase.
  if (touch->phase == Touch::Phase::Stationary) touch->phase = Touch::Phase::Moved;
  if (The().byFinger && The().primaryFinger == event.finger) PrimaryMove(event.position);
}

void FingerUp(const InputEvent& event, Touch::Phase phase) {
  if (Touch* const touch = FindTouch(event.finger)) touch->phase = phase;
  if (!The().byFinger || The().primaryFinger != event.finger) return;
  PrimaryUp(event.position);
  // A lifted finger points at nothing any more, unlike a mouse, which stays where it is.
  PointerDispatcher::Leave();
  The().byFinger = false;
}

void MouseButton(const InputEvent& event, bool down) {
  State& state = The();
  // The number is used as an index, so only 0 to 2 get through.
  if (event.button < 0 || event.button >= static_cast<int32_t>(state.buttons.size())) return;
  state.buttons[static_cast<size_t>(event.button)] = down;
  // The others press nothing.
  if (event.button != 0 || state.byFinger) return;
  down ? PrimaryDown(event.position) : PrimaryUp(event.position);
}

void KeyDown(Key key) {
  const Ref<TextInput> typing = TextInput::Focused();
  // Goes to the field alone and isn't noted as a key. The other keys take the focus from the
  // field, and of those only Enter reaches the game as well, so Escape there just ends the typing.
  if (typing && key == Key::Backspace) return typing->Erase();
  if (typing) typing->Deactivate();
  // Enter also confirms what was typed.
  if (!typing || key == Key::Enter) The().keys.push_back(key);
}

void LoseFocus() {
  State& state = The();
  // Walks a copy, since FingerUp changes the list's entries and calls handlers. Afterwards nothing
  // counts as held, even if the real releases don't arrive.
  for (const Touch& touch : std::vector(state.touches)) {
    FingerUp({.kind = InputEvent::Kind::FingerUp, .position = touch.position, .finger = touch.finger},
             Touch::Phase::Cancelled);
  }
  for (int32_t button = 0; button < static_cast<int32_t>(state.buttons.size()); ++button) {
    MouseButton({.kind = InputEvent::Kind::MouseUp, .position = state.position, .button = button}, false);
  }
}

void Handle(const InputEvent& event) {
  State& state = The();
  switch (event.kind) {
    case InputEvent::Kind::MouseDown:
      return MouseButton(event, true);
    case InputEvent::Kind::MouseUp:
      return MouseButton(event, false);
    case InputEvent::Kind::MouseMove:
      // Must come before PrimaryMove, which overwrites the old position. A way of 20 pixels counts
      // as 1.
      state.mouseMovement += (event.position - state.position) * 0.05f;
      return PrimaryMove(event.position);
    case InputEvent::Kind::MouseLeave:
      return PointerDispatcher::Leave();
    case InputEvent::Kind::Wheel:
      // The sum for the getter is turned round and scaled, while the UI gets the notches as they
      // came.
      state.wheel -= event.notches * 0.1f;
      return PointerDispatcher::Scroll(event.position, event.notches);
    case InputEvent::Kind::FingerDown:
      return FingerDown(event);
    case InputEvent::Kind::FingerMove:
      return FingerMove(event);
    case InputEvent::Kind::FingerUp:
      return FingerUp(event, Touch::Phase::Ended);
    case InputEvent::Kind::KeyDown:
      return KeyDown(event.key);
    case InputEvent::Kind::Text:
      if (const Ref<TextInput> typing = TextInput::Focused()) typing->Type(event.text);
      return;
    case InputEvent::Kind::Composing:
      if (const Ref<TextInput> typing = TextInput::Focused()) typing->Compose(event.text);
      return;
    case InputEvent::Kind::FocusLost:
      return LoseFocus();
  }
}

}  // namespace

void Input::Post(const InputEvent& event) { The().posted.push_back(event); }

bool Input::WentDown() { return The().wentDown; }
bool Input::IsDown() { return The().isDown; }
bool Input::WentUp() { return The().wentUp; }
Vector2 Input::Position() { return The().position; }
const std::vector<Touch>& Input::Touches() { return The().touches; }
bool Input::IsButtonDown(int button) {
  // The 3 is the size of State::buttons, so change them together.
  return button >= 0 && button < 3 && The().buttons[static_cast<size_t>(button)];
}
Vector2 Input::MouseMovement() { return The().mouseMovement; }
float Input::Wheel() { return The().wheel; }
bool Input::WentDown(Key key) { return std::ranges::find(The().keys, key) != The().keys.end(); }

void Input::StartFrame() {
  State& state = The();
  state.wentDown = state.wentUp = false;
  state.mouseMovement = {0, 0};
  state.wheel = 0;
  state.keys.clear();
  // What ended was to be seen for one frame and goes now. The rest counts as resting until an
  // event of this frame says otherwise.
  std::erase_if(state.touches, IsOver);
  for (Touch& touch : state.touches) {
    touch.phase = Touch::Phase::Stationary;
    touch.movement = {0, 0};
  }
  state.present.clear();
  // What handlers post during the loop lands in posted and waits for the next frame, so the list
  // being walked stays as it is.
  state.present.swap(state.posted);
  for (const InputEvent& event : state.present) Handle(event);
}

// Also drops events that are still queued. Not for use from a handler, as StartFrame is walking
// present then.
void Input::Reset() { The() = {}; }

}  // namespace Engine
