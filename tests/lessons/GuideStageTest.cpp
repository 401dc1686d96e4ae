/*
 * Checks who may use the stage: a celebration holds everyone back until its time is over, and a
 * lesson that has taken the stage holds back other lessons and questions until it leaves.
 */
#include <gtest/gtest.h>

#include "lessons/GuideStage.h"

namespace Nuvor::Game {
namespace {

constexpr uint32_t lesson = 1, other = 2;

void Pass(double seconds) { Engine::ClockControl::NextFrame(seconds); }

TEST(GuideStageTest, EachWaitsForWhatComesFirst) {
  EXPECT_TRUE(GuideStage::MayAsk());
  GuideStage::Take(lesson);
  GuideStage::Cheer(3);  // what the player has bought is celebrated at once
  EXPECT_FALSE(GuideStage::IsFreeFor(lesson)) << "even its next step waits";
  Pass(3.1);
  EXPECT_TRUE(GuideStage::IsFreeFor(other)) << "it waits for something itself";
  // After the celebration the earlier Take no longer keeps others away, so the lesson takes the
  // stage anew.
  GuideStage::Take(lesson);
  EXPECT_TRUE(GuideStage::IsFreeFor(lesson));
  EXPECT_FALSE(GuideStage::IsFreeFor(other));
  EXPECT_FALSE(GuideStage::MayAsk());
  GuideStage::Leave(lesson);
  EXPECT_TRUE(GuideStage::IsFreeFor(other));
  EXPECT_TRUE(GuideStage::MayAsk());
  GuideStage::Cheer(5);
  GuideStage::Cheer(1);
  Pass(2);
  EXPECT_FALSE(GuideStage::MayAsk()) << "the shorter one doesn't end the longer one";
}

}  // namespace
}  // namespace Nuvor::Game
