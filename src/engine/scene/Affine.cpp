/*
 * Builds a transform from position, angles and scale, and finds the inverse of one. From starts
 * with the scaled axes and turns them in place, each turn working on the result of the one before.
 * An angle of exactly zero skips its turn, so those axes keep their exact values.
 */
#include "engine/scene/Affine.h"

#include <cmath>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <initializer_list>

namespace Engine {
namespace {

struct Turn {
  float sine, cosine;
  explicit Turn(float degrees)
      : sine(std::sin(glm::radians(degrees))), cosine(std::cos(glm::radians(degrees))) {}
};

Vector3 AboutZ(const Vector3& v, const Turn& t) {
  return {t.cosine * v.x - t.sine * v.y, t.sine * v.x + t.cosine * v.y, v.z};
}
Vector3 AboutX(const Vector3& v, const Turn& t) {
  return {v.x, t.cosine * v.y - t.sine * v.z, t.sine * v.y + t.cosine * v.z};
}
Vector3 AboutY(const Vector3& v, const Turn& t) {
  return {t.cosine * v.x + t.sine * v.z, v.y, t.cosine * v.z - t.sine * v.x};
}

}  // namespace

Affine Affine::Inverse() const {
  // The cross products over the volume give the rows of the inverse. Scales 2, 4 and 5 make a =
  // (20, 0, 0) and volume = 40, so x shrinks to 0.5.
  const Vector3 a = glm::cross(y, z), b = glm::cross(z, x), c = glm::cross(x, y);
  const float volume = glm::dot(x, a);
  if (volume == 0) return {Vector3(0), Vector3(0), Vector3(0), Vector3(0)};
  Affine inverse{Vector3(a.x, b.x, c.x) / volume, Vector3(a.y, b.y, c.y) / volume,
                 Vector3(a.z, b.z, c.z) / volume};
  inverse.origin = -inverse.Direction(origin);
  return inverse;
}

Affine Affine::From(const Vector3& position, const Vector3& angles, const Vector3& scale) {
  Affine affine{{scale.x, 0, 0}, {0, scale.y, 0}, {0, 0, scale.z}, position};
  if (angles.z != 0) {
    // The z axis still lies along the axis of this turn, so only x and y change.
    const Turn turn(angles.z);
    affine.x = AboutZ(affine.x, turn);
    affine.y = AboutZ(affine.y, turn);
  }
  if (angles.x != 0) {
    const Turn turn(angles.x);
    for (Vector3* axis : {&affine.x, &affine.y, &affine.z}) *axis = AboutX(*axis, turn);
  }
  if (angles.y != 0) {
    const Turn turn(angles.y);
    for (Vector3* axis : {&affine.x, &affine.y, &affine.z}) *axis = AboutY(*axis, turn);
  }
  return affine;
}

}  // namespace Engine
