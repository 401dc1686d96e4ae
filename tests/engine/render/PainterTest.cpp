/*
 * Draws quads through the painter into a tiny offscreen target and checks the pixels that come
 * out. A test fills the quad list, Show draws it and keeps a copy of the pixels, and At and Lit
 * read that copy, so they tell nothing new until Show is called again. The tests about room in the
 * textures also use Show to let frames pass, and clear the textures at their end because they fill
 * whole layers.
 */
#include <gtest/gtest.h>

#include <cmath>

#include "engine/base/TextFormat.h"
#include "engine/render/Device.h"
#include "engine/render/Painter.h"
#include "engine/render/QuadList.h"
#include "engine/render/TextureArrays.h"

namespace Engine {
namespace {

constexpr int side = 16;

// Draws on a black square of 16 x 16 pixels and reads it back.
class PainterTest : public testing::Test {
 protected:
  void SetUp() override { ASSERT_TRUE(Device::OpenOffscreen(side, side)); }

  void Show() {
    Device::Draw(quads, {0, 0, 0, 1});
    pixels = Device::ReadPixels();
  }

  // "r g b" from 0 to 255, at a pixel counted from the lower left.
  std::string At(int x, int y) const {
    // The pixels come with the top row first, four bytes each: At(1, 1) reads row 14 and starts at
    // byte (14 * 16 + 1) * 4 = 900.
    const uint8_t* pixel = &pixels[((side - 1 - y) * side + x) * 4];
    return Format("{0} {1} {2}", int{pixel[0]}, int{pixel[1]}, int{pixel[2]});
  }

  // How many pixels are not black.
  int Lit() const {
    int lit = 0;
    // The ors give 0 or 1, so a pixel counts once however many channels are lit; alpha is left
    // out.
    for (size_t i = 0; i < pixels.size(); i += 4) lit += pixels[i] || pixels[i + 1] || pixels[i + 2];
    return lit;
  }

  PatchId PlacePlain(std::array<uint8_t, 4> color, int size = 8) {
    std::vector<uint8_t> bytes;
    for (int i = 0; i < size * size; ++i) bytes.insert(bytes.end(), color.begin(), color.end());
    const Pixels picture{bytes.data(), size, size};
    return Textures::Place(picture);
  }

