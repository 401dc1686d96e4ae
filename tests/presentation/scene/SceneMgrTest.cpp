#include "engine/base/Clock.h"
#include "presentation/ScreenTest.h"
#include "presentation/scene/SceneMgr.h"

namespace Nuvor::Framework {
namespace {

class SceneMgrTest : public ScreenTest {
 protected:
  void SetUp() override {
    for (const char* name : {"House", "Mall"})
      package.Add(std::string("Scene/") + name + ".xml",
                  "<Template><Node name='Camera'/><Node name='@Scene_Root' at='3 4 0'><Node name='" +
                      std::string(name) + "'/></Node></Template>");
    package.Add("Scene/Void.xml", "<Template><Node name='Camera'/></Template>");
    ScreenTest::SetUp();
  }
  void Load(const std::string& name, const std::vector<std::string>& datas = {}) {
    SceneMgr::LoadScene(name, datas, SceneMgr::MatQuality::LOW, LoaderMgr::ClearFlag::All,
                        [this](LocalCode code) { answers.push_back(code); });
  }
  std::vector<LocalCode> Answers() { return std::exchange(answers, {}); }

  std::vector<LocalCode> answers;
};

TEST_F(SceneMgrTest, MovesFromOneSceneToTheNextAtOnce) {
  int changes = 0;
  SceneMgr::OnSceneChanged().Add([&] { ++changes; });
  for (const char* name : {"House", "Mall", "Mall"}) {
    SceneMgr::ClearScene();
    Load(name, {"Scene/Void.xml"});
    Frames(5);
    EXPECT_THAT(Answers(), testing::ElementsAre(LocalCode::SUCCESS));
    ASSERT_TRUE(SceneMgr::CurSceneRoot());
    EXPECT_TRUE(SceneMgr::CurSceneRoot()->Find(name)) << name;
    EXPECT_EQ(SceneMgr::CurSceneRoot()->WorldPosition(), Engine::Vector3(0));
  }
  EXPECT_EQ(changes, 3);
  SceneMgr::ClearScene();
  Frames(1);
  EXPECT_FALSE(SceneMgr::CurSceneRoot());
  EXPECT_FALSE(Engine::Scene::FindInAll("@Scene_Root"));
}

TEST_F(SceneMgrTest, AnswersAlsoWhenTheSceneIsNoGood) {
  Load("Nowhere");
  Frames(5);
  EXPECT_THAT(Answers(), testing::ElementsAre(LocalCode::FAILED));

  Load("Void");
  Frames(4 * 60);
  EXPECT_THAT(Answers(), testing::IsEmpty());
  Frames(2 * 60);
  EXPECT_THAT(Answers(), testing::ElementsAre(LocalCode::FAILED));

  Load("House");
  SceneMgr::ClearScene();
  Frames(5);
  EXPECT_THAT(Answers(), testing::ElementsAre(LocalCode::CANCELED));
  EXPECT_FALSE(SceneMgr::CurSceneRoot());
}

TEST_F(SceneMgrTest, KeepsOneSceneHoweverOftenItIsWanted) {
  for (int i = 0; i < 2; ++i) Load("House");
  Frames(5);
  EXPECT_THAT(Answers(), testing::UnorderedElementsAre(LocalCode::CANCELED, LocalCode::SUCCESS));
  Load("House");
  Frames(5);
  SceneMgr::ClearScene();
  Frames(1);
  EXPECT_FALSE(Engine::Scene::FindInAll("@Scene_Root"));
}

}  // namespace
}  // namespace Nuvor::Framework
