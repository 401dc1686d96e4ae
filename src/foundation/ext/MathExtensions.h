#pragma once

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

#include "engine/base/Vector.h"
#include "foundation/ext/Shapes.h"

namespace Nuvor::Framework {

// Chance that nobody can foresee, and geometry. Angles are in degrees; "XZ" means on the ground, whatever the
// height.
class MathExtensions {
 public:
  using Vector2 = Engine::Vector2;
  using Vector3 = Engine::Vector3;

  // --- Chance

  static bool ProbabilityBoolean(uint32_t truePercentage);
  // An index, each as likely as its weight says; 0 when none has any.
  static size_t DrawByWeight(std::span<const double> weights);
  // The same of whole numbers.
  static int32_t ProbabilityRandomRumber(std::span<const int32_t> rate);
  // `count` different indices; heavy ones tend to come, and to come first. None when there aren't so many.
  static std::optional<std::vector<int32_t>> ProbabilityRandomListWithWeight(
      std::span<const uint32_t> weights, int32_t count);
  // From the system's source of true randomness.
  static int32_t GetRandomSeed();

  // --- Points and figures of the screen. Borders count as inside, but for the ellipse.

  // Whether the point lies in the ellipse that reaches x to the sides and y up and down; y = 0: a circle.
  static bool PointInCircle(Vector2 point, Vector2 centerPoint, float x, float y);
  static bool PointInCircle(const Circle& range, Vector2 point);
  static bool PointInLine(const Line& range, Vector2 point);
  static bool PointInFan(const Fan& range, Vector2 point);
  static bool PointInSquare(const Framework::Square& range, Vector2 point);
  static bool OverlapWithCircle(const Circle& range, const Circle& target);
  static bool OverlapWithLine(const Line& range, const Circle& target);
  static bool OverlapWithFan(const Fan& range, const Circle& target);
  static bool OverlapWithSquare(const Framework::Square& range, const Circle& target);

  static Vector2 ClosestPoint(Vector2 start, Vector2 end, Vector2 target);  // of the line between them
  static Vector2 RotateVector2(Vector2 soure, float angle);                 // clockwise
  // The place so far to the right of `origin` and ahead of it, for somebody who looks `foward`.
  static Vector2 WorldVector2(Vector2 origin, Vector2 foward, float offsetX, float offsetY);
  // Of length 1; nothing stays nothing.
  static Vector2 Unit(Vector2 way);

  // --- Points of the world

  static float Square(float param) { return param * param; }
  static float Distance(Vector3 from, Vector3 to);
  static float SqrDistance(Vector3 from, Vector3 to);
  static float XZDistance(Vector3 from, Vector3 to);
  static float SqrXZDistance(Vector3 from, Vector3 to);
  static float XZAngle(Vector3 from, Vector3 to);
  static Vector3 XZForward(Vector3 dir);
  static Vector3 XZForward(Vector3 start, Vector3 end) { return XZForward(end - start); }
  static bool PointInXZRound(Vector3 center, float radius, Vector3 target);
  // A strip that begins at startPt and runs along lineDir, which has length 1.
  static bool PointInRect(Vector3 startPt, Vector3 lineDir, float width, float length, Vector3 target);
  // fanAngle: from the middle to an edge.
  static bool PointInXZFan(Vector3 center, Vector3 forward, float radius, float fanAngle, Vector3 target);
  // `count` points on the way from start to end, drawn towards mid; the last one lies before the end.
  static std::vector<Vector3> GetBezier2Points(Vector3 start, Vector3 mid, Vector3 end, int32_t count);
};

}  // namespace Nuvor::Framework
