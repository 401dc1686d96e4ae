#pragma once

#include <array>

#include "engine/base/Vector.h"

namespace Engine {

class Object;

// An upright rectangle. y up.
struct Rectangle {
  Vector2 low{0, 0}, high{0, 0};

  Vector2 Size() const { return high - low; }
  Vector2 Middle() const { return (low + high) * 0.5f; }
  bool Contains(Vector2 point) const {
    return point.x >= low.x && point.x < high.x && point.y >= low.y && point.y < high.y;
  }
  bool Overlaps(const Rectangle& other) const {
    return low.x < other.high.x && other.low.x < high.x && low.y < other.high.y && other.low.y < high.y;
  }
  bool operator==(const Rectangle&) const = default;
};

// The rectangle of a screen element: where it hangs in its parent's rectangle, and how large it is. The
// element's own origin lies at the pivot. Reading answers at once: layout that is still to do runs first.
class Box {
 public:
  explicit Box(Object& owner) : owner(&owner) {}

  // Corners of the area in the parent that it hangs on, 0..1.
  Vector2 AnchorLow() const { return anchorLow; }
  Vector2 AnchorHigh() const { return anchorHigh; }
  void SetAnchors(Vector2 low, Vector2 high);

  // The point of the rectangle, 0..1, that sits at the position.
  Vector2 Pivot() const { return pivot; }
  void SetPivot(Vector2 value);

  // From the anchored point of the parent to the pivot.
  Vector2 Position() const;
  void SetPosition(Vector2 value);

  // Width and height beyond those of the anchored area; the size itself when both anchors are one point.
  Vector2 ExtraSize() const;
  void SetExtraSize(Vector2 value);

  // The real size. Setting it keeps anchors and pivot; one axis can be set alone.
  Vector2 Size() const;
  void SetSize(Vector2 size);
  void SetWidth(float width);
  void SetHeight(float height);

  // Distances from the anchored area's lower left and upper right corners, inwards to the right and up.
  void SetOffsets(Vector2 low, Vector2 high);

  // In the element's own space, with its pivot at 0,0.
  Rectangle Local() const;
  // In the world: lower left, upper left, upper right, lower right.
  std::array<Vector3, 4> Corners() const;

  // Takes over everything from an element elsewhere.
  void CopyFrom(const Box& other);

  // Where the pivot lies in the parent's own space.
  Vector2 LocalPosition() const;
  void SetLocalPosition(Vector2 position);

  // Whether layout components sit on the element: most changes concern none.
  bool HasLayout() const { return hasLayout; }
  void SetHasLayout() { hasLayout = true; }

 private:
  friend class Object;
  Rectangle ParentRectangle() const;
  void Write(Vector2& member, Vector2 value);

  Object* owner;
  Vector2 anchorLow{0.5f, 0.5f}, anchorHigh{0.5f, 0.5f}, pivot{0.5f, 0.5f};
  Vector2 position{0, 0}, extraSize{100, 100};
  bool hasLayout = false;
};

// How layout, which lies above this folder, learns of changes and comes first when somebody reads a
// rectangle.
struct LayoutHooks {
  // Tells that the object's rectangle, activity or children changed.
  static void (*changed)(Object& object);
  // Runs all layout that is still to do. Called only while `pending`.
  static void (*settle)();
  static bool pending;

  static void Changed(Object& object) {
    if (changed) changed(object);
  }
  static void Settle() {
    if (pending) settle();
  }
};

}  // namespace Engine
