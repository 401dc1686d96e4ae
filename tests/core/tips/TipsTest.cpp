/*
 * Drives the toasts, the rising item tips and the question window frame by frame and compares what
 * the scene shows with expected text. The fixture puts small templates into the package and
 * registers the controllers; the tests then call Tips or the view itself and read the result back
 * from the scene objects. Views and templates arrive over several frames, so frames have to pass
 * before a test looks, and requests made earlier must survive that wait.
 */
#include <cmath>

#include "core/tips/BtnTipsController.h"
#include "core/tips/Tips.h"
#include "core/tips/TipsController.h"
#include "core/tips/UIPropTipsView.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/Presentation.h"
#include "presentation/ScreenTest.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;

class TipsTest : public Framework::ScreenTest {
 protected:
  void SetUp() override {
    Framework::Foundation::RegisterClasses();
    Framework::Presentation::RegisterClasses();
    Framework::UIManager::RegisterView<UIPropTipsView>(eVIEW_ID::UI_PROPTIPS_VIEW);
    package.Add("UI/View/UITipsView.xml",
                "<Template><EventAdaptor name='V'><Node name='Content'/></EventAdaptor></Template>");
    package.Add("UI/Unit/Tip/tip_item.xml",
                "<Template><Group name='tip_item' box='c 0 0 100 70'><LanguageText name='content'/></Group>"
                "</Template>");
    package.Add("UI/Unit/Tip/tip_item1.xml",
                "<Template><Node name='tip_item1'><LanguageText name='label_gesture'/></Node></Template>");
    package.Add("UI/View/UIPropTipsView.xml", R"(
        <Template><Node name="V"><Node name="Mask" on="false"/><Node name="Content"><Node name="Items">
          <Node name="Item" on="false"><Image name="Icon"/><Label name="Text"/></Node>
        </Node></Node></Node></Template>)");
    package.Add("UI/View/UIBtnTipsView.xml", R"(
        <Template><Node name="V"><Node name="Content"><Node name="tips">
          <Node name="HeadPanel"><Label name="desc"/></Node>
          <Node name="BottomPanel"><EventAdaptor name="CancelBtn"/>
            <Image name="YesBtn" with="EventAdaptor"><Label name="txt"/></Image></Node>
          <Node name="Taller"/><EventAdaptor name="SmallBtn" on="false"><Label name="txt"/></EventAdaptor>
        </Node></Node></Node></Template>)");
    ScreenTest::SetUp();
    ControllerManager::RegisterController(SystemEntry::TipsController, std::make_shared<TipsController>());
    ControllerManager::RegisterController(SystemEntry::BtnTips, std::make_shared<BtnTipsController>());
  }
  void TearDown() override {
    ControllerManager::Clear();
    ScreenTest::TearDown();
  }

  // Lists the toasts in child order as text and rounded height, so "a 80 c 0 " means that a stands
  // 80 above c. The view has to exist already, since the result of the search is used without a
  // check.
  static std::string Toasts() {
    std::string toasts;
    for (const Ref<Object>& toast :
         Engine::Scene::FindAnywhereInAll("UITipsView")->Find("Content")->Children())
      toasts += toast->Find("content")->Get<Engine::Label>()->Text() + " " +
                std::to_string(std::lround(toast->Position().y)) + " ";
    return toasts;
  }
  // An absent view and a hidden one both read as an empty question, so a test can ask before the
  // window was ever made.
  static std::string Question() {
    const Ref<Object> view = Engine::Scene::FindAnywhereInAll("UIBtnTipsView");
    return view && view->IsActive() ? view->GetBelow<Engine::Label>()->Text() : "";
  }
  // Raises the click on the adaptor itself, without passing through the input. It therefore also
  // reaches a button in a closed window, which the tests use to show that late clicks answer
  // nothing.
  static void Click(const char* button) {
    const Ref<Object> element = Engine::Scene::FindAnywhereInAll(button);
    element->Get<FirmWare::EventAdaptor>()->onPointerClick.Raise(*element->Get<FirmWare::EventAdaptor>(), {});
  }
};