  QuadList quads;
  Painter painter{quads, {side, side}};
  std::vector<uint8_t> pixels;
};

TEST_F(PainterTest, LooksMixWithoutAnotherDrawCall) {
  const Region orange = *Textures::Use(PlacePlain({200, 100, 0, 255}));
  const Region clearBlue = *Textures::Use(PlacePlain({0, 0, 100, 100}));
  painter.Quad({{0, 0}, {4, 4}}, orange, {});
  painter.Quad({{4, 0}, {8, 4}}, orange, {1, 1, 1, 0.5f});
  painter.Quad({{8, 0}, {12, 4}}, orange, {}, {.mode = LookMode::Grey});
  painter.Quad({{12, 0}, {16, 4}}, orange, {0, 1, 1, 1}, {.mode = LookMode::Silhouette});
  painter.Quad({{0, 4}, {4, 8}}, orange, {}, {.emission = {0, 0, 2, 0.25f}});
  painter.Fill({{4, 4}, {8, 8}}, {1, 1, 1, 1});
  painter.Quad({{4, 4}, {8, 8}}, clearBlue, {});
  Show();
  EXPECT_EQ(At(1, 1), "200 100 0");
  EXPECT_EQ(At(5, 1), "100 50 0");
  EXPECT_EQ(At(9, 1), "118 118 118");
  EXPECT_EQ(At(13, 1), "0 255 255");
  // The emission adds its colour times its alpha: 2 * 0.25 is half of full blue, 128.
  EXPECT_EQ(At(1, 5), "200 100 128");
  // The picture's colour is already multiplied by its alpha of 100: white keeps 255 - 100 = 155,
  // and blue gets 100 on top.
  EXPECT_EQ(At(5, 5), "155 155 255");
  EXPECT_EQ(quads.Batches().size(), 1u);
}

TEST_F(PainterTest, ClipsCutUprightAndTurnedContent) {
  painter.PushClip({{2, 2}, {10, 10}});
  painter.PushClip({{6, 0}, {16, 16}});
  painter.Fill({{0, 0}, {16, 16}}, {1, 0, 0, 1});
  Show();
  // Nested clips leave what they share: x from 6 to 10 and y from 2 to 10.
  EXPECT_EQ(Lit(), 4 * 8);
  painter.PopClip();
  painter.PopClip();

  // A square on its tip, of half the target's area, cuts a full one and is cut by an upright one itself.
  quads.Clear();
  // The square's sides are 16 / sqrt(2) long, so its area is 128 of 256 pixels and its tips touch
  // the middles of the target's sides.
  painter.SetSpace(Affine::From({8, 8, 0}, {0, 0, 45}, {8 / std::sqrt(2.0f), 8 / std::sqrt(2.0f), 1}));
  painter.PushClip({{-1, -1}, {1, 1}});
  // The clip keeps the turn it was pushed with; the fill is upright again.
  painter.SetSpace({});
  painter.Fill({{0, 0}, {16, 16}}, {1, 0, 0, 1});
  Show();
  EXPECT_NEAR(Lit(), side * side / 2, side);
  EXPECT_EQ(At(1, 1), "0 0 0");
  painter.PushClip({{0, 0}, {8, 16}});
  // Without this the earlier fill, which reaches into the right half, would be drawn again. The
  // clips belong to the painter and stay.
  quads.Clear();
  painter.Fill({{0, 0}, {16, 16}}, {1, 0, 0, 1});
  Show();
  EXPECT_NEAR(Lit(), side * side / 4, side);
  EXPECT_EQ(At(9, 8), "0 0 0");
}

TEST_F(PainterTest, WhatIsNotShownLeavesFullTextures) {
  const auto placeWholeLayer = [&](uint8_t red) { return PlacePlain({red, 0, 0, 255}, Textures::layerSize); };
  const PatchId first = placeWholeLayer(10), second = placeWholeLayer(20);
  // The second picture isn't asked for in these frames, so it is the one to give way when the next
  // four need room.
  for (int frame = 0; frame < 3; ++frame) {
    Show();
    EXPECT_TRUE(Textures::Use(first));
  }
  std::vector<PatchId> shown{first};
  for (const uint8_t red : {30, 40, 50, 60}) shown.push_back(placeWholeLayer(red));
  EXPECT_FALSE(Textures::Use(second));

  // Everything else is on show now, which takes more than one array.
  float x = 0;
  for (const PatchId patch : shown) {
    const Region* region = Textures::Use(patch);
    ASSERT_TRUE(region);
    painter.Quad({{x, 0}, {x + 2, 2}}, *region, {});
    x += 2;
  }
  EXPECT_GT(quads.Batches().size(), 1u);
  Show();
  EXPECT_EQ(At(1, 1), "10 0 0");
  EXPECT_EQ(At(3, 1), "30 0 0");
  EXPECT_EQ(At(9, 1), "60 0 0");
  Textures::Clear();
}

TEST_F(PainterTest, FurtherTexturesGoWhenThereIsRoomAgain) {
  std::vector<PatchId> shown;
  uint32_t further = 0;
  // Stops at the first picture outside texture 0, so the further texture holds just that one, and
  // removing a single whole layer makes enough room for it.
  while (further == 0) {
    shown.push_back(PlacePlain({10, 0, 0, 255}, Textures::layerSize));
    further = Textures::Use(shown.back())->texture;
  }
  Show();
  EXPECT_TRUE(Textures::Use(shown.back()));
  EXPECT_TRUE(IsTextureArray(further));

  Textures::Remove(shown.front());
  for (int frame = 0; frame < 2; ++frame) Show();
  EXPECT_FALSE(Textures::Use(shown.back())) << "it comes back beside the others";
  EXPECT_FALSE(IsTextureArray(further));
  Textures::Clear();
}

TEST_F(PainterTest, NothingShinesInFromPicturesThatHaveLeft) {
  const std::array<uint8_t, 4> red{200, 0, 0, 255}, blue{0, 0, 200, 255};
  Textures::Remove(PlacePlain(red, 2000));
  PlacePlain(blue, 900);
  PlacePlain(blue, 700);
  const Region last = *Textures::Use(PlacePlain(blue, 1100));  // below the second, beside the first
  const Vector2 edges[]{{350, 0}, {1000, 0}, {0, 100}, {0, 1000}};
  for (const Vector2 edge : edges) {
    Region corner = last;
    // Regions are measured in parts of a layer, so pixels are divided by its size.
    corner.low += edge / static_cast<float>(Textures::layerSize);
    corner.high = corner.low + 8.0f / Textures::layerSize;
    quads.Clear();
    painter.Quad({{0, 0}, {side, side}}, corner, {});
    Show();
    EXPECT_EQ(At(8, 8), "0 0 200");
    // Eight texture pixels cover sixteen here, so the outermost sample lies a quarter pixel inside
    // the edge. It takes three quarters of 200, which is 150, and the rest from the neighbour,
    // which must be clear. The low end of the texture's y is at the top.
    EXPECT_EQ(edge.x > 0 ? At(8, side - 1) : At(0, 8), "0 0 150") << "the edge is smoothed";
  }
}

}  // namespace
}  // namespace Engine
