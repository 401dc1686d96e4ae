/*
 * Picks random points in a circle or ring and works out the edges of a fan.
 */
#include "foundation/ext/Shapes.h"

#include <cmath>
#include <glm/gtc/constants.hpp>

#include "engine/base/Random.h"
#include "foundation/ext/MathExtensions.h"

namespace Nuvor::Framework {

using Engine::Vector2, Engine::Vector3;

Vector2 Circle::GetInnerPoint() const {
  const Vector3 point = Ring3d{Vector3(Center.x, 0, Center.y), 0, Radius}.GetInnerPoint();
  return {point.x, point.z};
}

Vector3 Ring3d::GetInnerPoint() const {
  Engine::Random& random = Engine::Random::Play();
  // Area grows with the square of the radius, so the square is drawn evenly: from 0 to 100, a draw
  // of 25 gives 5, and a quarter of the points lie within 5.
  const float way = std::sqrt(random.Real(RadiusIn * RadiusIn, RadiusOut * RadiusOut));
  const float angle = random.Real(0, glm::two_pi<float>());
  return Center + way * Vector3(std::cos(angle), 0, std::sin(angle));
}

std::array<Line, 2> Fan::GetEdges() const {
  const Vector2 way = MathExtensions::Unit(Forward) * Radius;
  // Half the angle to each side, the counter-clockwise edge first.
  return {Line{Center, Center + MathExtensions::RotateVector2(way, -Angle / 2)},
          Line{Center, Center + MathExtensions::RotateVector2(way, Angle / 2)}};
}

}  // namespace Nuvor::Framework
