/*
 * Reads a gradient from text and checks its colours at, between and beyond the keys.
 */
#include <gtest/gtest.h>

#include "engine/render/Gradient.h"

namespace Engine {
namespace {

TEST(GradientTest, BlendsBetweenItsKeys) {
  Gradient gradient;
  EXPECT_EQ(gradient.At(0.5f), Color{});
  ASSERT_TRUE(ReadAttribute("0.2 #000000; 0.6 #ff000000; 1 #ffffff", gradient));
  EXPECT_EQ(gradient.At(0), (Color{0, 0, 0, 1}));
  // 0.4 is halfway from 0.2 to 0.6: red has risen to 0.5, alpha fallen from 1 to 0.5.
  EXPECT_NEAR(gradient.At(0.4f).r, 0.5f, 1e-5f);
  EXPECT_NEAR(gradient.At(0.4f).a, 0.5f, 1e-5f);
  EXPECT_EQ(gradient.At(0.6f), (Color{1, 0, 0, 0}));
  EXPECT_EQ(gradient.At(2), (Color{1, 1, 1, 1}));
  EXPECT_FALSE(ReadAttribute("0.2 blue", gradient));
}

}  // namespace
}  // namespace Engine