TEST_F(TipsTest, ToastsMakeRoomForNewerOnes) {
  ControllerManager::OpenSystem(SystemEntry::TipsController);
  while (!Engine::Scene::FindAnywhereInAll("UITipsView")) Frames(1);
  Tips::ShowTips(std::string("a"));  // before their template is there
  Tips::ShowTips(std::string("b"));
  Frames(65);
  EXPECT_EQ(Toasts(), "a 0 b 0 ");
  Tips::ShowTips(std::string("c"));
  Tips::ShowTips(std::string("c"));  // an impatient tap
  Frames(62);
  // The second c adds no toast. The first one lifts both older toasts by 80: half of its own
  // height, half of theirs and a gap of 10, so 35 + 35 + 10.
  EXPECT_EQ(Toasts(), "a 80 b 80 c 0 ");
  Frames(300);
  for (const char* text : {"a", "b", "c", "d"}) Tips::ShowTips(std::string(text));
  Frames(62);
  Tips::ShowTips(std::string("e"));
  Frames(62);
  // Four toasts shown together all start at 0. The fifth lifts b, c and d by 80, while a, the
  // oldest, stays where it was.
  EXPECT_EQ(Toasts(), "a 0 b 80 c 80 d 80 e 0 ");
  Frames(300);
  EXPECT_EQ(Toasts(), "");
  Tips::ShowTips(std::string("of several lines"));
  Frames(65);
  // Makes the toast taller by hand to show that the lift follows the real heights: 75 + 35 + 10
  // gives the 120 expected below.
  Engine::Scene::FindAnywhereInAll("UITipsView")->Find("Content")->Child(0)->GetBox()->SetHeight(150);
  Tips::ShowTips(std::string("f"));
  Frames(62);
  EXPECT_EQ(Toasts(), "of several lines 120 f 0 ");
}

TEST_F(TipsTest, ItemsRiseAndAreUsedAgain) {
  Ref<UIPropTipsView> view;
  Framework::UIManager::CreateView(eVIEW_ID::UI_PROPTIPS_VIEW,
                                   [&](Ref<Framework::View> made) { view = made.As<UIPropTipsView>(); });
  Frames(5);
  ASSERT_TRUE(view);
  Framework::UIManager::ShowView(view->Uuid());
  int ended = 0;
  for (int round = 0; round < 2; ++round) {
    // Both items start in the same frame, first with the mask and then without. The second call
    // must not take away the mask that the first one asked for.
    for (const bool mask : {true, false}) view->Play({0, 0, 0}, 1, "+3", mask, [&] { ++ended; });
    Frames(50);
    EXPECT_TRUE(view->mMask->IsActive());
    EXPECT_EQ(ended, 2 * round);
    Frames(15);
    EXPECT_FALSE(view->mMask->IsActive());
    EXPECT_EQ(ended, 2 * round + 2);
    // The switched-off Item of the template plus two copies. The count is the same after the
    // second round, so the copies were used again instead of new ones being made.
    EXPECT_EQ(view->Items->ChildCount(), 3);
  }
}

TEST_F(TipsTest, AsksOneQuestionAtATime) {
  std::string answers;
  // Replaced by the second question before the window is there, so its answer "1" must never turn
  // up.
  Tips::ShowBtnTips(
      "first?", [&] { answers += "1"; }, "");
  // Asks again from inside an answer. Closing the answered question must not close the new one
  // along with it.
  const auto askOn = [&] {
    answers += "2";
    Tips::ShowBtnTips(
        "third?", [&] { answers += "3"; }, "");
  };
  Tips::ShowBtnTips("second?", askOn, "");
  Frames(30);
  EXPECT_FALSE(IsLocked());
  EXPECT_EQ(Question(), "second?");
  Click("YesBtn");
  EXPECT_EQ(Question(), "third?");
  EXPECT_FALSE(IsLocked());
  Click("CancelBtn");
  // The window is closed by now. If this click still counted, a "3" would follow the "2" in the
  // answers.
  Click("YesBtn");
  EXPECT_EQ(Question(), "");
  EXPECT_EQ(answers, "2");
  Tips::ShowBtnTips({.Content = "fourth?", .smallTxt = "no", .smallAction = [&] { answers += "4"; }});
  Click("SmallBtn");
  Click("YesBtn");
  EXPECT_EQ(answers, "24");
}

}  // namespace
}  // namespace Nuvor::Game
