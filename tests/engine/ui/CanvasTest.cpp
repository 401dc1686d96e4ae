/*
 * Checks how canvases turn pixels into logical units, and what drawing and hit tests make of them,
 * against values worked out by hand. The picture tests open an offscreen device of 72 x 128
 * pixels, so 10 logical units of the 720 x 1280 reference cover one pixel. At draws anew before it
 * reads, so a change to the tree shows in the next colour asked for.
 */
#include <cmath>

#include "engine/base/TextFormat.h"
#include "engine/render/Device.h"
#include "engine/render/DrawList.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "engine/ui/Image.h"
#include "engine/ui/UiTest.h"
#include "engine/ui/Viewport.h"

namespace Engine {
namespace {

class CanvasTest : public UiTest {
 protected:
  static void SetScreen(int width, int height) {
    ASSERT_TRUE(Device::OpenOffscreen(width, height));
    Canvas::SetScreen({width, height}, {{0, 0}, {width, height}});
  }
  static Ref<Image> Area(Ref<Object> parent, Vector2 size, Vector2 position, Color color) {
    const Ref<Image> image = Element("Area", parent, size, position)->Add<Image>();
    image->color = color;
    return image;
  }
  // Red, green and blue at a pixel of the next picture.
  static std::string At(int x, int y) {
    DrawList::Draw();
    const std::vector<uint8_t> pixels = Device::ReadPixels();
    const int width = static_cast<int>(Device::Size().x), height = static_cast<int>(Device::Size().y);
    // The buffer starts with the top row while y counts upwards, hence the flip, and each pixel
    // takes 4 bytes. In a picture 128 high, y = 127 reads row 0.
    const uint8_t* pixel = &pixels[((height - 1 - y) * width + x) * 4];
    return Format("{0} {1} {2}", int{pixel[0]}, int{pixel[1]}, int{pixel[2]});
  }
};

TEST_F(CanvasTest, ReferenceSizeAlwaysFits) {
  // The smaller ratio to 720 x 1280 sets the scale: 1080 x 2400 takes 1.5 rather than 1.875 and
  // gives 720 x 1600, while 1280 x 640 takes 0.5 and gives 2560 x 1280.
  const struct {
    Vector2 pixels, logical;
  } cases[] = {{{720, 1280}, {720, 1280}}, {{1080, 2400}, {720, 1600}}, {{1280, 640}, {2560, 1280}}};
  const Ref<Object> corner = Element("Corner", screen, {10, 10});
  corner->GetBox()->SetAnchors({1, 1}, {1, 1});
  for (const auto& [pixels, logical] : cases) {
    Canvas::SetScreen(pixels, {{0, 0}, pixels});
    EXPECT_EQ(Canvas::LogicalSize(), logical);
    EXPECT_EQ(screen->GetBox()->Size(), logical);
    EXPECT_EQ(Canvas::ToPixel(*corner), pixels);
    EXPECT_EQ(Canvas::FromPixel(*screen, {0, 0}), -logical * 0.5f);
  }
  // A scale of 0 has no inverse, so no point can be given back.
  corner->SetScale(0);
  EXPECT_FALSE(Canvas::FromPixel(*corner, {0, 0}));
}

TEST_F(CanvasTest, GroupsAndViewportsHoldForCanvasesBelow) {
  SetScreen(72, 128);
  const Ref<Object> layer = Element("Layer", screen, {200, 200});
  layer->Add<Viewport>();
  const Ref<Group> group = layer->Add<Group>();
  // Cut by the layer's viewport to 20 pixels, 26 to 46 across, although the view itself is 60
  // wide: x = 36 is red, 47 is not.
  const Ref<Object> view = Element("View", layer, {600, 600});
  view->Add<Canvas>()->order = 10;
  Area(view, {600, 600}, {0, 0}, {1, 0, 0, 1});
  Area(screen, {600, 600}, {0, 0}, {0, 0, 1, 1});
  EXPECT_EQ(At(36, 64), "255 0 0");
  EXPECT_EQ(At(47, 64), "0 0 255");
  // Red gets 0.2 * 255 = 51, and 0.8 * 255 = 204 is left of the blue behind it.
  group->alpha = 0.2f;
  EXPECT_EQ(At(36, 64), "51 0 204");
  group->alpha = 0;
  EXPECT_EQ(At(36, 64), "0 0 255");
  layer->SetActive(false);
  EXPECT_EQ(DrawList::DrawCalls(), 1);
}

TEST_F(CanvasTest, ImagesAreFilledInPart) {
  SetScreen(72, 128);
  const Ref<Image> image = Area(screen, {720, 1280}, {0, 0}, {0, 1, 0, 1});
  image->SetFillAmount(0.5f);
  EXPECT_EQ(At(35, 127), "0 255 0");
  EXPECT_EQ(At(36, 0), "0 0 0");
  image->fillFrom = FillFrom::Bottom;
  EXPECT_EQ(At(71, 63), "0 255 0");
  EXPECT_EQ(At(0, 64), "0 0 0");
  image->SetFillAmount(NAN);
  EXPECT_EQ(image->FillAmount(), 0);
}

// A bubble over somebody's head: 1 unit of the world has 100 of the canvas.
TEST_F(CanvasTest, WorldCanvasesAreDrawnAndHitThroughTheirCamera) {
  SetScreen(72, 128);
  const Ref<Camera> camera = Object::Create("Main")->Add<Camera>();
  camera->halfHeight = 6.4f;  // 10 pixels a unit
  camera->Owner().SetPosition({5, 0, -20});
  const Ref<Object> bubble = Object::Create("Bubble");
  bubble->SetPosition({4, 2, 0});
  bubble->SetScale(0.01f);
  // Switched off while it is put together, so that the canvas knows its camera before it becomes
  // active.
  bubble->SetActive(false);
  bubble->Add<Canvas>()->camera = "Main";
  bubble->SetActive(true);
  Area(bubble, {100, 100}, {100, 0}, {1, 1, 0, 1});
  // The area is 1 unit wide and centred 1 unit to the right of the bubble, so it covers the pixels
  // from 31 to 41.
  EXPECT_EQ(At(36, 84), "255 255 0");
  EXPECT_EQ(At(30, 84), "0 0 0");
  // The bubble is 1 unit left of the camera and 2 above it: 36 - 10 and 64 + 20.
  EXPECT_EQ(Canvas::ToPixel(*bubble), Vector2(26, 84));
  EXPECT_EQ(PointerDispatcher::HitAll({36, 84}).size(), 1u);
  const Ref<Object> button = Area(screen, {720, 1280}, {0, 0}, {})->Owner();
  EXPECT_EQ(PointerDispatcher::HitAll({36, 84}).front(), button);
  EXPECT_EQ(PointerDispatcher::HitAll({36, 84}).size(), 2u);
  camera->SetEnabled(false);
  EXPECT_EQ(PointerDispatcher::HitAll({36, 84}).size(), 1u);
}

}  // namespace
}  // namespace Engine
