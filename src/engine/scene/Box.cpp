/*
 * Keeps an element's rectangle and reports its changes. Anchors, pivot and extra size go through
 * Write, which tells both the owner and the layout; a new position tells the owner alone. Setting
 * an equal value reports nothing, and reading a position or size first runs the layout that is
 * pending.
 */
#include "engine/scene/Box.h"

#include "engine/scene/Object.h"

namespace Engine {

void (*LayoutHooks::changed)(Object&) = nullptr;
void (*LayoutHooks::settle)() = nullptr;
// Settle calls its hook without a null check, so settle must be set before this becomes true.
constinit bool LayoutHooks::pending = false;

void Box::Write(Vector2& member, Vector2 value) {
  if (member == value) return;
  member = value;
  owner->Moved();
  LayoutHooks::Changed(*owner);
}

void Box::SetAnchors(Vector2 low, Vector2 high) {
  Write(anchorLow, low);
  Write(anchorHigh, high);
}

void Box::SetPivot(Vector2 value) { Write(pivot, value); }

Vector2 Box::Position() const {
  LayoutHooks::Settle();
  return position;
}

void Box::SetPosition(Vector2 value) {
  // Moving an element changes no sizes, so no layout has to follow.
  if (position == value) return;
  position = value;
  owner->Moved();
}

Vector2 Box::ExtraSize() const {
  LayoutHooks::Settle();
  return extraSize;
}

void Box::SetExtraSize(Vector2 value) { Write(extraSize, value); }

// Without a parent that has a box this is an empty rectangle at 0,0, so anchors then add nothing
// to size or place.
Rectangle Box::ParentRectangle() const {
  const Object* const parent = owner->RawParent();
  return parent && parent->GetBox() ? parent->GetBox()->Local() : Rectangle{};
}

Vector2 Box::Size() const {
  LayoutHooks::Settle();
  // With both anchors in one point the parent's size doesn't matter, which spares asking up the
  // chain of parents.
  if (anchorLow == anchorHigh) return extraSize;
  return extraSize + (anchorHigh - anchorLow) * ParentRectangle().Size();
}

void Box::SetSize(Vector2 size) {
  SetWidth(size.x);
  SetHeight(size.y);
}

void Box::SetWidth(float width) {
  // Takes off what the anchors already give: between anchors 0 and 1 in a parent 800 wide, a width
  // of 700 is stored as -100.
  const float anchored =
      anchorLow.x == anchorHigh.x ? 0 : (anchorHigh.x - anchorLow.x) * ParentRectangle().Size().x;
  Write(extraSize, {width - anchored, extraSize.y});
}

void Box::SetHeight(float height) {
  const float anchored =
      anchorLow.y == anchorHigh.y ? 0 : (anchorHigh.y - anchorLow.y) * ParentRectangle().Size().y;
  Write(extraSize, {extraSize.x, height - anchored});
}

void Box::SetOffsets(Vector2 low, Vector2 high) {
  // With pivot 0.5, offsets 10 and -30 give position -10 and extra size -40. Anchored over a whole
  // parent 200 wide, the element then reaches from 10 to 170.
  SetPosition(low + (high - low) * pivot);
  Write(extraSize, high - low);
}

Rectangle Box::Local() const {
  const Vector2 size = Size();
  const Vector2 low = -pivot * size;
  return {low, low + size};
}

std::array<Vector3, 4> Box::Corners() const {
  const Rectangle local = Local();
  const Affine& world = owner->World();
  return {world.Point(Vector3(local.low, 0)), world.Point(Vector3(local.low.x, local.high.y, 0)),
          world.Point(Vector3(local.high, 0)), world.Point(Vector3(local.high.x, local.low.y, 0))};
}

void Box::CopyFrom(const Box& other) {
  SetAnchors(other.anchorLow, other.anchorHigh);
  SetPivot(other.pivot);
  SetPosition(other.position);
  SetExtraSize(other.extraSize);
}

Vector2 Box::LocalPosition() const {
  LayoutHooks::Settle();
  const Rectangle parent = ParentRectangle();
  // The pivot also picks the point within the anchored area from which the position counts.
  const Vector2 anchor = anchorLow + (anchorHigh - anchorLow) * pivot;
  return parent.low + anchor * parent.Size() + position;
}

void Box::SetLocalPosition(Vector2 target) { SetPosition(position + target - LocalPosition()); }

}  // namespace Engine
