/*
 * Checks how a mood moves second by second towards the targets its sources set, and which of its
 * four states a value belongs to.
 */
#include <gtest/gtest.h>

#include "core/SettingRows.h"
#include "people/minds/Mood.h"

namespace Nuvor::Game {
namespace {

class MoodTest : public testing::Test {
 protected:
  void SetUp() override {
    // It rises by 2 a second and falls by up to 1000, which means at once.
    FillSettings(
        {{Setting::MoodRise, 2}, {Setting::MoodFall, 1000}, {Setting::MoodLimits, 0, {40, 70, 90, 1000000}}});
  }
  float AfterSeconds(int seconds, float floor = 0) {
    for (int i = 0; i < seconds; ++i) mood.Pass(floor);
    return mood.Value();
  }

  Mood mood{50};
  const MoodSource standard{MoodSource::Standard}, wish{MoodSource::Wish, 1}, dish{MoodSource::Food, 7};
};

TEST_F(MoodTest, RisesStepByStepAndFallsAtOnce) {
  mood.SetTarget(standard, 53);
  EXPECT_EQ(mood.Change(), 2);
  // From 50 it goes to 52, and then to 53 instead of 54, as the target caps the step.
  EXPECT_EQ(AfterSeconds(1), 52);
  EXPECT_EQ(AfterSeconds(1), 53);
  mood.SetTarget(standard, 20);
  EXPECT_EQ(mood.Change(), -1);
  EXPECT_EQ(AfterSeconds(1, 30), 30) << "but not below the floor";
  EXPECT_EQ(AfterSeconds(1), 20);
  EXPECT_EQ(Mood(0).Value(), Mood::newcomers);
}

TEST_F(MoodTest, OtherSourcesHideTheStandard) {
  mood.SetTarget(standard, 80);
  mood.SetTarget(wish, 0, -3);
  EXPECT_EQ(mood.Change(), -3);
  mood.SetTarget(dish, 60, 5);
  EXPECT_EQ(mood.Change(), 2);
  // Nine seconds could lift it by 18, but it stops at the dish's 60. The standard of 80 counts
  // again once the others are removed.
  EXPECT_EQ(AfterSeconds(9), 60) << "the best of them, as long as they lift";
  mood.Remove(wish);
  mood.RemoveFood();
  EXPECT_EQ(AfterSeconds(20), 80);
}

TEST_F(MoodTest, HasFourFaces) {
  const struct {
    float value;
    // A limit belongs to the lower state: 40 is still 1, and 40.5 is 2. Values above the last
    // limit stay in 4.
    int32_t state;
  } cases[] = {{1, 1}, {40, 1}, {40.5f, 2}, {70, 2}, {90, 3}, {91, 4}, {2000000, 4}};
  for (const auto& each : cases) EXPECT_EQ(Mood(each.value).State(), each.state) << each.value;
}

}  // namespace
}  // namespace Nuvor::Game
