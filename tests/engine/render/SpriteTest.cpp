#include <gtest/gtest.h>

#include <algorithm>
#include <deque>

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/TextFormat.h"
#include "engine/render/PackedPicture.h"
#include "engine/render/Painter.h"
#include "engine/render/QuadList.h"
#include "engine/render/Sprite.h"
#include "engine/render/StoredPicture.h"

namespace Engine {
namespace {

std::shared_ptr<const std::string> Plain(int width, int height) {
  const std::vector<uint8_t> white(static_cast<size_t>(width) * height * 4, 255);
  return std::make_shared<const std::string>(Pack({white.data(), width, height}));
}

// A picture of 20 x 20 pixels whose borders are 4, 2, 6 and 8 wide.
class SpriteTest : public testing::Test {
 protected:
  SpriteTest() {
    data->size = {20, 20};
    data->border = {4, 2, 6, 8};
    data->picture = &picture;
  }

  // Each column or row of patches: from where to where, and which pixels of the picture it shows.
  std::string Slices(Rectangle place, bool rows, bool isMirrored = false) {
    QuadList quads;
    Painter painter(quads, {1000, 1000});
    Sprite(data).Draw(painter, place, {}, {}, 1, isMirrored);
    Region region;
    Sprite(data).FindRegion(region);
    const int axis = rows ? 1 : 0, perSlice = rows ? 12 : 4;
    std::string slices;
    for (int i = 0; i < 3; ++i) {
      const QuadList::Vertex& low = quads.Vertices()[i * perSlice];
      const QuadList::Vertex& high = quads.Vertices()[i * perSlice + 2];
      const auto pixel = [&](const QuadList::Vertex& corner) {
        return (corner.texturePoint[axis] - region.low[axis]) * Textures::layerSize;
      };
      slices += Format("{0}-{1}:{2}-{3} ", low.position[axis], high.position[axis], pixel(low), pixel(high));
    }
    return slices;
  }

  StoredPicture picture{Plain(20, 20), 0, 20, 20};
  std::shared_ptr<Sprite::Data> data = std::make_shared<Sprite::Data>();
};

TEST_F(SpriteTest, BordersKeepTheirSize) {
  EXPECT_EQ(Slices({{0, 0}, {100, 100}}, false), "0-4:0-4 4-94:4-14 94-100:14-20 ");
  EXPECT_EQ(Slices({{0, 0}, {100, 100}}, true), "0-8:20-12 8-98:12-2 98-100:2-0 ");
  EXPECT_EQ(Slices({{0, 0}, {100, 100}}, false, true), "0-6:20-14 6-96:14-4 96-100:4-0 ");

  // Less room than in the picture: the middle is cut, not squeezed.
  EXPECT_EQ(Slices({{0, 0}, {16, 100}}, false), "0-4:0-4 4-10:6-12 10-16:14-20 ");

  // No room for the borders themselves: all of them shrink alike.
  EXPECT_EQ(Slices({{0, 0}, {100, 5}}, false), "0-2:0-4 2-97:4-14 97-100:14-20 ");
}

TEST(StoredPictureTest, WhatIsDamagedOrHasNoRoomIsReportedOnce) {
  int errors = 0;
  Log::SetListener([&](LogLevel level, std::string_view) { errors += level == LogLevel::Error; });
  const int tooWide = Textures::layerSize + 1;
  const StoredPicture large(Plain(tooWide, 1), 0, tooWide, 1), cutShort(Plain(20, 20), 0, 20, 21);
  for (int frame = 0; frame < 5; ++frame) {
    EXPECT_FALSE(large.Use());
    EXPECT_FALSE(cutShort.Use());
  }
  EXPECT_EQ(errors, 2);
  Log::SetListener(nullptr);
}

// The first frame is for those that were shown before.
TEST(StoredPictureTest, ComeAFewAtATimeWhileNobodySeesThem) {
  const int side = 1500;
  const std::shared_ptr<const std::string> packed = Plain(side, side);
  std::deque<StoredPicture> pictures;
  for (int i = 0; i < 3; ++i) pictures.emplace_back(packed, 0, side, side);
  StoredPicture::SetCovered(true);
  for (const int expected : {0, 1, 2, 3}) {
    ClockControl::NextFrame(0.1);
    EXPECT_EQ(std::ranges::count_if(pictures, [](const auto& picture) { return picture.Use(); }), expected);
    EXPECT_TRUE(StoredPicture::AreLate());
  }
  ClockControl::NextFrame(0.1);
  EXPECT_FALSE(StoredPicture::AreLate());
  StoredPicture::SetCovered(false);
  EXPECT_TRUE(StoredPicture(packed, 0, side, side).Use());
}

// Long runs of one colour, rows like those above, recurring and new colours.
TEST(PackedPictureTest, GivesBackWhatWasPacked) {
  constexpr int width = 300, height = 300;
  std::vector<uint32_t> pixels(size_t{width} * height);
  for (uint32_t i = 0; i < pixels.size(); ++i) {
    const uint32_t x = i % width, y = i / width;
    pixels[i] = y < 230 ? 0xff00ff00 : y < 240 ? x / 3 % 5 : y < 250 ? x : i * 0x9E3779B1u;
  }
  const std::string packed = Pack({reinterpret_cast<const uint8_t*>(pixels.data()), width, height});
  EXPECT_EQ(Unpack(packed + "more", width, height), pixels);

  // Damaged ones throw or give another picture, but never reach beyond their bytes.
  for (size_t length = 0; length < packed.size(); length += 97)
    EXPECT_THROW(Unpack(packed.substr(0, length), width, height), std::runtime_error);
  EXPECT_THROW(Unpack(std::string(100, '\x41'), 1, 100), std::runtime_error)
      << "nothing is above the first row";
}

}  // namespace
}  // namespace Engine
