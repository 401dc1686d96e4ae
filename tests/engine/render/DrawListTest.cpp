/*
 * Draws small scenes into an offscreen picture and checks order, visibility, camera arithmetic and
 * the colours that come out. Marks and blocks add their object's name to the shared string drawn,
 * so that a pass can be compared as text, while Middle reads back the central pixel. The fixture
 * sets up the device and a camera for each test; AtlasTest adds a package of pictures and covers
 * sprites, light, textures and looks.
 */
#include <gtest/gtest.h>

#include "engine/base/Background.h"
#include "engine/base/TextFormat.h"
#include "engine/render/Atlas.h"
#include "engine/render/Camera.h"
#include "engine/render/Device.h"
#include "engine/render/DrawBlock.h"
#include "engine/render/DrawList.h"
#include "engine/render/Light.h"
#include "engine/render/Painter.h"
#include "engine/render/Picture.h"
#include "engine/render/TownPackage.h"
#include "engine/scene/Object.h"

namespace Engine {
namespace {

std::string drawn;  // names of what was drawn, in order

struct Mark : Graphic {
  void Draw(Painter& painter) override {
    drawn += Owner().Name();
    // Thrown after the name was noted, so the test can see that drawing was tried.
    if (Owner().Name() == "!") throw std::runtime_error("broken");
    painter.Fill({{-1, -1}, {1, 1}}, color);
  }
  Rectangle Extent() const override { return {{-1, -1}, {1, 1}}; }
};

struct Block : DrawBlock {
  bool isOnScreen = true, isParticles = false;
  bool IsOnScreen() const override { return isOnScreen; }
  bool IsParticles() const override { return isParticles; }
  // Draws none of its children, so marks below a block show up only if the list itself draws them.
  void DrawContent(Painter&) override { drawn += Owner().Name(); }
};

// A picture of 20 x 20 pixels that shows 10 units of the world.
class DrawListTest : public testing::Test {
 protected:
  void SetUp() override {
    ASSERT_TRUE(Device::OpenOffscreen(20, 20));
    camera = Object::Create("Camera")->Add<Camera>();
    // Puts the plane at z = 0 ten units in front of the camera; depths in the tests count from
    // here.
    camera->Owner().SetPosition({0, 0, -10});
    drawn.clear();
  }

  static Ref<Mark> AddMark(const char* name, int order = 0, Vector3 place = {0, 0, 0},
                           Ref<Object> parent = {}) {
    const Ref<Mark> mark = Object::Create(name, parent)->Add<Mark>();
    mark->order = order;
    mark->Owner().SetPosition(place);
    return mark;
  }
  static Ref<Block> AddBlock(const char* name, int order, Ref<Object> parent = {}) {
    const Ref<Block> block = Object::Create(name, parent)->Add<Block>();
    block->order = order;
    return block;
  }

  static std::string Drawn() {
    // The string is global, so it is emptied to hold just the names of this pass.
    drawn.clear();
    DrawList::Draw();
    return drawn;
  }

  // Red, green, blue in the middle of the picture.
  static std::string Middle() {
    DrawList::Draw();
    const std::vector<uint8_t> pixels = Device::ReadPixels();
    // Row 10, column 10 at four bytes a pixel: (10 * 20 + 10) * 4 = 840.
    const uint8_t* middle = &pixels[(10 * 20 + 10) * 4];
    return Format("{0} {1} {2}", int{middle[0]}, int{middle[1]}, int{middle[2]});
  }

