/*
 * Checks the conversion from pixels to layout units, whose reference is 720 by 1280.
 */
#include <gtest/gtest.h>

#include "foundation/ext/ScreenExtensions.h"

namespace Nuvor::Framework {
namespace {

using Engine::Vector2;

TEST(ScreenExtensions, MeasuresInLayoutUnits) {
  const struct {
    Vector2 pixels;
    float notch;  // pixels
    Vector2 area, half;
    float strangeHeight;
  } cases[] = {
      {{720, 1280}, 0, {720, 1280}, {360, 640}, 0},
      {{1080, 2400}, 90, {720, 1600}, {360, 800}, 60},
      {{1440, 1280}, 0, {1440, 1280}, {720, 640}, 0},
  };
  // The smaller ratio is the scale: 1080 / 720 = 1.5 beats 2400 / 1280, so 2400 pixels become 1600
  // units and the notch of 90 becomes 60.
  for (const auto& [pixels, notch, area, half, strangeHeight] : cases) {
    Engine::Canvas::SetScreen(pixels, {{0, 0}, pixels - Vector2(0, notch)});
    EXPECT_EQ(ScreenExtensions::ScreenArea(), area);
    EXPECT_EQ(ScreenExtensions::ConvertLogic(pixels.x, pixels.y), area);
    EXPECT_EQ(ScreenExtensions::AdjustScreenPos({360, 640}), half);
    EXPECT_EQ(ScreenExtensions::StrangeHeight(), strangeHeight);
    EXPECT_EQ(ScreenExtensions::VerticalDiff(), area.y - 1280);
  }
  // The screen is shared state, so it goes back to the reference size.
  Engine::Canvas::SetScreen({720, 1280}, {{0, 0}, {720, 1280}});
}

}  // namespace
}  // namespace Nuvor::Framework
