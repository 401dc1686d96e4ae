#include "people/EntityAnimationEvent.h"
#include "presentation/ScreenTest.h"
#include "presentation/scene/SceneSwitch.h"
#include "presentation/scene/UISceneSwitchView.h"

namespace Nuvor::Game {
namespace {

class SceneSwitchTest : public Framework::ScreenTest {
 protected:
  // The clouds take six frames each way.
  void SetUp() override {
    EntityAnimationEvent::RegisterClasses();
    package.Add(
        "UI/Clips/Clouds.clips",
        "<Clips><Clip name='close' length='0.1'><Cue at='0.1' call='NotifySwitchCloseFinish'/></Clip>"
        "<Clip name='open' length='0.1'><Cue at='0.1' call='NotifySwitchOpenFinish'/></Clip></Clips>");
    package.Add("UI/View/UISceneSwitchView.xml",
                "<Template><Node name='Any' box='fill'><ClipPlayer name='Content' clips='UI/Clips/Clouds' "
                "with='EntityAnimationEvent'/></Node></Template>");
    ScreenTest::SetUp();
    SceneSwitch::Register();
  }

  void Close(const std::string& name) {
    SceneSwitch::DisplaySceneSwitchClose([this, name] { done += name; });
  }
  static bool IsShown() {
    const auto view = Framework::UIManager::GetView(eVIEW_ID::SCENESWITCH_VIEW);
    return view && view->IsShowed();
  }

  std::string done;
};

TEST_F(SceneSwitchTest, HidesWhatHappensUntilItMayOpen) {
  Close("a");
  Frames(5);
  EXPECT_TRUE(IsShown() && IsLocked());
  EXPECT_EQ(done, "");
  Close("b");  // on the way
  Frames(60);
  EXPECT_EQ(done, "ab");
  Close("c");  // behind closed clouds
  EXPECT_EQ(done, "abc");
  EXPECT_TRUE(IsShown() && IsLocked());

  SceneSwitch::SceneSwitchSetTriggerOpen();
  Close("d");  // before they part
  EXPECT_EQ(done, "abcd");
  EXPECT_TRUE(IsShown() && IsLocked());

  SceneSwitch::SceneSwitchSetTriggerOpen();
  Frames(3);
  Close("e");  // just as they open
  EXPECT_EQ(done, "abcd");
  Frames(20);
  EXPECT_EQ(done, "abcde");
  EXPECT_TRUE(IsShown() && IsLocked());
  SceneSwitch::SceneSwitchSetTriggerOpen();
  Frames(20);
  EXPECT_FALSE(IsShown() || IsLocked());
}

TEST_F(SceneSwitchTest, OpensAtOnceWhenTheNewPlaceNeedsNoTime) {
  SceneSwitch::DisplaySceneSwitchClose([] { SceneSwitch::SceneSwitchSetTriggerOpen(); });
  Frames(40);
  EXPECT_FALSE(IsShown() || IsLocked());
}

TEST_F(SceneSwitchTest, LeavesALockToTheScreenThatOpensBehindThem) {
  SceneSwitch::DisplaySceneSwitchClose([] {
    SceneSwitch::SceneSwitchSetTriggerOpen();
    Framework::UIManager::LockInput(true);
  });
  Frames(40);
  EXPECT_TRUE(IsLocked());
}

TEST_F(SceneSwitchTest, GoesOnWithoutClouds) {
  package.Add("UI/View/UISceneSwitchView.xml", "damaged");
  Close("a");
  Frames(5);
  EXPECT_EQ(done, "a");
  SceneSwitch::SceneSwitchSetTriggerOpen();
  EXPECT_FALSE(IsLocked());
}

}  // namespace
}  // namespace Nuvor::Game
