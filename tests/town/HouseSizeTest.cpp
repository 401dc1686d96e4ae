/*
 * Checks how rent scales from one house size to a larger one, including rounding and a size
 * without desks.
 */
#include "core/PlayerTest.h"
#include "town/HouseSize.h"

namespace Nuvor::Game {
namespace {

TEST(HouseSizeTest, RentGrowsWithTheDesksToThreeDigits) {
  const HouseSize now{.offices = 6, .desks = 6}, next{.offices = 8, .desks = 8};
  const struct {
    int64_t rent, then;
  } cases[] = {{0, 0}, {1, 1}, {9070, 16100}, {5622, 9990}, {5630, 10000}, {2'000'000'000, 3'560'000'000}};
  // 9070 * 64 / 36 is 16124, kept as 16100.
  for (const auto& [rent, then] : cases) EXPECT_EQ(now.RentIn(next, rent), then);
  EXPECT_EQ(HouseSize().RentIn(next, 10), 640) << "nobody divides by no desk";
}

}  // namespace
}  // namespace Nuvor::Game
