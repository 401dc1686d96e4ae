#include <gtest/gtest.h>

#include "engine/base/Background.h"
#include "engine/base/TextFormat.h"
#include "engine/render/QuadList.h"
#include "engine/render/Sprite.h"
#include "engine/render/StoredPicture.h"

namespace Engine {
namespace {

// A picture of 20 x 20 pixels whose borders are 4, 2, 6 and 8 wide.
class SpriteTest : public testing::Test {
 protected:
  SpriteTest() {
    picture.Prepare();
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

  StoredPicture picture{[] { return std::vector<Bitmap>{{20, 20, std::vector<uint8_t>(1600, 255)}}; }};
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

TEST(StoredPictureTest, FetchesOnlyOnceWhatHasNoRoom) {
  int fetched = 0;
  const int tooWide = Textures::layerSize + 1;
  const StoredPicture picture([&] {
    ++fetched;
    return std::vector<Bitmap>{{tooWide, 1, std::vector<uint8_t>(static_cast<size_t>(tooWide) * 4)}};
  });
  for (int frame = 0; frame < 5; ++frame) {
    EXPECT_FALSE(picture.Use());
    Background::Finish();
    Background::DeliverDone();
  }
  EXPECT_EQ(fetched, 1);
}

}  // namespace
}  // namespace Engine
