/*
 * Checks that regrouping quads saves batches without changing the picture. The tests fill a list
 * through the painter; DrawCalls then draws it as it is and regrouped, compares the pixels and the
 * number of quads, and returns how many batches are left.
 */
#include <gtest/gtest.h>

#include "engine/base/Random.h"
#include "engine/render/Device.h"
#include "engine/render/GroupedQuads.h"
#include "engine/render/Painter.h"

namespace Engine {
namespace {

constexpr int side = 1000;

class GroupedQuadsTest : public testing::Test {
 protected:
  void SetUp() override { ASSERT_TRUE(Device::OpenOffscreen(side, side)); }

  void Add(Vector2 low, Vector2 size, const Color& color, LookMode mode = LookMode::Normal) {
    painter.Quad(Rectangle{low, low + size}, Textures::White(), color, {.mode = mode});
  }

  // The picture stays the same, pixel by pixel.
  size_t DrawCalls() {
    const auto pixelsOf = [](const QuadList& list) {
      Device::Draw(list, {1, 0, 1, 1});
      return Device::ReadPixels();
    };
    const std::vector<uint8_t> before = pixelsOf(quads);
    const QuadList& grouped = groupedQuads.Of(quads, Device::Size());
    EXPECT_TRUE(pixelsOf(grouped) == before);
    EXPECT_EQ(grouped.QuadCount(), quads.QuadCount());
    return grouped.Batches().size();
  }

  QuadList quads;
  Painter painter{quads, {side, side}};
  GroupedQuads groupedQuads;
};

TEST_F(GroupedQuadsTest, ListsOfGreyedThingsNeedNoCallForEach) {
  for (int i = 0; i < 8; ++i) {
    // Rows are 120 high at a distance of 125, so they never touch and may be regrouped across each
    // other. Within a row the grey square lies on the bar and the lock on the square, so these
    // three must stay in order.
    const Vector2 corner(0, i * 125);
    Add(corner, {side, 120}, {1, 1, 0.5f, 1});
    Add(corner + 10.0f, {100, 100}, {0.5f, 0.5f, 1, 1}, LookMode::Grey);
    Add(corner + 50.0f, {30, 30}, {1, 0, 0, 1});  // a lock
  }
  EXPECT_EQ(quads.Batches().size(), 16);
  EXPECT_EQ(DrawCalls(), 2);
}

TEST_F(GroupedQuadsTest, WhatTouchesKeepsItsOrder) {
  // The fixed seed gives the same numbers in each run, so a failure can be repeated.
  Random random(1);
  for (int i = 0; i < 20; ++i) {
    quads.Clear();
    for (int quad = 0; quad < 60; ++quad) {
      const auto part = [&](float most) { return random.Real(0, most); };
      // Alpha is drawn from 0 to 2, so that about half of the quads are fully opaque.
      Add({part(side) - 100, part(side) - 100}, {part(400), part(400)}, {part(1), part(1), part(1), part(2)},
          part(1) < 0.3f ? LookMode::Grey : LookMode::Normal);
    }
    EXPECT_LE(DrawCalls(), quads.Batches().size());
  }
}

}  // namespace
}  // namespace Engine
