/*
 * Turns presses, moves and releases into events for the components that handle them. The element
 * under the pixel comes from HitTest, ReceiverOf climbs from there to the nearest object with a
 * handler, and Run delivers the event. One shared state remembers the pointer's place, the hovered
 * object, the last tap and what each button holds, so a drag and its release go to the receivers
 * chosen at the press. Press also tells stray taps and double taps from others by the time, place
 * and target of the last one.
 */
#include "engine/ui/PointerDispatcher.h"

#include <array>
#include <glm/geometric.hpp>
#include <optional>

#include "engine/base/Clock.h"
#include "engine/base/Guard.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/HitTest.h"
#include "engine/ui/TextInput.h"

namespace Engine {
namespace {

constexpr float dragThreshold = 10;    // logical units
constexpr double doubleTapTime = 0.5;  // seconds
// Whoever hammers on one place means what was there at the beginning, for a while.
constexpr double hammeringGap = 0.3, longestHammering = 2;
constexpr float doubleTapWidth = 40;  // logical units

// The receivers are fixed at the press: `pressed` hears Up and `dragged` the drag, wherever the
// pointer goes.
struct Button {
  bool isDown = false;
  Ref<Object> pressed, dragged;
  PointerRecord record;
};

struct Tap {
  double time = 0, latest = 0;  // and that of the last one that didn't count
  double since = 0;             // that of the first, when quick ones led to it
  Vector2 pixel{0, 0};
  int32_t target = 0;  // the id of an object, which may be gone by now; 0: the world behind the interface
  bool isSecond = false;
};

struct State {
  std::optional<Vector2> pixel;
  std::optional<Tap> lastTap;
  Ref<Object> hovered;
  std::array<Button, 5> buttons;
};

State& The() {
  static State& state = *new State;
  return state;
}

// The cast goes sideways, from Component to a handler class that the same object also derives
// from. It fails when there is none.
template <class Handler>
bool Call(Component& component, void (Handler::*operation)(const PointerRecord&),
          const PointerRecord* record) {
  Handler* const handler = dynamic_cast<Handler*>(&component);
  if (handler && record) (handler->*operation)(*record);
  return handler;
}

// Without a record only says whether the component handles the event.
bool Handle(PointerEvent event, Component& component, const PointerRecord* record) {
  switch (event) {
    case PointerEvent::Enter:
      return Call(component, &HoverHandler::OnPointerEnter, record);
    case PointerEvent::Exit:
      return Call(component, &HoverHandler::OnPointerExit, record);
    case PointerEvent::Down:
      return Call(component, &PressHandler::OnPointerDown, record);
    case PointerEvent::Up:
      return Call(component, &PressHandler::OnPointerUp, record);
    case PointerEvent::PotentialDrag:
      return Call(component, &DragHandler::OnInitializePotentialDrag, record);
    case PointerEvent::BeginDrag:
      return Call(component, &DragHandler::OnBeginDrag, record);
    case PointerEvent::Drag:
      return Call(component, &DragHandler::OnDrag, record);
    case PointerEvent::EndDrag:
      return Call(component, &DragHandler::OnEndDrag, record);
    case PointerEvent::Scroll:
      return Call(component, &ScrollHandler::OnScroll, record);
  }
  return false;
}

// Asks with a null record, so no handler runs during the search.
Ref<Object> ReceiverOf(PointerEvent event, Object* hit) {
  for (Object* object = hit; object; object = object->RawParent()) {
    for (const auto& component : object->Components()) {
      if (component->IsActive() && Handle(event, *component, nullptr)) return object;
    }
  }
  return nullptr;
}

// The receiver of the press stands for its parts: two taps on the label and the icon of one button
// have the same target. Where nothing handles a press, the element itself counts.
int32_t TargetOf(Object* hit) {
  const Ref<Object> receiver = ReceiverOf(PointerEvent::Down, hit);
  return receiver ? receiver->Id() : hit ? hit->Id() : 0;
}

bool IsNear(Vector2 pixel, const Tap& tap) {
  return glm::distance(pixel, tap.pixel) < doubleTapWidth * Canvas::PixelsPerUnit();
}

// After a tap on A at 10.0, one nearby on B at 10.3 is stray. Another at 10.55 is, too: half a
// second has passed, but the gap to the latest is just 0.25. From 12.0 on hammering no longer
// helps. A tap on A itself isn't stray.
bool IsStray(Vector2 pixel, Object* hit) {
  const std::optional<Tap>& last = The().lastTap;
  const double since = last ? Clock::runTime - last->time : -1;  // below 0 when the clock began anew
  const bool isHammering = last && since < longestHammering && Clock::runTime - last->latest < hammeringGap;
  return since >= 0 && (since < doubleTapTime || isHammering) && IsNear(pixel, *last) &&
         TargetOf(hit) != last->target;
}

void Hover(Object* hit, const PointerRecord& record) {
  const Ref<Object> now = ReceiverOf(PointerEvent::Enter, hit);
  if (now == The().hovered) return;
  // The new object is stored before Exit is sent, so a handler that asks for or moves the pointer
  // finds the state up to date.
  PointerDispatcher::Run(PointerEvent::Exit, std::exchange(The().hovered, now), record);
  PointerDispatcher::Run(PointerEvent::Enter, now, record);
}

bool HasMoved(Vector2 from, Vector2 to) {
  return glm::distance(from, to) > dragThreshold * Canvas::PixelsPerUnit();
}

// The record is updated even when nobody drags, because Release sends it with Up. The move that
// passes the threshold sends BeginDrag and Drag, one after the other.
void Drag(Button& button, Vector2 pixel, Vector2 movement) {
  PointerRecord& record = button.record;
  record.position = pixel;
  record.movement = movement;
  if (!button.dragged) return;
  if (!record.dragging) {
    if (!HasMoved(record.pressPosition, pixel)) return;
    record.dragging = true;
    // A copy goes out, since a handler may call Press or Reset and so overwrite the button's
    // record.
    PointerDispatcher::Run(PointerEvent::BeginDrag, button.dragged, PointerRecord(record));
  }
  PointerDispatcher::Run(PointerEvent::Drag, button.dragged, PointerRecord(record));
}

// The first position ever, or after Reset, gives no movement.
Vector2 MoveTo(Vector2 pixel) {
  const Vector2 movement = pixel - The().pixel.value_or(pixel);
  The().pixel = pixel;
  return movement;
}

}  // namespace

bool PointerDispatcher::Run(PointerEvent event, Ref<Object> object, const PointerRecord& record) {
  // What was destroyed in this frame still lives, but hears nothing more.
  if (!object || !object->IsActive() || !object->OwningScene()) return false;
  // Handlers may add or remove components, so the receivers are collected first and checked again
  // before each call.
  std::vector<Ref<Component>> components;
  for (const auto& component : object->Components()) {
    if (component->IsActive() && Handle(event, *component, nullptr)) components.emplace_back(component.get());
  }
  for (const Ref<Component>& component : components) {
    if (!component || !component->IsActive()) continue;
    Guarded([&] { Handle(event, *component, &record); }, [&] { return component->Describe(); });
  }
  return !components.empty();
}

// Remains true after a third quick tap on the same target, which is marked as second again.
bool PointerDispatcher::IsSecondTap() {
  const std::optional<Tap>& last = The().lastTap;
  return last && last->isSecond && Clock::runTime - last->time < doubleTapTime;
}

// Taps at 3.0, 3.4 and 3.8 on one place keep 3.0 as their beginning, so at 4.0 this is true for
// the time 3.5, but not for 2.5.
bool PointerDispatcher::HasTappedSince(double time) {
  const std::optional<Tap>& last = The().lastTap;
  return last && last->since < time && Clock::runTime - last->latest < doubleTapTime;
}

double PointerDispatcher::Calm() {
  const std::optional<Tap>& last = The().lastTap;
  // A tap later than the present means that the clock began anew; then its whole run counts as
  // calm.
  return last && last->latest <= Clock::runTime ? Clock::runTime - last->latest : Clock::runTime;
}

bool PointerDispatcher::IsStray(Vector2 pixel) { return Engine::IsStray(pixel, HitTest::First(pixel)); }

bool PointerDispatcher::Press(Vector2 pixel, int index) {
  if (index < 0 || index >= static_cast<int>(The().buttons.size())) return false;
  Button& button = The().buttons[index];
  // A second press without a release between them ends the first properly, so its receivers get
  // their Up and EndDrag.
  if (button.isDown) Release(pixel, index);
  const PointerRecord record{
      .position = pixel, .pressPosition = pixel, .movement = MoveTo(pixel), .button = index};
  Object* const hit = HitTest::First(pixel);
  if (Engine::IsStray(pixel, hit)) {
    // Keeps the hammering alive but leaves time and target alone. The button stays up, so the
    // release that follows does nothing.
    The().lastTap->latest = Clock::runTime;
    return false;
  }
  const double now = Clock::runTime;
  const std::optional<Tap> last = The().lastTap;
  // HasTappedSince is false without a last tap, which makes reading it here possible.
  const bool goesOn = HasTappedSince(now) && IsNear(pixel, *last);
  const int32_t target = TargetOf(hit);
  The().lastTap = Tap{.time = now,
                      .latest = now,
                      .since = goesOn ? last->since : now,
                      .pixel = pixel,
                      .target = target,
                      .isSecond = goesOn && last->target == target};
  // Both receivers are found before any handler runs, as handlers may change the tree.
  button = {true, ReceiverOf(PointerEvent::Down, hit), ReceiverOf(PointerEvent::PotentialDrag, hit), record};
  Hover(hit, record);
  // Whoever hears of this press may ask what was typed.
  const Ref<TextInput> typing = TextInput::Focused();
  if (typing && button.pressed != typing->Owner()) typing->Deactivate();
  Run(PointerEvent::Down, button.pressed, record);
  Run(PointerEvent::PotentialDrag, button.dragged, record);
  return true;
}

void PointerDispatcher::Move(Vector2 pixel) {
  const Vector2 movement = MoveTo(pixel);
  // Done even without movement, because elements can move under a resting pointer.
  Hover(HitTest::First(pixel), {.position = pixel, .pressPosition = pixel, .movement = movement});
  for (Button& button : The().buttons) {
    if (button.isDown && movement != Vector2(0)) Drag(button, pixel, movement);
  }
}

void PointerDispatcher::Release(Vector2 pixel, int index) {
  if (index < 0 || index >= static_cast<int>(The().buttons.size()) || !The().buttons[index].isDown) return;
  // Brings the last stretch of the way to the drag before it ends.
  Move(pixel);
  // Emptied before the events go out, so a handler can press the same button again.
  const Button button = std::exchange(The().buttons[index], {});
  // Whoever swipes again and again takes hold of something else each time.
  if (HasMoved(button.record.pressPosition, pixel)) The().lastTap.reset();
  Run(PointerEvent::Up, button.pressed, button.record);
  if (button.record.dragging) Run(PointerEvent::EndDrag, button.dragged, button.record);
}

void PointerDispatcher::Scroll(Vector2 pixel, float notches) {
  const PointerRecord record{
      .position = pixel, .pressPosition = pixel, .movement = MoveTo(pixel), .wheel = notches};
  Run(PointerEvent::Scroll, ReceiverOf(PointerEvent::Scroll, HitTest::First(pixel)), record);
}

// Buttons stay down and the last place is kept; just the hovered object hears Exit.
void PointerDispatcher::Leave() {
  const Vector2 pixel = The().pixel.value_or(Vector2(0));
  Hover(nullptr, {.position = pixel, .pressPosition = pixel});
}

std::vector<Ref<Object>> PointerDispatcher::HitAll(Vector2 pixel) {
  std::vector<Ref<Object>> hits;
  HitTest::Walk(pixel, [&](Object& element) {
    hits.emplace_back(element);
    return true;
  });
  return hits;
}

bool PointerDispatcher::PointerOverUi() { return The().pixel && HitTest::First(*The().pixel); }

bool PointerDispatcher::PointerOverScreen() {
  const Object* const hit = The().pixel ? HitTest::First(*The().pixel) : nullptr;
  return hit && hit->GetAbove<Canvas>()->IsOnScreen();
}

// Drops the hovered object, the last tap and the pointer's place as well.
void PointerDispatcher::Reset() { The() = {}; }

}  // namespace Engine
