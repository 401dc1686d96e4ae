#include "foundation/ext/MathExtensions.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>
#include <numeric>
#include <random>

#include "engine/base/Random.h"
#include "foundation/log/ULogger.h"

namespace Nuvor::Framework {
namespace {

using Engine::Random, Engine::Vector2, Engine::Vector3;

// Sums of weights may need more than 32 bits.
int64_t Below(int64_t end) {
  if (end <= 0) return 0;
  const auto draw = [] { return static_cast<int64_t>(Random::Play().Below(0, INT32_MAX)); };
  const int64_t high = draw() << 31;
  return (high | draw()) % end;
}

// 0 <= n < 1
double Share() { return Random::Play().Below(0, INT32_MAX) / double{INT32_MAX}; }

Vector2 OnGround(Vector3 point) { return {point.x, point.z}; }

// 0 when either has no length.
template <class Vector>
float AngleBetween(Vector a, Vector b) {
  const float lengths = glm::length(a) * glm::length(b);
  return lengths < 1e-15f ? 0 : glm::degrees(std::acos(std::clamp(glm::dot(a, b) / lengths, -1.f, 1.f)));
}

// How far the point lies from the centre: across the way that the square faces, and along it.
Vector2 WayIn(const Square& range, Vector2 point) {
  const Vector2 way = point - range.Center, forward = MathExtensions::Unit(range.Forward);
  return glm::abs(Vector2(way.x * forward.y - way.y * forward.x, glm::dot(way, forward)));
}

}  // namespace

// --- Chance

bool MathExtensions::ProbabilityBoolean(uint32_t truePercentage) {
  return static_cast<uint32_t>(Random::Play().Below(0, 100)) < truePercentage;
}

size_t MathExtensions::DrawByWeight(std::span<const double> weights) {
  double left = std::accumulate(weights.begin(), weights.end(), 0.0) * Share();
  for (size_t i = 0; i < weights.size(); ++i) {
    left -= weights[i];
    if (left < 0) return i;
  }
  return 0;
}

int32_t MathExtensions::ProbabilityRandomRumber(std::span<const int32_t> rate) {
  return static_cast<int32_t>(DrawByWeight(std::vector<double>(rate.begin(), rate.end())));
}

std::optional<std::vector<int32_t>> MathExtensions::ProbabilityRandomListWithWeight(
    std::span<const uint32_t> weights, int32_t count) {
  if (weights.empty() || static_cast<int64_t>(weights.size()) < count) {
    FirmWare::ULogger::Error(0, "ProbabilityRandomListWithWeight Args Is Invaild");
    return std::nullopt;
  }
  const int64_t sum = std::accumulate(weights.begin(), weights.end(), int64_t{0});
  std::vector<int64_t> scores;
  for (const uint32_t weight : weights) scores.push_back(weight + Below(sum));
  std::vector<int32_t> indices(weights.size());
  std::iota(indices.begin(), indices.end(), 0);
  std::ranges::stable_sort(indices, std::greater(), [&](int32_t index) { return scores[index]; });
  indices.resize(std::max(count, 0));
  return indices;
}

int32_t MathExtensions::GetRandomSeed() { return static_cast<int32_t>(std::random_device{}()); }

// --- Points and figures of the screen

bool MathExtensions::PointInCircle(Vector2 point, Vector2 centerPoint, float x, float y) {
  const Vector2 way = (point - centerPoint) / Vector2(x, y > 0 ? y : x);
  return glm::dot(way, way) < 1;
}

bool MathExtensions::PointInCircle(const Circle& range, Vector2 point) {
  return OverlapWithCircle(range, {point, 0});
}

bool MathExtensions::PointInLine(const Line& range, Vector2 point) {
  return OverlapWithLine(range, {point, 0.01f});
}

bool MathExtensions::PointInFan(const Fan& range, Vector2 point) {
  return PointInCircle({range.Center, range.Radius}, point) &&
         AngleBetween(range.Forward, point - range.Center) <= range.Angle / 2;
}

bool MathExtensions::PointInSquare(const Framework::Square& range, Vector2 point) {
  const Vector2 way = WayIn(range, point);
  return way.x <= range.Length / 2 && way.y <= range.Width / 2;
}

bool MathExtensions::OverlapWithCircle(const Circle& range, const Circle& target) {
  return glm::distance(range.Center, target.Center) <= range.Radius + target.Radius;
}

bool MathExtensions::OverlapWithLine(const Line& range, const Circle& target) {
  return PointInCircle(target, ClosestPoint(range.Start, range.End, target.Center));
}

bool MathExtensions::OverlapWithFan(const Fan& range, const Circle& target) {
  if (!OverlapWithCircle({range.Center, range.Radius}, target)) return false;
  if (AngleBetween(range.Forward, target.Center - range.Center) <= range.Angle / 2) return true;
  return std::ranges::any_of(range.GetEdges(),
                             [&](const Line& edge) { return OverlapWithLine(edge, target); });
}

bool MathExtensions::OverlapWithSquare(const Framework::Square& range, const Circle& target) {
  const Vector2 way = WayIn(range, target.Center);
  const Vector2 beyond = glm::max(way - Vector2(range.Length, range.Width) / 2.f, Vector2(0));
  return glm::length(beyond) <= target.Radius;
}

Vector2 MathExtensions::ClosestPoint(Vector2 start, Vector2 end, Vector2 target) {
  const Vector2 way = end - start;
  if (way == Vector2(0)) return start;
  return start + way * std::clamp(glm::dot(way, target - start) / glm::dot(way, way), 0.f, 1.f);
}

Vector2 MathExtensions::RotateVector2(Vector2 soure, float angle) {
  const float turn = glm::radians(angle), cosine = std::cos(turn), sine = std::sin(turn);
  return {soure.x * cosine + soure.y * sine, soure.y * cosine - soure.x * sine};
}

Vector2 MathExtensions::WorldVector2(Vector2 origin, Vector2 foward, float offsetX, float offsetY) {
  const Vector2 ahead = Unit(foward), right(ahead.y, -ahead.x);
  return origin + right * offsetX + ahead * offsetY;
}

Vector2 MathExtensions::Unit(Vector2 way) {
  const float length = glm::length(way);
  return length > 1e-5f ? way / length : Vector2(0);
}

// --- Points of the world

float MathExtensions::Distance(Vector3 from, Vector3 to) { return glm::distance(from, to); }
float MathExtensions::SqrDistance(Vector3 from, Vector3 to) { return glm::dot(to - from, to - from); }
float MathExtensions::XZDistance(Vector3 from, Vector3 to) { return glm::length(OnGround(to - from)); }
float MathExtensions::SqrXZDistance(Vector3 from, Vector3 to) {
  return glm::dot(OnGround(to - from), OnGround(to - from));
}
float MathExtensions::XZAngle(Vector3 from, Vector3 to) { return AngleBetween(OnGround(from), OnGround(to)); }

Vector3 MathExtensions::XZForward(Vector3 dir) {
  const Vector2 way = Unit(OnGround(dir));
  return {way.x, 0, way.y};
}

bool MathExtensions::PointInXZRound(Vector3 center, float radius, Vector3 target) {
  return XZDistance(center, target) <= radius;
}

bool MathExtensions::PointInRect(Vector3 startPt, Vector3 lineDir, float width, float length,
                                 Vector3 target) {
  const Vector3 way = target - startPt;
  const float along = glm::dot(lineDir, way);
  return along > 0 && along <= length && std::abs(lineDir.z * way.x - lineDir.x * way.z) < width / 2;
}

bool MathExtensions::PointInXZFan(Vector3 center, Vector3 forward, float radius, float fanAngle,
                                  Vector3 target) {
  return PointInXZRound(center, radius, target) && AngleBetween(forward, target - center) <= fanAngle;
}

std::vector<Vector3> MathExtensions::GetBezier2Points(Vector3 start, Vector3 mid, Vector3 end,
                                                      int32_t count) {
  std::vector<Vector3> points;
  for (int32_t i = 0; i < count; ++i) {
    const float t = static_cast<float>(i) / static_cast<float>(count);
    points.push_back(glm::mix(glm::mix(start, mid, t), glm::mix(mid, end, t), t));
  }
  return points;
}

}  // namespace Nuvor::Framework
