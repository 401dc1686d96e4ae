/*
 * Checks weighted draws, hit tests for flat shapes, and small vector helpers. The draws are seeded
 * and judged by how often each result comes up, the shapes by points just inside and just outside
 * of their borders.
 */
#include <gmock/gmock.h>

#include "engine/base/Random.h"
#include "foundation/ext/MathExtensions.h"

namespace Nuvor::Framework {
namespace {

using Math = MathExtensions;
using testing::ElementsAre;

TEST(MathExtensions, DrawsByWeight) {
  Engine::Random::Play().Seed(7);
  std::array<int, 3> drawn{};
  for (int i = 0; i < 4000; ++i) ++drawn[Math::ProbabilityRandomRumber(std::array{1, 0, 3})];
  // Weight 1 of 4 in total, so about 1000 of the 4000 draws.
  EXPECT_NEAR(drawn[0], 1000, 100);
  EXPECT_EQ(drawn[1], 0);
  EXPECT_EQ(Math::ProbabilityRandomRumber(std::array{0, 0}), 0);
  EXPECT_EQ(Math::ProbabilityRandomRumber(std::array{0, INT32_MAX, 0}), 1);

  int hits = 0;
  for (int i = 0; i < 4000; ++i) {
    EXPECT_FALSE(Math::ProbabilityBoolean(0));
    EXPECT_TRUE(Math::ProbabilityBoolean(100));
    hits += Math::ProbabilityBoolean(25);
  }
  EXPECT_NEAR(hits, 1000, 100);

  const std::vector<uint32_t> weights{1, 1'000'000, 1};
  // Drawn without putting back: three draws from three weights give each index once, however heavy
  // one of them is.
  EXPECT_THAT(*Math::ProbabilityRandomListWithWeight(weights, 3), testing::UnorderedElementsAre(0, 1, 2));
  EXPECT_TRUE(Math::ProbabilityRandomListWithWeight(weights, 0)->empty());
  // More draws than weights give no list at all, unlike 0 draws, which give an empty one.
  EXPECT_FALSE(Math::ProbabilityRandomListWithWeight(weights, 4));
}

TEST(MathExtensions, KnowsWhatLiesWithin) {
  EXPECT_TRUE(Math::PointInCircle({3.9f, 5}, {0, 5}, 4, 2));
  EXPECT_FALSE(Math::PointInCircle({4, 5}, {0, 5}, 4, 2));
  EXPECT_FALSE(Math::PointInCircle({0, 8}, {0, 5}, 4, 2));
  // The point is 3 away along the second axis, too far for a limit of 2, but 0 means no limit.
  EXPECT_TRUE(Math::PointInCircle({0, 8}, {0, 5}, 4, 0));

  const Fan fan{{0, 0}, {0, 1}, 10, 90};
  EXPECT_TRUE(Math::PointInFan(fan, {4, 5}));
  // 90 degrees are 45 to each side. (4, 5) is about 39 degrees off the middle, (5, 4) about 51.
  EXPECT_FALSE(Math::PointInFan(fan, {5, 4}));
  // The centre is outside, but only about 0.7 from the edge of the fan.
  EXPECT_TRUE(Math::OverlapWithFan(fan, {{5, 4}, 1}));
  EXPECT_FALSE(Math::OverlapWithFan(fan, {{0, -2}, 1}));

  const Square strip{{1, 1}, {2, 0}, 2, 6};
  EXPECT_TRUE(Math::PointInSquare(strip, {3.5f, 1.5f}));
  EXPECT_FALSE(Math::PointInSquare(strip, {1.5f, 3.5f}));
  // The strip lies around its centre (1, 1) and ends at x = 4, so this circle just touches it,
  // which counts.
  EXPECT_TRUE(Math::OverlapWithSquare(strip, {{5, 1}, 1}));
  // The corner (4, 2) is about 1.27 away, though each axis alone is only 0.9 off.
  EXPECT_FALSE(Math::OverlapWithSquare(strip, {{4.9f, 2.9f}, 1}));

  EXPECT_TRUE(Math::PointInRect({0, 0, 0}, {0, 0, 1}, 2, 5, {0.9f, 0, 5}));
  EXPECT_FALSE(Math::PointInRect({0, 0, 0}, {0, 0, 1}, 2, 5, {0.9f, 0, 5.1f}));
}

TEST(MathExtensions, FindsWays) {
  EXPECT_EQ(Math::XZForward({1, 5, 1}, {1, 9, 1}), Engine::Vector3(0));
  EXPECT_FLOAT_EQ(Math::XZAngle({1, 9, 0}, {0, -9, 2}), 90);
  const Engine::Vector2 turned = Math::RotateVector2({0, 1}, 90);
  EXPECT_NEAR(turned.x, 1, 1e-6);
  // Steps of a quarter from the start. The end point (8, 0, 0) is not among them.
  EXPECT_THAT(Math::GetBezier2Points({0, 0, 0}, {4, 8, 0}, {8, 0, 0}, 4),
              ElementsAre(Engine::Vector3(0), Engine::Vector3(2, 3, 0), Engine::Vector3(4, 4, 0),
                          Engine::Vector3(6, 3, 0)));
  EXPECT_TRUE(Math::GetBezier2Points({}, {}, {}, -1).empty());
}

}  // namespace
}  // namespace Nuvor::Framework
