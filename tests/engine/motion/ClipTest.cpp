/*
 * Runs clips and route movers by hand-made frames and checks what they change, call and report.
 * The fixture builds a box with a child named Row, gives it the clips below and switches it on,
 * which starts "open". Step sets the clock forward before it moves the players. Many cases let a
 * listener, cue or track interfere with the player in the middle of its own pass.
 */
#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/motion/ClipPlayer.h"
#include "engine/motion/Route.h"
#include "engine/scene/Life.h"
#include "engine/scene/Object.h"

namespace Engine {
namespace {

// Keeps a log of the cues it receives, and can switch its own object off while the player is still
// working through the pass.
struct Lid : Component {
  float shine = 0;
  std::string heard;
  bool stopsAtTwo = false;
  void Notify(int value) {
    heard += std::to_string(value);
    if (value == 2 && stopsAtTwo) Owner().SetActive(false);
  }
  static constexpr auto Fields() { return FieldList(Field{"shine", 1, &Lid::shine}); }
};

// Answers with a clip of its own when it is shown.
struct Bell : Component {
  Ref<ClipPlayer> player;
  void OnEnabled() override {
    if (player) player->Play("close");
  }
};

// Two tracks share the scale in "open", each with its own stretch of time; the later one must not
// overrule the earlier before 0.5. In "ring" the scale comes after the track that shows Bell.
constexpr const char* clips = R"(
<Clips>
  <Clip name="open" length="1" next="idle">
    <Track member="scale" keys="0 0.5; 0.5 1.5"/>
    <Track member="scale" keys="0.5 1.5; 1 1"/>
    <Track path="Row" member="shine" keys="0 0; 1 10"/>
    <Cue at="0" call="Notify" value="1"/>
    <Cue at="0.5" call="Notify" value="2"/>
    <Cue at="1" call="Notify" value="3"/>
    <Cue at="1" path="Row" call="Notify" value="7"/>
  </Clip>
  <Clip name="idle" length="2" loop="true"><Cue at="1" call="Notify" value="4"/></Clip>
  <Clip name="ring" length="1">
    <Track path="Bell" member="on" keys="0 false; 0.5 true"/>
    <Track member="scale" keys="0 2"/>
  </Clip>
  <Clip name="vanish" length="0.5" next="idle"><Track member="on" keys="0 true; 0.5 false"/></Clip>
  <Clip name="close" length="0.5"><Track member="scale" keys="0 3"/></Clip>
</Clips>)";

class ClipTest : public testing::Test {
 protected:
  // Clips name members and calls as text, so the class and its Notify have to be registered first.
  static void SetUpTestSuite() { Classes::Add<Lid>("Lid", {Op<&Lid::Notify>("Notify")}); }
  void SetUp() override {
    // Kept off until the clips are set, because switching the object on is what starts the first
    // clip.
    box->SetActive(false);
    lid = box->Add<Lid>();
    Object::Create("Row", box)->Add<Lid>();
    player = box->Add<ClipPlayer>();
    player->SetClips(Asset<ClipSet>(ClipSet::Parse(clips)));
    box->SetActive(true);
  }
  static void Step(double seconds) {
    ClockControl::NextFrame(seconds);
    ClipPlayer::StepAll();
    RouteMover::StepAll();
  }

