/*
 * Draws an animated figure into a quad list and compares the corners, and the calls its clips
 * make, with values worked out by hand. The rig and skin below are written into a temporary
 * package, from which the figure's skin is loaded by name. Step moves the clock on before it plays
 * the clips; Answer lets background loading finish, and until then there is no atlas and nothing
 * to draw.
 */
#include <gtest/gtest.h>

#include "engine/base/Background.h"
#include "engine/base/Clock.h"
#include "engine/render/Figure.h"
#include "engine/render/Painter.h"
#include "engine/render/QuadList.h"
#include "engine/render/TownPackage.h"
#include "engine/scene/Object.h"

namespace Engine {
namespace {

struct Ear : Component {
  std::string heard;
  void Notify(const std::string& text) { heard += text; }
};

constexpr const char* rig = R"(
<Rig rate="4">
  <Bone name="body" at="0 1"/>
  <Bone name="arm" parent="body" at="1 0"/>
  <Bone name="hand" parent="arm" at="2 0"/>
  <Clip name="idle" length="1" loop="true"/>
  <Clip name="wave greet" length="1" next="idle">
    <Track bone="arm" member="turn" keys="0 0; 0.5 90"/>
    <Track bone="body" member="scale" keys="0 1; 0.5 2"/>
    <Track bone="hand" member="picture" keys="0; 0.5 cup"/>
    <Cue at="0.5" call="Notify" text="up"/>
  </Clip>
</Rig>)";

// While the hand's track names no picture, the part without one shows; from 0.5 on the track names
// cup, and the blue sprite takes its place.
constexpr const char* skin = R"(
<Skin rig="boy.rig" atlas="town" scale="0.5">
  <Part bone="hand" sprite="red"/>
  <Part bone="hand" picture="cup" sprite="blue"/>
</Skin>)";

class FigureTest : public testing::Test {
 protected:
  static void SetUpTestSuite() { Classes::Add<Ear>("Ear", {Op<&Ear::Notify>("Notify")}); }

  void SetUp() override {
    package.Add("boy.rig", rig);
    package.Add("tim.skin", skin);
    figure->SetSkin(Assets::Load<Skin>("tim"));
  }
  static void Answer() {
    Background::Finish();
    Background::DeliverDone();
    Assets::FinishLoaded(1e9);
  }

  static void Step(double seconds) {
    ClockControl::NextFrame(seconds);
    Playback::StepAll();
  }

  // The corners of what is drawn: "x,y x,y x,y x,y".
  std::string Corners() {
    QuadList quads;
    Painter painter(quads, {100, 100});
    painter.SetSpace(Affine::From({50, 50, 0}, {0, 0, 0}, {1, 1, 1}));
    figure->Draw(painter);
    std::string corners;
    for (const QuadList::Vertex& vertex : quads.Vertices()) {
      const Vector2 place = vertex.position - Vector2(50);
      corners += Format("{0:0.0},{1:0.0} ", place.x, place.y);
    }
    return corners;
  }

  TownPackage package;
  // Must stand before ear, whose initialiser uses it.
  Ref<Figure> figure = Object::Create("Tim")->Add<Figure>();
  Ref<Ear> ear = figure->Owner().Add<Ear>();
};

TEST_F(FigureTest, MovesItsPartsWithTheirBones) {
  EXPECT_EQ(Corners(), "");
  Answer();  // the atlas
  EXPECT_EQ(Corners(), "1.0,0.0 1.0,1.0 2.0,1.0 2.0,0.0 ");
  figure->flip = true;
  EXPECT_EQ(Corners(), "-1.0,0.0 -1.0,1.0 -2.0,1.0 -2.0,0.0 ");
  figure->flip = false;

  // Half-way up the arm points up, everything is twice as large, and the hand holds something else.
  figure->Play("wave");
  Step(0.5);
  // The arm sits at (0,1) + 2 * (1,0) = (2,1) and the hand, turned by 90 degrees, at (2,1) + 2 *
  // (0,2) = (2,5). The skin halves that to (1,2.5), where the left side of the blue sprite is
  // held.
  EXPECT_EQ(Corners(), "2.0,2.5 0.0,2.5 0.0,4.5 2.0,4.5 ");
}

TEST_F(FigureTest, ClipsGoOnAndCallTheirCues) {
  EXPECT_EQ(figure->CurrentClip(), "idle");
  figure->Play("greet");
  figure->Owner().SetActive(false);
  // This would pass the cue at 0.5, but the clip of an inactive figure stands still.
  Step(0.75);
  EXPECT_EQ(ear->heard, "");
  figure->Owner().SetActive(true);
  EXPECT_EQ(figure->CurrentClip(), "greet");
  Step(0.75);
  Step(0.75);
  EXPECT_EQ(ear->heard, "up");
  EXPECT_EQ(figure->CurrentClip(), "idle");
}

}  // namespace
}  // namespace Engine
