/*
 * Holds SRandom to a fixed sequence for a seed, and to its bounds, including empty, reversed and
 * very wide ranges.
 */
#include <gmock/gmock.h>

#include "foundation/ext/SRandom.h"

namespace Nuvor::Framework {
namespace {

TEST(SRandom, DrawsTheSameInEveryRun) {
  SRandom::SetRandomSeed(1);
  for (const uint32_t draw : {16838u, 1507104382u, 2521180033u, 3848848491u, 3608738123u, 1173460475u}) {
    EXPECT_EQ(SRandom::Next(), draw);
  }
  SRandom::SetRandomSeed(1);
  // Each is the remainder of the draw above it: 16838 % 10 is 8.
  for (const int draw : {8, 2, 3, 1, 3, 5}) EXPECT_EQ(SRandom::Range(0, 10), draw);
}

TEST(SRandom, StaysWithinItsBounds) {
  EXPECT_EQ(SRandom::Range(7, 7), 7);
  EXPECT_EQ(SRandom::Range(7u, 7u), 7u);
  bool low = false, high = false;
  for (int i = 0; i < 100; ++i) {
    // The width of this range doesn't fit into an int32_t, so draws must turn up at both far ends.
    const int32_t draw = SRandom::Range(INT32_MIN, INT32_MAX);
    low |= draw < -1'000'000'000;
    high |= draw > 1'000'000'000;
  }
  EXPECT_TRUE(low && high);
  const int32_t count = SRandom::Count;
  EXPECT_THROW(SRandom::Range(5u, 4u), std::out_of_range);
  try {
    SRandom::Range(5, 4);
    ADD_FAILURE();
  } catch (const std::out_of_range& error) {
    EXPECT_THAT(error.what(), testing::StartsWith("'5' cannot be greater than 4."));
  }
  // The two failing calls together move the count by one.
  EXPECT_EQ(SRandom::Count, count + 1);
}

}  // namespace
}  // namespace Nuvor::Framework
