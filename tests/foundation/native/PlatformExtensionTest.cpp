/*
 * Pins the level that Rate gives for four sets of figures.
 */
#include <gtest/gtest.h>

#include "foundation/native/PlatformExtension.h"

namespace Nuvor::Game {
namespace {

TEST(PlatformExtensionTest, RatesMachines) {
  using enum PhoneBenchLevel;
  EXPECT_EQ(PlatformExtension::Rate(1400, 8, 1400), Low);
  EXPECT_EQ(PlatformExtension::Rate(1500, 8, 2000), Medium);
  // With 2 in the middle even these larger figures stay at Medium, below 1800, 4, 3000.
  EXPECT_EQ(PlatformExtension::Rate(3000, 2, 8000), Medium);
  EXPECT_EQ(PlatformExtension::Rate(1800, 4, 3000), High);
}

}  // namespace
}  // namespace Nuvor::Game