  Ref<Object> box = Object::Create("Box");
  Ref<Lid> lid;
  Ref<ClipPlayer> player;
};

TEST_F(ClipTest, StartsWithItsObjectAndCallsEachCueOnce) {
  EXPECT_EQ(box->Scale().x, 0.5f);
  // The cue at 0 waits for the first step, although the scale is already set.
  EXPECT_EQ(lid->heard, "");
  Step(0.25);
  EXPECT_EQ(box->Scale().x, 1);
  EXPECT_EQ(box->Find("Row")->Get<Lid>()->shine, 2.5f);
  EXPECT_EQ(lid->heard, "1");
  Step(5);  // to the end, and twice through the next one
  EXPECT_EQ(lid->heard, "12344");
  EXPECT_EQ(box->Find("Row")->Get<Lid>()->heard, "7");
  EXPECT_EQ(player->CurrentClip(), "idle");
  // Time is counted in lengths of the clip: 5.25 seconds less 1 for "open" leave 4.25, and 4.25 /
  // 2 = 2.125.
  EXPECT_NEAR(player->Time(), 2.125f, 1e-5);
}

TEST_F(ClipTest, TellsItsEndOnceWhenNothingFollows) {
  int ends = 0;
  player->ended.Add([&] { ++ends; });
  player->Play("close");
  Step(0.25);
  EXPECT_EQ(ends, 0);
  Step(5);
  Step(1);
  EXPECT_EQ(ends, 1);
}

TEST_F(ClipTest, CueThatSwitchesThePlayerOffEndsThePass) {
  lid->stopsAtTwo = true;
  Step(5);
  // The cues at 1 are dropped, although the step reaches far beyond them.
  EXPECT_EQ(lid->heard, "12");
  box->SetActive(true);
  EXPECT_EQ(box->Scale().x, 0.5f);
}

TEST_F(ClipTest, WhatItShowsMayStartAnotherClip) {
  const Ref<Object> bell = Object::Create("Bell", box);
  player->Play("ring");
  EXPECT_FALSE(bell->IsActive());
  bell->Add<Bell>()->player = player;
  Step(0.75);
  EXPECT_EQ(player->CurrentClip(), "close");
  // Showing the bell at 0.5 starts "close" in the midst of "ring". The scale track of "ring" must
  // not then write its 2 over the 3.
  EXPECT_EQ(box->Scale().x, 3);
}

TEST_F(ClipTest, MaySwitchItsOwnObjectOffAtTheEnd) {
  player->Play("vanish");
  Step(0.25);
  EXPECT_TRUE(box->IsActive());
  Step(0.5);
  EXPECT_FALSE(box->IsActive());
  // Its next clip does not start, since the player went off together with the box.
  EXPECT_FALSE(player->IsPlaying());
}

TEST_F(ClipTest, BeginsWithWhatWasAskedForWhileItWasOff) {
  box->SetActive(false);
  player->Play("idle");
  box->SetActive(true);
  EXPECT_EQ(player->CurrentClip(), "idle");
  box->SetActive(false);
  box->SetActive(true);
  // The request made while off serves one start only; after that the first clip is used again.
  EXPECT_EQ(player->CurrentClip(), "open");
}

TEST_F(ClipTest, RouteFollowsItsMovingParent) {
  const Ref<Object> street = Object::Create("Street"), car = Object::Create("Car", street);
  const Ref<Route> route = Object::Create("Path", street)->Add<Route>();
  route->points = {{0, 0, 0}, {4, 0, 0}, {4, 4, 0}};
  const Ref<RouteMover> mover = car->Add<RouteMover>();
  mover->route = route;
  mover->speed = 2;
  int ends = 0;
  mover->onEnd.Add([&] {
    if (++ends > 1) return;
    mover->reverse = true;
    mover->StartMoving();
  });
  mover->StartMoving();
  street->SetPosition({10, 0, 0});
  Step(3);
  // Six units along the route are 4 to the corner and 2 upwards. The street's shift by 10 does not
  // show in the car's Position.
  EXPECT_EQ(car->Position(), Vector3(4, 2, 0));
  Step(9);
  // What is left of the long step is not spent on the way back that the listener has just started.
  EXPECT_EQ(ends, 1);
  EXPECT_EQ(car->Position(), Vector3(4, 4, 0));
  Step(1);
  EXPECT_EQ(car->Position(), Vector3(4, 2, 0));
  Step(1.5);
  route->points = {{0, 0, 0}};  // shorter than what is already behind the car
  Step(1);
  EXPECT_FALSE(mover->IsMoving());
  // Five units back from the end led here; the shortened route stops the car without moving it.
  EXPECT_EQ(car->Position(), Vector3(3, 0, 0));
}

}  // namespace
}  // namespace Engine