  Ref<Camera> camera;
};

TEST_F(DrawListTest, SortsTheWorldByOrderThenDepthThenTree) {
  AddMark("f", 10000, {0, 0, 5});
  AddMark("c", 0, {0, 0, 1});
  AddMark("d", 0, {0, 0, 1});
  AddMark("b", 0, {0, 0, 2});
  AddMark("a", -5, {0, 0, -9});
  AddBlock("e", 1)->isOnScreen = false;
  // Order decides first, so "a" comes before the rest though it is nearest, and "f" comes last
  // though it is farthest. Within order 0 the farther "b" comes first; "c" and "d" share a depth
  // and keep the order of the tree. A block that is not on screen is sorted in with the world.
  EXPECT_EQ(Drawn(), "abcdef");
}

TEST_F(DrawListTest, ScreensLieOverTheWorldAndParticlesOverCanvasesOfTheirOrder) {
  const Ref<Block> particles = AddBlock("c", 1), canvas = AddBlock("b", 1);
  particles->isParticles = true;
  AddBlock("d", 2);
  AddMark("a", 10001);
  AddMark("x", 0, {}, canvas->Owner());
  AddBlock("e", 3, canvas->Owner());
  // On-screen blocks follow even a mark of order 10001. The particles come after the canvas of the
  // same order, although they were made first. "x" is left to its canvas, while the nested block
  // "e" takes its own place by order.
  EXPECT_EQ(Drawn(), "abcde");
}

TEST_F(DrawListTest, LeavesOutWhatACameraDoesNotSee) {
  // The camera sees 5 units to each side and a mark reaches 1: this one begins at 4.5 and is seen,
  // the next at 5.5 and is not.
  AddMark("a", 0, {5.5f, 0, 0});
  AddMark("x", 0, {6.5f, 0, 0});
  const Ref<Mark> hidden = AddMark("b");
  hidden->Owner().SetLayer(3);
  EXPECT_EQ(Drawn(), "ab");
  camera->SetShown(3, false);
  EXPECT_EQ(Drawn(), "a");
  // Back on a shown layer, so that only the disabling can hide it.
  hidden->Owner().SetLayer(0);
  hidden->SetEnabled(false);
  EXPECT_EQ(Drawn(), "a");
  const Ref<Camera> second = Object::Create("Second")->Add<Camera>();
  second->order = -1;
  second->Owner().SetPosition({6, 0, -10});
  // The second camera draws first, as its order is lower, and sees from 1 to 11. That adds "ax"
  // before the "a" of the other one.
  EXPECT_EQ(Drawn(), "axa");
  EXPECT_EQ(Camera::Main(), second);
}

TEST_F(DrawListTest, OneBrokenGraphicLeavesTheOthersAlone) {
  AddMark("!");
  AddMark("a");
  EXPECT_EQ(Drawn(), "!a");
}

TEST_F(DrawListTest, DrawingMayChangeTheTree) {
  struct Changing : Mark {
    void Draw(Painter& painter) override {
      Mark::Draw(painter);
      Owner().Destroy();
      AddMark("c");
      EXPECT_TRUE(Camera::Main());
    }
  };
  Object::Create("a")->Add<Changing>();
  AddMark("b");
  // The pass goes on with what it collected at its start: "c" waits for the next one, and
  // destroying "a" does not disturb "b".
  EXPECT_EQ(Drawn(), "ab");
  EXPECT_EQ(Drawn(), "bc");
}

TEST_F(DrawListTest, CameraConvertsPlacesAndPixels) {
  camera->Owner().SetPosition({1, 0, -10});
  // With 2 pixels a unit, x is 10 + (2 - 1) * 2 = 12 and y is 10 + 1 * 2 = 12, counted upwards;
  // the depth is 3 + 10 = 13.
  EXPECT_EQ(camera->ToPixel({2, 1, 3}), Vector3(12, 12, 13));
  EXPECT_EQ(camera->FromPixel({12, 12, 13}), Vector3(2, 1, 3));
  EXPECT_EQ(camera->ToViewport({-4, 5, -11}), Vector3(0, 1, -1));
  // The left edge itself, at 1 - 5 = -4, still counts as seen.
  EXPECT_TRUE(camera->Sees({-4, 0, 0}));
  EXPECT_FALSE(camera->Sees({-4.1f, 0, 0}));
  EXPECT_FALSE(camera->Sees({0, 0, -11}));
}

TEST_F(DrawListTest, NarrowScreensSeeAsFarToTheSides) {
  camera->Owner().SetPosition({1, 0, -10});
  camera->narrowest = 1;
  EXPECT_EQ(camera->ToPixel({2, 1, 3}), Vector3(12, 12, 13));
  // The square picture is narrower than 2 to 1, so the view widens to twice its size and a unit
  // takes 1 pixel instead of 2.
  camera->narrowest = 2;
  EXPECT_EQ(camera->ToPixel({2, 1, 3}), Vector3(11, 11, 13));
}

TEST_F(DrawListTest, WithPerspectiveWhatIsTwiceAsFarIsHalfAsLarge) {
  camera->hasPerspective = true;
  // Half the height seen at distance 1. At distance 10 it is 10 units for 10 pixels, at 20 it is
  // 20, so both places land on the same pixel.
  camera->halfHeight = 1;
  for (const Vector3& place : {Vector3(2, 1, 0), Vector3(4, 2, 10)}) {
    const float depth = place.z + 10;
    EXPECT_EQ(camera->ToPixel(place), Vector3(12, 11, depth));
    EXPECT_EQ(camera->FromPixel({12, 11, depth}), place);
  }
  AddMark("near", 0, {0, 0, -8});
  AddMark("far", 0, {0, 0, 5});
  AddMark("behind", 0, {0, 0, -11});
  EXPECT_EQ(Drawn(), "farnear");
}

class AtlasTest : public DrawListTest {
 protected:
  // The callback may refer to a local of the test that has just ended, so it must not outlive it.
  void TearDown() override { Atlas::SetWanted({}); }

