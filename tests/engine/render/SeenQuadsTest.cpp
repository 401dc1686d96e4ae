#include <gtest/gtest.h>

#include <cmath>
#include <functional>

#include "engine/render/Device.h"
#include "engine/render/Painter.h"
#include "engine/render/SeenQuads.h"

namespace Engine {
namespace {

constexpr int side = 256;

// A picture of 256 x 256 pixels, drawn as it is and without what can't be seen.
class SeenQuadsTest : public testing::Test {
 protected:
  void SetUp() override {
    ASSERT_TRUE(Device::OpenOffscreen(side, side));
    chequered = PlaceChequered();
  }

  // 64 x 64 pixels, each of another colour, in a clear edge as wide: what is mixed wrongly shows.
  static Region PlaceChequered() {
    constexpr int size = 64, edge = 64, whole = size + 2 * edge;
    std::vector<uint32_t> pixels(size_t{whole} * whole);
    for (uint32_t y = edge; y < edge + size; ++y) {
      for (uint32_t x = edge; x < edge + size; ++x)
        pixels[y * whole + x] = 255u << 24 | x * y * 997 % (1 << 24);
    }
    Region region =
        *Textures::Use(Textures::Place({reinterpret_cast<const uint8_t*>(pixels.data()), whole, whole}));
    const Vector2 third = (region.high - region.low) / 3.0f;
    region.solidLow = region.low + third;
    region.solidHigh = region.high - third;
    return region;
  }

  // Out of the middle of the solid part: its edge is as solid.
  Region Solid() const {
    Region region = chequered;
    region.low = region.solidLow + 2.0f / Textures::layerSize;
    region.high = region.solidHigh - 2.0f / Textures::layerSize;
    return region;
  }

  // How many quads are left of those in the list. The picture is the same, but for a rounded colour.
  int Seen() {
    const auto pixelsOf = [](const QuadList& list) {
      Device::Draw(list, {1, 0, 1, 1});
      return Device::ReadPixels();
    };
    const std::vector<uint8_t> whole = pixelsOf(quads);
    const QuadList& seen = seenQuads.Of(quads, Device::Size());
    const std::vector<uint8_t> left = pixelsOf(seen);
    int wrong = 0;
    for (size_t i = 0; i < whole.size(); ++i) wrong += std::abs(whole[i] - left[i]) > 1;
    EXPECT_EQ(wrong, 0);
    return seen.QuadCount();
  }

  Region chequered;
  QuadList quads;
  Painter painter{quads, {side, side}};
  SeenQuads seenQuads;
};

TEST_F(SeenQuadsTest, OnlyWhatIsSolidHides) {
  const Rectangle all{{0, 0}, {side, side}}, half{{0, 0}, {side / 2, side}};
  const auto turned = [&](float angle, float scale = 1) {
    painter.SetSpace(Affine::From({side / 2, side / 2, 0}, {0, 0, angle}, Vector3(scale)));
  };
  const Rectangle middle{{-side, -side}, {side, side}};
  const struct {
    const char* name;
    bool hides;
    std::function<void()> draw;
  } cases[] = {
      {"a solid picture", true, [&] { painter.Quad(all, Solid(), {}); }},
      {"mirrored", true,
       [&] {
         Region region = Solid();
         std::swap(region.low.x, region.high.x);
         painter.Quad(all, region, {});
       }},
      {"tinted", true,
       [&] {
         painter.Quad(all, Solid(), {0.2f, 0.5f, 1, 1});
       }},
      {"greyed and glowing", true,
       [&] {
         painter.Quad(all, Solid(), {}, {.mode = LookMode::Grey, .emission = {1, 0, 0, 1}});
       }},
      {"a plain colour", true,
       [&] {
         painter.Fill(all, {0, 0, 1, 1});
       }},
      {"upside down", true,
       [&] {
         painter.SetSpace(Affine::From({side, side, 0}, {0, 0, 0}, {-1, -1, 1}));
         painter.Quad(all, Solid(), {});
       }},
      {"two halves", true,
       [&] {
         painter.Fill(half, {0, 0, 1, 1});
         painter.Fill({{side / 2, 0}, {side, side}}, {0, 1, 0, 1});
       }},
      {"with a clear edge", false, [&] { painter.Quad(all, chequered, {}); }},
      {"almost solid", false,
       [&] {
         painter.Fill(all, {0, 0, 1, 0.99f});
       }},
      {"fading", false,
       [&] {
         painter.SetAlpha(0.5f);
         painter.Quad(all, Solid(), {});
       }},
      {"preview", false, [&] { painter.Quad(all, Solid(), {}, {.mode = LookMode::Preview}); }},
      {"turned a little", false,
       [&] {
         turned(10), painter.Fill({{-120, -120}, {120, 120}}, {0, 0, 1, 1});
       }},
      {"cut off", false,
       [&] {
         painter.PushClip({{8, 0}, {side, side}});
         painter.Fill(all, {0, 0, 1, 1});
       }},
      {"cut at a slant", false,
       [&] {
         turned(10);
         painter.PushClip({{-120, -120}, {120, 120}});
         painter.Fill(middle, {0, 0, 1, 1});
       }},
  };
  for (const auto& [name, hides, draw] : cases) {
    SCOPED_TRACE(name);
    quads.Clear();
    painter.Start({});
    // Some at each border, too small to be cut.
    for (int i = 0; i < 3; ++i) {
      for (const Vector2 place :
           {Vector2(0, 100), Vector2(side - 50, 100), Vector2(100, 0), Vector2(100, side - 50)})
        painter.Quad(Rectangle{place, place + 50.0f}, chequered, {});
    }
    const int behind = quads.QuadCount();
    draw();
    const int front = quads.QuadCount() - behind, seen = Seen();
    EXPECT_EQ(seen == front, hides) << seen << " of " << behind << " + " << front;
  }
}

// Whatever lies over a large picture, at any size and anywhere, its rest looks the same.
TEST_F(SeenQuadsTest, CutsWhatIsHiddenInPart) {
  for (int i = 0; i < 40; ++i) {
    quads.Clear();
    const auto shift = static_cast<float>(i) * 1.37f;
    painter.Quad(Rectangle{{-shift, shift - 20}, {side + 2 * shift, side - shift / 3}}, chequered, {});
    painter.Quad(Rectangle{{20 + shift, 30}, {170 + 2 * shift, 200 - shift}}, i % 2 ? chequered : Solid(),
                 {});
    painter.Quad(Rectangle{{150 - shift, 90 + shift / 2}, {240, 250}}, chequered, {1, 1, 1, 0.7f});
    SCOPED_TRACE(i);
    EXPECT_GT(Seen(), 2);
  }
}

// Where the screen cuts a turned picture, its edges may be upright, at some angles to the last bit; what is
// on it isn't.
TEST_F(SeenQuadsTest, LeavesWhatIsTurnedWhole) {
  for (int angle = 60; angle < 100; ++angle) {
    quads.Clear();
    painter.Start({});
    painter.PushClip({{0, 0}, {side, side}});
    painter.SetSpace(Affine::From({side / 2, side / 2, 0}, {0, 0, static_cast<float>(angle)}, Vector3(1)));
    painter.Quad({{-2 * side, -2 * side}, {2 * side, 2 * side}}, chequered, {});
    painter.Start({});
    painter.Quad({{20, 20}, {230, 200}}, Solid(), {});
    SCOPED_TRACE(angle);
    Seen();
  }
}

}  // namespace
}  // namespace Engine
