/*
 * Measures what a running frame costs in memory and in draw calls. SetUp writes a package, opens
 * the application without a window and fills a scene with walking figures, world canvases, a
 * screen canvas and sparks, then runs 120 frames so that buffers reach their full size. The first
 * test then counts allocations frame by frame, the second counts the draw calls of the last frame.
 * Both depend on that warming up, since the scene is built by loading and allocating.
 */
#include <gtest/gtest.h>

#include "AllocationCount.h"
#include "engine/app/Application.h"
#include "engine/base/TextFormat.h"
#include "engine/effects/Particles.h"
#include "engine/motion/Tween.h"
#include "engine/physics/Area.h"
#include "engine/render/DrawList.h"
#include "engine/render/Figure.h"
#include "engine/render/TownPackage.h"
#include "engine/text/Label.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/RawImage.h"

namespace Engine {
namespace {

// A small town with everything that moves all the time.
class FrameCostTest : public testing::Test {
 protected:
  // The package files are added before Application::Open gets the folder, and the assets are
  // loaded after it.
  void SetUp() override {
    package.Add("boy.rig", R"(<Rig><Bone name="body"/><Clip name="walk" length="0.5" loop="true">
      <Track bone="body" member="turn" keys="0 0; 0.25 20; 0.5 0"/></Clip></Rig>)");
    package.Add("tim.skin", R"(<Skin rig="boy" atlas="town"><Part bone="body" sprite="red"/></Skin>)");
    ASSERT_TRUE(Application::Open({.window = false,
                                   .packageFolder = package.Folder().string(),
                                   .dataFolder = (package.Folder() / "data").string()}));
    auto font = std::make_shared<Font>();
    font->file = "opentype/noto/NotoSansCJK-Bold.ttc";
    Font::SetDefault(Asset<Font>(font));
    atlas = Assets::Load<Atlas>("town");
    // Named Main because the walkers' canvases look their camera up by this name.
    Object::Create("Main")->Add<Camera>()->halfHeight = 20;
    // The figures stand on a slant from (-10, -10, 0) to (9, 9, 19), so that no two share a place
    // or a depth.
    for (int i = 0; i < 20; ++i) AddFigure({i - 10, i - 10, i});
    Object::Create("Door")->Add<BoxArea>()->zone = true;
    AddScreen();
    // Until as many sparks fly as ever will, and everybody has been everywhere.
    for (int i = 0; i < 120; ++i) Application::Frame();
  }
  void TearDown() override {
    // The fixture's own handle and the default font are let go before the application closes, as
    // both would otherwise outlive it.
    atlas = nullptr;
    Font::SetDefault({});
    Application::Close();
  }

  void AddFigure(Vector3 place) {
    const Ref<Object> walker = Object::Create("Tim");
    const Ref<Figure> figure = walker->Add<Figure>();
    figure->SetSkin(Assets::Load<Skin>("tim"));
    figure->Play("walk");
    walker->Add<CircleArea>()->moves = true;
    walker->SetPosition(place);
    // Walks 5 to the right within a second and back again without end, so places change in the
    // measured frames too.
    MoveBy(walker, {5, 0, 0}, 1).Times(Tween::endless, Tween::Repeat::ThereAndBack);
    const Ref<Canvas> canvas = Object::Create("Canvas", walker)->Add<Canvas>();
    canvas->camera = "Main";
    canvas->Owner().SetScale(0.01f);
    canvas->Owner().SetPosition({0, 2, 0});
    AddImage(canvas->Owner());
    AddText(canvas->Owner());
  }

  void AddScreen() {
    const Ref<Object> screen = Object::Create("Screen");
    screen->Add<Canvas>();
    // Odd images are grey and even ones normal, so the two looks take turns in drawing order.
    for (int i = 0; i < 20; ++i) AddImage(screen)->look.mode = i % 2 ? LookMode::Grey : LookMode::Normal;
    label = AddText(screen);
    const Ref<Particles> particles = Object::Create("Sparks", screen)->Add<Particles>();
    particles->rate = 30;
    particles->loop = true;
    particles->SetSprite(atlas->Find("blue"));
  }

  Ref<Image> AddImage(Ref<Object> parent) {
    const Ref<Image> image = Object::Create("Image", parent)->Add<Image>();
    image->sprite = atlas->Find("blue");
    return image;
  }
  static Ref<Label> AddText(Ref<Object> parent) {
    const Ref<Object> object = Object::Create("Text", parent);
    object->AddBox();
    const Ref<Label> text = object->Add<Label>();
    text->SetText("12:45");
    return text;
  }

  // In which somebody writes the time, too, as it was.
  size_t AllocationsOfFrame() {
    // The count spans the formatting and the setting of the text as well as the frame itself.
    const size_t before = AllocationCount();
    label->SetText(Format("{0:00}:{1:00}", 12, 45));
    Application::Frame();
    return AllocationCount() - before;
  }

  TownPackage package;
  Asset<Atlas> atlas;
  Ref<Label> label;
};

TEST_F(FrameCostTest, TakesNoMemoryWhileNothingButPlacesChanges) {
  for (int frame = 0; frame < 120; ++frame) EXPECT_EQ(AllocationsOfFrame(), 0u) << "in frame " << frame;
}

TEST_F(FrameCostTest, DrawsAlmostEverythingTogether) {
  // The world is large and plain; the screen has greyed images.
  EXPECT_EQ(DrawList::DrawCalls(), 2);
  const Ref<Object> screen = Object::Create("Front");
  // Order 1 sets this canvas apart from the first screen, whose order is left as it was. Its raw
  // image has a texture of its own and its other image comes from the atlas, which makes two more
  // calls: 2 + 2 = 4.
  screen->Add<Canvas>()->order = 1;
  Object::Create("Sky", screen)->Add<RawImage>()->texture = Assets::Load<Texture>("both");
  AddImage(screen);
  Application::Frame();
  EXPECT_EQ(DrawList::DrawCalls(), 4);
}

}  // namespace
}  // namespace Engine