  TownPackage package;
  Ref<Picture> picture = Object::Create("Picture")->Add<Picture>();
};

TEST_F(AtlasTest, SpriteShowsOnceItsAtlasComes) {
  std::string wanted;
  Atlas::SetWanted([&](const std::string& name) { wanted += name; });
  // Names the atlas and the picture in it, and may be set before the atlas is loaded.
  picture->sprite = Sprite("town/red");
  EXPECT_EQ(Middle(), "0 0 0");
  EXPECT_EQ(Middle(), "0 0 0");
  // Two draws without the atlas ask for it once.
  EXPECT_EQ(wanted, "town");

  Asset<Atlas> atlas = Assets::Load<Atlas>("town");
  EXPECT_EQ(Middle(), "200 0 0");
  EXPECT_EQ(picture->sprite.Size(), Vector2(200, 200));
  EXPECT_EQ(picture->sprite, atlas->Find("red"));
  EXPECT_FALSE(atlas->Find("green"));

  // The sprite holds its atlas; nobody holds it once the sprite is gone.
  atlas = nullptr;
  Assets::DropUnused();
  EXPECT_EQ(Middle(), "200 0 0");
  picture->sprite = {};
  Assets::DropUnused();
  // The atlas was dropped in between, so the name has to be asked for a second time.
  picture->sprite = Sprite("town/blue");
  EXPECT_EQ(Middle(), "0 0 0");
  EXPECT_EQ(wanted, "towntown");
}

TEST_F(AtlasTest, PicturesTakeTheLightAndTurnOver) {
  const Asset<Atlas> atlas = Assets::Load<Atlas>("town");
  const Ref<Light> light = Object::Create("Light")->Add<Light>();
  light->color = {0.5f, 0.5f, 0.5f, 1};
  picture->sprite = atlas->Find("red");
  EXPECT_EQ(Middle(), "200 0 0");
  picture->isLit = true;
  // The light halves 200 to 100, but only for a picture that is lit.
  EXPECT_EQ(Middle(), "100 0 0");

  // Held at its corner, it lies at the other side when it is flipped.
  picture->isLit = false;
  picture->sprite = atlas->Find("blue");
  EXPECT_EQ(Middle(), "0 0 200");
  picture->flip = true;
  EXPECT_EQ(Middle(), "0 0 0");
}

// Red up to a distance of 5, blue up to 9: on the screen the red half is much the larger one.
TEST_F(AtlasTest, RoadsLeadIntoTheDistance) {
  const Asset<Atlas> atlas = Assets::Load<Atlas>("road");
  camera->Owner().SetPosition({0, 1, 0});
  camera->hasPerspective = true;
  camera->halfHeight = 1;
  picture->sprite = atlas->Find("road");
  picture->Owner().SetPosition({0, 0, 1});
  picture->Owner().SetAngles({90, -90, 0});
  picture->Owner().SetScale(4);
  DrawList::Draw();
  const std::vector<uint8_t> pixels = Device::ReadPixels();
  std::string seen;
  // Goes up from the nearest row. The camera is 1 above the road, so row y shows the distance 10 /
  // (y - 9.5): 4 at row 12, still red, 6.7 at row 11, blue, and 20 at row 10, beyond the road's
  // end.
  for (int y = 19; y >= 10; --y) {
    const uint8_t* const pixel = &pixels[(y * 20 + 10) * 4];
    seen += pixel[0] > pixel[2] ? 'r' : pixel[2] > 0 ? 'b' : '-';
  }
  EXPECT_EQ(seen, "rrrrrrrrb-");

  // What reaches behind the camera is left out.
  picture->Owner().SetPosition({0, 0, -1});
  EXPECT_EQ(Middle(), "0 0 0");
}

TEST_F(AtlasTest, PicturesComeBackAfterTheyHadToLeave) {
  const Asset<Atlas> atlas = Assets::Load<Atlas>("town");
  picture->sprite = atlas->Find("red");
  EXPECT_EQ(Middle(), "200 0 0");
  // Takes the textures away while the atlas stays loaded; the next draw has to bring the picture
  // back from it.
  Textures::Clear();
  EXPECT_EQ(Middle(), "200 0 0");
}

// More than one array of textures holds comes from another one.
TEST_F(AtlasTest, ShowsPicturesWhenTheFirstTexturesAreFull) {
  // Each picture fills a whole layer, so placing them until one lands outside texture 0 uses up
  // the first array.
  const std::vector<uint8_t> large(size_t{4} * Textures::layerSize * Textures::layerSize);
  const Pixels pixels{large.data(), Textures::layerSize, Textures::layerSize};
  while (Textures::Use(Textures::Place(pixels))->texture == 0) continue;
  const Asset<Atlas> atlas = Assets::Load<Atlas>("town");
  picture->sprite = atlas->Find("red");
  EXPECT_EQ(Middle(), "200 0 0");
  // Gives back the filled layers, so that later tests begin with free textures.
  Textures::Clear();
}

TEST_F(AtlasTest, LooksAreNamedByModeOrFile) {
  package.Add("UI/Look/title.look", R"(<Look outlineWidth="0.2" outlineColor="#ff0000"/>)");
  Look look;
  // A mode's name gives that mode; another name is looked up as a look file in the package, and
  // one found nowhere yields false.
  EXPECT_TRUE(ReadAttribute("grey", look));
  EXPECT_EQ(look.mode, LookMode::Grey);
  EXPECT_TRUE(ReadAttribute("title", look));
  EXPECT_EQ(look, (Look{.outlineColor = {1, 0, 0, 1}, .outlineWidth = 0.2f}));
  EXPECT_FALSE(ReadAttribute("nowhere", look));
}

}  // namespace
}  // namespace Engine
