#pragma once

#include "engine/base/Vector.h"

namespace Engine {

// Turns, scales and moves points. Written out in a fixed order, because routes that a tool has baked must
// meet places computed at run time bit by bit.
struct Affine {
  Vector3 x{1, 0, 0}, y{0, 1, 0}, z{0, 0, 1};  // where the three axes go
  Vector3 origin{0, 0, 0};

  Vector3 Direction(const Vector3& v) const {
    return {x.x * v.x + y.x * v.y + z.x * v.z, x.y * v.x + y.y * v.y + z.y * v.z,
            x.z * v.x + y.z * v.y + z.z * v.z};
  }
  Vector3 Point(const Vector3& v) const { return Direction(v) + origin; }
  Vector2 Point(const Vector2& v) const {
    return {x.x * v.x + y.x * v.y + origin.x, x.y * v.x + y.y * v.y + origin.y};
  }

  // First `inner`, then this.
  Affine operator*(const Affine& inner) const {
    return {Direction(inner.x), Direction(inner.y), Direction(inner.z), Point(inner.origin)};
  }

  // The way back; all zero where something is scaled to nothing.
  Affine Inverse() const;

  // Turned by angles in degrees: first about z, then x, then y.
  static Affine From(const Vector3& position, const Vector3& angles, const Vector3& scale);
};

}  // namespace Engine
