/*
 * Moves a content behind a window: the pointer handlers take drags and wheel notches, and
 * OnAfterFrame turns what is left of them into movement once a frame. While a finger holds the
 * content, its speed is measured; afterwards Glide spends that speed, unless RollWheel still has
 * wheelWay to cover. The movers pick a position first, ask PullAt how far it lies beyond an end,
 * and hand the result to SetContentPosition. A drag that this view can't use goes to an outer one,
 * which is kept in other until the drag ends.
 */
#include "engine/ui/ScrollView.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <optional>

#include "engine/base/Clock.h"
#include "engine/base/Smooth.h"
#include "engine/ui/Canvas.h"

namespace Engine {
namespace {

constexpr float speedLeftAfterSecond = 0.135f;
constexpr float slowestSpeed = 8;     // below it a glide would only look blurred
constexpr float speedMemory = 0.05f;  // seconds: who holds still before letting go throws nothing
constexpr float tolerance = 0.01f;
constexpr float unitsPerNotch = 120;
constexpr float wheelHaste = 15;

// Beyond an end the content follows the finger less and less, and never further than the window's length.
constexpr float softness = 0.55f;
// With a length of 100, a way of 100 gives (1 - 1 / 1.55) * 100, about 35.5.
float Stretched(float way, float length) {
  return std::copysign((1 - 1 / (std::abs(way) * softness / length + 1)) * length, way);
}
// The inverse of Stretched: 35.5 of 100 gives about 100 again. The share stops at 0.99, since at 1
// the division would be by zero.
float Unstretched(float stretch, float length) {
  const float share = std::min(std::abs(stretch) / length, 0.99f);
  return std::copysign((1 / (1 - share) - 1) * length / softness, stretch);
}

}  // namespace

// --- Where things are

Vector2 ScrollView::ContentPosition() const {
  return content && content->GetBox() ? content->GetBox()->Position() : Vector2(0);
}

void ScrollView::SetContentPosition(Vector2 position) {
  if (!content || !content->GetBox()) return;
  const Vector2 now = ContentPosition();
  content->GetBox()->SetPosition({horizontal ? position.x : now.x, vertical ? position.y : now.y});
}

// A content smaller than the window is widened on both sides by its pivot, which leaves it one
// place to rest. A window of 100 and a content of 60 with pivot 0.25 have 40 to spare: low goes
// down by 10 and high up by 30.
Rectangle ScrollView::ContentAt(Vector2 position) const {
  const Box& box = *content->GetBox();
  const Vector2 scale(content->Scale()), origin = box.LocalPosition() + position - box.Position();
  const Rectangle local = box.Local();
  Rectangle place{origin + local.low * scale, origin + local.high * scale};
  const Vector2 spare = glm::max(Window().GetBox()->Size() - place.Size(), Vector2(0));
  place.low -= spare * box.Pivot();
  place.high += spare * (Vector2(1) - box.Pivot());
  return place;
}

// For a window from 0 to 100, a content from 20 to 220 gives -20, one from -150 to 50 gives 50,
// and one from -50 to 150 gives 0. Both ends can't be short at once, because ContentAt is never
// smaller than the window.
Vector2 ScrollView::PullAt(Vector2 position) const {
  const Rectangle window = Window().GetBox()->Local(), place = ContentAt(position);
  Vector2 pull(0);
  for (const int axis : {0, 1}) {
    if (!Scrolls(axis)) continue;
    const float low = window.low[axis] - place.low[axis], high = window.high[axis] - place.high[axis];
    pull[axis] = low < -tolerance ? low : high > tolerance ? high : 0;
  }
  return pull;
}

// Just the size matters here, so any position would do for ContentAt.
bool ScrollView::HasWay(int axis) const {
  return (ContentAt({0, 0}).Size() - Window().GetBox()->Size())[axis] > tolerance;
}

// A window from 0 to 100 over a content from -50 to 250 has passed 50 of 200, so 0.25. An axis
// without way would divide by zero; it counts as left or top.
Vector2 ScrollView::NormalizedPosition() const {
  if (!IsComplete()) return {0, 1};
  const Rectangle window = Window().GetBox()->Local(), place = ContentAt(ContentPosition());
  const Vector2 way = place.Size() - window.Size(), passed = window.low - place.low;
  return {way.x > tolerance ? passed.x / way.x : 0, way.y > tolerance ? passed.y / way.y : 1};
}

void ScrollView::SetNormalizedPosition(Vector2 share) {
  if (!IsComplete()) return;
  const Vector2 position = ContentPosition();
  const Rectangle window = Window().GetBox()->Local(), place = ContentAt(position);
  // Brings the low ends together, then goes back by the share of the way. A share of 0.5 in a
  // window of 100 over a content of 300 puts the content's low end 100 below the window's.
  SetContentPosition(position + window.low - place.low - share * (place.Size() - window.Size()));
}

// --- Dragging

Ref<ScrollView> ScrollView::Around(int axis) const {
  for (const Object* above = Owner().RawParent(); above; above = above->RawParent()) {
    const Ref<ScrollView> view = above->Get<ScrollView>();
    if (view && view->IsActive() && view->Scrolls(axis)) return view;
  }
  return nullptr;
}

void ScrollView::OnInitializePotentialDrag(const PointerRecord& record) {
  // A press stops a glide at once, before it is known whether a drag follows.
  if (record.button == 0) velocity = wheelWay = {0, 0};
}

void ScrollView::OnBeginDrag(const PointerRecord& record) {
  if (record.button != 0 || !IsComplete()) return;
  const Vector2 way = glm::abs(record.position - record.pressPosition);
  const int axis = way.x > way.y ? 0 : 1;
  // Without movement there is no direction to judge by, so this view keeps the drag. It also keeps
  // one that no outer view scrolls along.
  other = way == Vector2(0) || (Scrolls(axis) && HasWay(axis)) ? nullptr : Around(axis);
  if (other) return other->OnBeginDrag(record);

  const std::optional<Vector2> point = Canvas::FromPixel(Window(), record.position);
  if (!point) return;
  isDragging = true;
  // Zero tells MeasureSpeed that the content hasn't moved yet in this drag.
  dragTime = 0;
  velocity = wheelWay = {0, 0};
  gripPoint = *point;
  gripPosition = ContentPosition();
  if (edges != ScrollEdges::Elastic) return;
  // Caught beyond an end: the finger has gone further than the content.
  const Vector2 pull = PullAt(gripPosition), length = Window().GetBox()->Size();
  // Undoes the stretch, so that the first OnDrag doesn't make the content jump. Caught 20 beyond
  // an end with a length of 100, the grip moves out to about 45.5, which Stretched turns into 20
  // again.
  for (const int i : {0, 1}) gripPosition[i] += pull[i] - Unstretched(pull[i], length[i]);
}

void ScrollView::OnDrag(const PointerRecord& record) {
  if (record.button != 0) return;
  if (other) return other->OnDrag(record);
  if (!isDragging || !IsComplete()) return;
  const std::optional<Vector2> point = Canvas::FromPixel(Window(), record.position);
  if (!point) return;
  // Counted from the grip and not from the last position, or the stretch would be applied again
  // with each move.
  Vector2 position = gripPosition + *point - gripPoint;
  if (edges != ScrollEdges::Free) {
    const Vector2 pull = PullAt(position), length = Window().GetBox()->Size();
    position += pull;
    if (edges == ScrollEdges::Elastic) {
      for (const int axis : {0, 1}) position[axis] -= Stretched(pull[axis], length[axis]);
    }
  }
  SetContentPosition(position);
}

void ScrollView::OnEndDrag(const PointerRecord& record) {
  if (record.button != 0) return;
  // Cleared before the follower hears of it, so the next drag chooses anew.
  if (const Ref<ScrollView> follower = std::exchange(other, nullptr)) return follower->OnEndDrag(record);
  // The measured velocity stays, for Glide to use.
  isDragging = false;
}

void ScrollView::OnScroll(const PointerRecord& record) {
  if (!IsComplete()) return;
  // The wheel looks for an outer view that scrolls vertically, even from a horizontal one; if
  // there is none, it moves this one sideways.
  const Ref<ScrollView> outer = vertical && HasWay(1) ? nullptr : Around(1);
  if (outer) return outer->OnScroll(record);
  velocity = {0, 0};
  // Notches add up: two quick ones leave 240 units to go.
  wheelWay += (vertical ? Vector2(0, -1) : Vector2(1, 0)) * record.wheel * unitsPerNotch;
}

void ScrollView::OnDisabled() {
  isDragging = false;
  other = nullptr;
  velocity = wheelWay = {0, 0};
}

// --- Moving by itself

void ScrollView::OnAfterFrame() {
  const float step = static_cast<float>(Clock::frameTime);
  // MeasureSpeed divides by the step, so a frame without time is left out.
  if (!IsComplete() || step <= 0) return;
  if (isDragging) {
    MeasureSpeed(step);
  } else {
    const Vector2 position = ContentPosition();
    const Vector2 next = wheelWay == Vector2(0) ? Glide(position, step) : RollWheel(position, step);
    if (next != position) SetContentPosition(next);
  }
  // Taken after the movement, so MeasureSpeed sees what drags have moved since.
  lastPosition = ContentPosition();
}

void ScrollView::MeasureSpeed(float step) {
  const Vector2 movement = ContentPosition() - lastPosition;
  if (dragTime == 0 && movement == Vector2(0)) return;
  dragTime += step;
  // A running mean of the speed. The first moving frame counts fully, the second by half; at 60
  // frames a second the share then settles at about 0.28.
  const float share = std::max(1 - std::exp(-step / speedMemory), step / dragTime);
  velocity += (movement / step - velocity) * share;
}

Vector2 ScrollView::Glide(Vector2 position, float step) {
  const Vector2 pull = edges == ScrollEdges::Elastic ? PullAt(position) : Vector2(0);
  Vector2 next = position;
  for (const int axis : {0, 1}) {
    if (pull[axis] != 0) {
      const float end = position[axis] + pull[axis];
      next[axis] = StepTowards(position[axis], end, velocity[axis], elasticity, step);
      if (std::abs(end - next[axis]) > 0.1f) continue;
      next[axis] = end;
      velocity[axis] = 0;
    } else if (velocity[axis] != 0) {
      // The power makes the loss independent of the frame rate: 1000 units a second become 135
      // after one second, in however many steps.
      velocity[axis] *= inertia ? std::pow(speedLeftAfterSecond, step) : 0;
      next[axis] += velocity[axis] * step;
      if (std::abs(velocity[axis]) > slowestSpeed) continue;
      velocity[axis] = 0;
      // Comes to rest on a whole pixel: with 2 pixels per unit, 10.3 becomes 10.5.
      next[axis] = std::round(next[axis] * Canvas::PixelsPerUnit()) / Canvas::PixelsPerUnit();
    }
  }
  // Elastic content may run over an end here; the next frame's pull brings it back.
  if (edges != ScrollEdges::Clamped) return next;
  const Vector2 back = PullAt(next);
  for (const int axis : {0, 1}) {
    if (back[axis] != 0) velocity[axis] = 0;
  }
  return next + back;
}

Vector2 ScrollView::RollWheel(Vector2 position, float step) {
  // At 60 frames a second the first step covers about 22% of the way. The last bit below one unit
  // is taken whole, so wheelWay becomes exactly zero and Glide gets its turn.
  const Vector2 way = glm::length(wheelWay) < 1 ? wheelWay : wheelWay * (1 - std::exp(-wheelHaste * step));
  wheelWay -= way;
  const Vector2 next = position + way;
  if (edges == ScrollEdges::Free) return next;
  const Vector2 back = PullAt(next);
  // At an end the rest is dropped, or it would hold the content there against later notches.
  if (back != Vector2(0)) wheelWay = {0, 0};
  return next + back;
}

}  // namespace Engine
