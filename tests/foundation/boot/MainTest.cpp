/*
 * Runs Main through its first frames with stations that only write down when they are called. The
 * firmware station hands over a callback, which the test keeps and calls itself, so it decides
 * when the game may start.
 */
#include "foundation/FoundationTest.h"
#include "foundation/boot/Main.h"

namespace Nuvor::Framework {
namespace {

class MainTest : public FoundationTest {
 protected:
  MainTest() {
    Main::SetStations({[this](std::function<void()> onFinish) {
                         heard += "firmware ";
                         finish = onFinish;
                       },
                       [this] { heard += "game "; },
                       [this](const std::string& event) { heard += event + " "; }});
  }
  // The stations hold `this`, so they must not outlive the fixture.
  ~MainTest() override { Main::SetStations({}); }

  std::function<void()> finish;
};

TEST_F(MainTest, LeadsFromTheFirstSceneToTheGame) {
  Engine::Object::Create("Start")->Add<Main>();
  const auto events = Engine::Object::Create("#EventSystem");  // comes later in the same scene
  const auto reporter = Engine::Object::Create("Reporter", events);
  reporter->SetActive(false);
  Frame();
  EXPECT_TRUE(reporter->IsActive());
  finish();
  // The frames add up to 0.25 + 0.75 = 1 second here, and to 6 after the next, which brings
  // start_01 and then start_05.
  Frame(0.75);
  Frame(5);
  Frame();
  EXPECT_EQ(heard, "firmware first_page firstframe game start_01 start_05 ");
}

TEST_F(MainTest, SaysWhatTheFirstSceneLacks) {
  Engine::Object::Create("Start")->Add<Main>();
  // One frame of 6 seconds passes both marks, and both are still told, in order.
  Frame(6);
  EXPECT_EQ(heard, "firstframe start_01 start_05 ");
  EXPECT_THAT(log, testing::ElementsAre(testing::HasSubstr("no #EventSystem")));
}

}  // namespace
}  // namespace Nuvor::Framework
