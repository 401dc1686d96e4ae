/*
 * Checks how a pool of copies fills, hands out, takes back and ends. Init() makes a pool for each
 * path and plays the frames that loading needs; idle copies wait below "#InstancePool", where
 * Copies() counts those of the first pool.
 */
#include "assets/LoaderTest.h"
#include "assets/loader/InstancePool.h"

namespace Nuvor::Framework {
namespace {

using GameObject = Engine::Ref<Engine::Object>;
using Inflation = InstancePoolInflationType;

class InstancePoolTest : public LoaderTest {
 protected:
  LocalCode Init(const std::vector<std::string>& paths, int32_t size, Inflation inflation) {
    // Stays in place if the callback never comes, so a pool that is stuck does not look like a
    // success.
    LocalCode answer = LocalCode::BREAK;
    InstancePool::InitPool(paths, size, AssetFrom::Resource, Priority::UI, Channel::UI, inflation,
                           [&](LocalCode code) { answer = code; });
    for (int i = 0; i < 6; ++i) Frame();
    return answer;
  }
  static size_t Copies() { return Engine::Scene::FindAnywhereInAll("#InstancePool")->Child(0)->ChildCount(); }

  const std::string desk = "Model/Desk.prefab", lamp = "Model/Lamp.prefab";
};

TEST_F(InstancePoolTest, HandsOutWhatCameBackLast) {
  EXPECT_EQ(Init({desk}, 4, Inflation::Increment), LocalCode::SUCCESS);
  EXPECT_EQ(Copies(), 1);
  const GameObject first = InstancePool::Allocate(desk), second = InstancePool::Allocate(desk);
  EXPECT_NE(first, second);
  EXPECT_EQ(first->Name(), "Desk");
  // A copy stays inactive until it gets a parent outside the pool.
  EXPECT_FALSE(first->IsActive());

  const GameObject table = Engine::Object::Create("Table");
  first->SetParent(table);
  EXPECT_TRUE(first->IsActive());
  InstancePool::Recycle(first);
  InstancePool::Recycle(first);
  EXPECT_EQ(InstancePool::Allocate(desk), first);
  // Giving first back twice must not store it twice, or two users would share it.
  EXPECT_NE(InstancePool::Allocate(desk), first);
}

TEST_F(InstancePoolTest, GrowsByTwiceItsSize) {
  Init({desk}, 2, Inflation::Double);
  Init({desk}, 9, Inflation::Double);  // is there already
  EXPECT_EQ(Copies(), 4);
  for (int i = 0; i < 5; ++i) InstancePool::Allocate(desk)->SetParent(nullptr);
  // Size 2 doubled makes 4 copies. The fifth request finds none left and adds 4 more, of which 3
  // remain.
  EXPECT_EQ(Copies(), 3);
  Init({lamp}, 0, Inflation::Double);
  EXPECT_TRUE(InstancePool::Allocate(lamp));
}

TEST_F(InstancePoolTest, EndsWithAllThatItHolds) {
  // One bad path decides the answer, yet the pools for the good paths work.
  EXPECT_EQ(Init({desk, "Model/None.prefab", lamp}, 4, Inflation::Increment), LocalCode::INVALID_RES_NAME);
  EXPECT_FALSE(InstancePool::PoolIsInit("Model/None.prefab"));
  const GameObject used = InstancePool::Allocate(desk);
  used->SetParent(nullptr);
  // Never moved out of the pool, so it ends with it, unlike used.
  InstancePool::Allocate(lamp);
  log.clear();
  InstancePool::Free(desk);
  InstancePool::Free(lamp);
  Frame();
  EXPECT_FALSE(InstancePool::PoolIsInit(desk));
  EXPECT_FALSE(InstancePool::Allocate(desk));
  EXPECT_THAT(log, testing::ElementsAre("pool is not Initial for assetPath " + desk));
  EXPECT_FALSE(IsKept(lamp));
  // A copy in use outlives its pool; giving it back later destroys it and lets its template go.
  EXPECT_TRUE(used);
  InstancePool::Recycle(used);
  Frame();
  EXPECT_FALSE(used);
  EXPECT_FALSE(IsKept(desk));
}

}  // namespace
}  // namespace Nuvor::Framework
