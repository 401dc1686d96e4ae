#include "presentation/ScreenTest.h"
#include "presentation/effects/EffectManager.h"

namespace Nuvor::Framework {
namespace {

using Engine::Ref;

class EffectManagerTest : public ScreenTest {
 protected:
  void SetUp() override {
    package.Add("Effect/Burst.xml",
                "<Template><Particles bursts='0 3' life='0.5 0.5' duration='0.1'/></Template>");
    package.Add("Effect/Rays.xml", "<Template><Particles rate='5' loop='true'/></Template>");
    ScreenTest::SetUp();
  }
  void Create(const std::string& path, bool cache) {
    EffectManager::CreateEffect(path, 5, LoaderMgr::Priority::EFFECT, cache, true, false, true,
                                [this](Ref<Effect> effect) { made.push_back(effect); });
  }
  std::vector<Ref<Effect>> made;
};

TEST_F(EffectManagerTest, GoesWhenItIsOver) {
  Create("Effect/Rays", false);
  EffectManager::ClearLoadQueue();
  Create("Effect/Burst", false);
  Create("Effect/None", false);
  Create("Effect/Burst", false);
  Frames(6);
  ASSERT_EQ(made.size(), 2);
  EXPECT_EQ(made[0]->Owner().Layer(), 5);
  Frames(24);
  EXPECT_TRUE(made[0] && made[1]);
  Frames(12);
  EXPECT_FALSE(made[0] || made[1]);
}

TEST_F(EffectManagerTest, GoesWithItsScreenUnlessItLasts) {
  const Ref<Engine::Object> screen = Engine::Object::Create("Screen");
  for (const char* path : {"Effect/Burst", "Effect/Rays"}) Create(path, true);
  Frames(6);
  ASSERT_EQ(made.size(), 2);
  for (const auto& effect : made) effect->Owner().SetParent(screen);
  screen->SetActive(false);
  Frames(2);
  screen->SetActive(true);
  EXPECT_FALSE(made[0]->IsActive());
  EXPECT_TRUE(made[1]->IsActive());
}

TEST_F(EffectManagerTest, KeepsSixForTheNextTime) {
  for (int i = 0; i < 7; ++i) Create("Effect/Rays", true);
  Frames(12);
  ASSERT_EQ(made.size(), 7);
  made[5]->QuickShow(false);
  for (const auto& effect : std::vector(made)) effect->Free();
  Frames(1);
  EXPECT_TRUE(made[5]);
  EXPECT_FALSE(made[6]);

  Create("Effect/Rays", true);
  ASSERT_EQ(made.size(), 8) << "at once";
  EXPECT_EQ(made[7], made[5]);
  EXPECT_TRUE(made[7]->IsActive());
  EXPECT_EQ(made[7]->Owner().Scale(), Engine::Vector3(1));

  EffectManager::ClearActivateEffects();
  EXPECT_FALSE(made[7]->IsActive());
  EffectManager::PoolClear();
  Frames(1);
  EXPECT_THAT(made, testing::Each(Ref<Effect>()));
}

}  // namespace
}  // namespace Nuvor::Framework
