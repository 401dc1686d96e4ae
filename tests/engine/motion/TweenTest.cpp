/*
 * Drives tweens and sequences with a hand-set clock and checks values on the way, at the end and
 * after an interruption. Step sets the frame's time, advances the tweens and then removes
 * destroyed objects, in that order. The tweens act on one lamp, and end counts finished ones, so a
 * missing or repeated report is noticed.
 */
#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/motion/Sequence.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Life.h"
#include "engine/scene/Object.h"

namespace Engine {
namespace {

class TweenTest : public testing::Test {
 protected:
  static void Step(double seconds) {
    ClockControl::NextFrame(seconds);
    Tweens::Step();
    Life::DestroyDead();
  }
  Ref<Object> lamp = Object::Create("Lamp");
  int ends = 0;
  std::function<void()> end = [this] { ++ends; };
};

TEST_F(TweenTest, EndsExactlyAtItsGoal) {
  MoveTo(lamp, {10, 0, 0}, 1).After(0.5f).OnEnd(end);
  Step(0.5);
  EXPECT_EQ(lamp->Position().x, 0);
  Step(0.5);
  // Half of the way in time is three quarters in distance, as the default ease slows down towards
  // the goal.
  EXPECT_FLOAT_EQ(lamp->Position().x, 7.5f);
  EXPECT_EQ(ends, 0);
  Step(30);
  EXPECT_EQ(lamp->Position().x, 10);
  EXPECT_EQ(ends, 1);
}

TEST_F(TweenTest, MissesItsGoalByNothingWhateverItsEase) {
  for (const Ease ease : {Ease::Linear, Ease::InSine, Ease::OutSine, Ease::InQuad, Ease::OutQuad,
                          Ease::InOutQuad, Ease::InBack, Ease::OutBack}) {
    // Floats near a million are 0.0625 apart. Adding the difference to the start would end at
    // 0.3125 instead of 0.3, so the goal itself must be set.
    lamp->SetPosition({0.1f, -3.3f, 1e6f});
    MoveTo(lamp, {0.7f, 0.9f, 0.3f}, 1).With(ease).Complete();
    EXPECT_EQ(lamp->Position(), Vector3(0.7f, 0.9f, 0.3f)) << "ease " << static_cast<int>(ease);
  }
}

TEST_F(TweenTest, GameTimeStandsStillWhileRunTimeGoesOn) {
  MoveTo(lamp, {10, 0, 0}, 1);
  const Tween turning = TurnBy(lamp, 720, 2).InRunTime().With(Ease::Linear);
  // Stops game time, which the move follows; the turn goes on and makes 720 / 2 = 360 degrees in
  // one second.
  Clock::scale = 0;
  Step(1);
  EXPECT_EQ(lamp->Position().x, 0);
  EXPECT_FLOAT_EQ(lamp->Angles().z, 360);
  turning.Stop();
  Step(1);
  EXPECT_FLOAT_EQ(lamp->Angles().z, 360);
}

TEST_F(TweenTest, EndlessOneStaysEven) {
  TurnBy(lamp, 360, 1).Times(Tween::endless);
  Step(2.25);
  // A quarter turn remains after two whole ones. With an ease such as OutQuad it would be 157.5
  // degrees, so the repeated turn has to run evenly.
  EXPECT_NEAR(lamp->Angles().z, 90, 0.01);
  ScaleTo(lamp, Vector3(3), 1).Times(2, Tween::Repeat::ThereAndBack).With(Ease::Linear);
  Step(1.5);
  // One second up to 3, then half a second back: 3 - 0.5 * 2 = 2.
  EXPECT_FLOAT_EQ(lamp->Scale().x, 2);
  Step(1);
  EXPECT_FLOAT_EQ(lamp->Scale().x, 1);
}

TEST_F(TweenTest, CompletesAtOnceAndDiesWithItsObject) {
  const Tween move = MoveTo(lamp, {10, 0, 0}, 1).OnEnd(end);
  move.Complete();
  EXPECT_EQ(lamp->Position().x, 10);
  EXPECT_EQ(ends, 1);
  MoveTo(lamp, {20, 0, 0}, 1).OnEnd(end);
  lamp->Destroy();
  Step(0.1);
  Step(5);
  // A tween whose object is destroyed goes away without reporting an end.
  EXPECT_EQ(ends, 1);
}

TEST_F(TweenTest, PunchJumpAndShakeComeToRest) {
  PunchScale(lamp, Vector3(0.5f), 1, 1);
  JumpTo(lamp, {4, 0, 0}, 2, 2, 1);
  Step(0.5);
  EXPECT_FLOAT_EQ(lamp->Scale().x, 1.5f);
  // Two jumps share one second, so the lamp touches the ground at 0.5 and is at the top of the
  // second jump at 0.75.
  EXPECT_NEAR(lamp->Position().y, 0, 1e-5);
  Step(0.25);
  EXPECT_NEAR(lamp->Position().y, 2, 1e-5);
  Step(1);
  EXPECT_NEAR(lamp->Scale().x, 1, 1e-5);
  ShakePosition(lamp, 3, 10, 90, 1);
  Step(0.55);
  EXPECT_NE(lamp->Position(), Vector3(4, 0, 0));
  Step(1);
  EXPECT_NEAR(lamp->Position().x, 4, 1e-5);
}

TEST_F(TweenTest, SequenceGoesOnWhenSomethingIsAppended) {
  Sequence sequence(lamp);
  std::string heard;
  sequence.Append([&] {
            return MoveTo(lamp, {1, 0, 0}, 1);
          })
      .Call([&] { heard += "a"; })
      .Pause(1)
      .Call([&] { heard += "b"; });
  Step(1);
  EXPECT_EQ(heard, "a");
  Step(1);
  EXPECT_EQ(heard, "ab");
  EXPECT_FALSE(sequence.IsRunning());
  sequence.Call([&] { heard += "c"; });
  // A sequence that has run out carries out a new call at once, without waiting for a step.
  EXPECT_EQ(heard, "abc");
}

TEST_F(TweenTest, SequenceCanBeUsedAgainWhateverEndedIt) {
  Sequence sequence(lamp);
  std::string heard;
  const auto say = [&](const char* what) { return [&heard, what] { heard += what; }; };
  sequence.Pause(1).Call(say("a"));
  // Stops the pause too, and with it the sequence; the waiting "a" is dropped and never heard.
  Tweens::StopAll(lamp);
  EXPECT_FALSE(sequence.IsRunning());
  sequence.Call(say("b"));
  EXPECT_EQ(heard, "b");
  // The exception stays inside the sequence, and the call after it still runs.
  sequence.Call([] { throw std::runtime_error("on purpose"); }).Call(say("c"));
  EXPECT_EQ(heard, "bc");
}

}  // namespace
}  // namespace Engine
