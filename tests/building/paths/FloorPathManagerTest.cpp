/*
 * Writes a small route asset into a temporary package, has FloorPathManager load it, and checks
 * the lookups by type, by starting point and by circle. Loading is answered through a callback, so
 * each test first runs frames until the answer comes. The lookups then return indexes into the
 * list of routes, or -1 where nothing fits.
 */
#include <filesystem>
#include <fstream>

#include "assets/loader/LoaderMgr.h"
#include "building/paths/FloorPathManager.h"
#include "engine/base/ProtocolBuffers.h"
#include "foundation/FoundationTest.h"
#include "foundation/settings/DebugSetting.h"

namespace Nuvor::Game {
namespace {

class FloorPathManagerTest : public Framework::FoundationTest {
 protected:
  void SetUp() override {
    std::filesystem::create_directories(folder / "Path/Yard");
    const auto office = static_cast<EFloorPathType>(1);
    // Positions in this list are the indexes the tests expect: 0 and 1 are office routes, 2 has no
    // type and 3 is a circle.
    const FloorPathLib routes{.sceneName = "Yard",
                              .listPathNode = {{office, "", {{1, 2, 0}, {{1, 2, 0}}}},
                                               {office, "", {{4, 2, 0}, {{4, 2, 0}, {5, 2, 0}}}},
                                               {EFloorPathType::None, "", {}},
                                               {EFloorPathType::Circle1, "", {}}},
                              .listCircleIndex = {3}};
    // The stream is a temporary and closes at the end of the statement, so the file is complete
    // before the package is opened.
    std::ofstream(folder / "Path/Yard/Path.asset") << Engine::WriteProtocolBuffers(routes);
    Engine::Package::Open(folder);
    FoundationTest::SetUp();
    Framework::LoaderMgr::Start();
    Base::DebugSetting::Instance().frameTimeout = 0.5f;
  }
  void TearDown() override {
    // The manager is reached through static calls, so its routes are released before the next test
    // loads others.
    FloorPathManager::OnRelease();
    FoundationTest::TearDown();
    std::filesystem::remove_all(folder);
  }
  // True means that an answer came, not that routes were found. The wait ends after 1000 frames,
  // so a lost callback fails the test instead of hanging it.
  static bool Load(const char* scene) {
    bool isAnswered = false;
    FloorPathManager::InitInfo(scene, [&] { isAnswered = true; });
    for (int i = 0; i < 1000 && !isAnswered; ++i) {
      FinishLoading();
      Frame(0.02);
    }
    return isAnswered;
  }

  // The process id keeps test runs going on side by side out of each other's folders.
  const std::filesystem::path folder =
      std::filesystem::temp_directory_path() / ("routes" + std::to_string(getpid()));
};

TEST_F(FloorPathManagerTest, FindsRoutesByKeyAndStart) {
  const auto office = static_cast<EFloorPathType>(1);
  ASSERT_TRUE(Load("Yard"));
  EXPECT_EQ(FloorPathManager::GetCommonPathIndex(office), 0);
  // Route 2 has this very type, but None is never a match.
  EXPECT_EQ(FloorPathManager::GetCommonPathIndex(EFloorPathType::None), -1);
  EXPECT_EQ(FloorPathManager::GetCommonPathIndex(EFloorPathType::GateToBus), -1);
  EXPECT_EQ(FloorPathManager::GetWorkPosToDoorPathIndex(office, {4, 2, 0}), 1);
  // The start has to match closely: 0.001 off finds nothing.
  EXPECT_EQ(FloorPathManager::GetWorkPosToDoorPathIndex(office, {4, 2.001f, 0}), -1);
  EXPECT_EQ(FloorPathManager::GetPathByIndex(1)->size(), 2u);
  EXPECT_FALSE(FloorPathManager::GetPathByIndex(-1));
  // The random index points into the list of circles, not of routes. With one circle it can only
  // be 0, which leads to route 3.
  EXPECT_EQ(FloorPathManager::GetCirclePathIndex(FloorPathManager::GetRandomCircleIndex()), 3);
}

TEST_F(FloorPathManagerTest, AnswersAlsoForABuildingWithoutRoutes) {
  EXPECT_TRUE(Load("Nowhere"));
  EXPECT_EQ(FloorPathManager::GetCommonPathIndex(EFloorPathType::Circle1), -1);
  EXPECT_EQ(FloorPathManager::GetRandomCircleIndex(), -1);
  EXPECT_EQ(FloorPathManager::GetCirclePathIndex(0), -1);
}

}  // namespace
}  // namespace Nuvor::Game
