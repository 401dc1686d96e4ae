/*
 * Steps a particle source by hand and counts what is alive, from activation until the last
 * particle is gone after Stop.
 */
#include <gtest/gtest.h>

#include "engine/base/Clock.h"
#include "engine/effects/Particles.h"
#include "engine/scene/Object.h"

namespace Engine {
namespace {

TEST(Particles, PlayUntilTheLastOneIsGone) {
  const Ref<Object> spring = Object::Create("Spring");
  spring->SetActive(false);
  const Ref<Particles> cloud = spring->Add<Particles>();
  cloud->bursts = {{0, 3}, {0.5f, 2}};
  cloud->rate = 10;
  const auto step = [](double seconds) {
    ClockControl::NextFrame(seconds);
    Particles::StepAll();
  };
  spring->SetActive(true);
  EXPECT_TRUE(cloud->IsPlaying());
  step(0.25);
  // The burst of 3 and 10 * 0.25 = 2.5, cut to 2. The remaining half is carried on, so 10 are
  // reached after one second.
  EXPECT_EQ(cloud->Count(), 5);
  step(0.75);
  EXPECT_EQ(cloud->Count(), 15);
  step(0.3);
  EXPECT_EQ(cloud->Count(), 10);
  cloud->Stop();
  EXPECT_TRUE(cloud->IsPlaying());
  step(2);
  EXPECT_FALSE(cloud->IsPlaying());
}

}  // namespace
}  // namespace Engine
