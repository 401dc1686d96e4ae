/*
 * Teaches lessons made from small JSON tables and checks which taps and drags still reach the
 * game's buttons, and when a lesson counts as learnt. SetUp adds screen templates to the package
 * and shows a panel with two buttons that write into taps. Teach fills the tables, forgets earlier
 * results and emits the star event that starts a lesson. A test then taps or drags, lets frames
 * pass, and reads TakeTaps and IsLearnt.
 */
#include <fstream>

#include "core/GameScreenTest.h"
#include "core/events/GuideEvents.h"
#include "core/events/RoomEvents.h"
#include "core/events/WalletEvents.h"
#include "engine/ui/Group.h"
#include "engine/ui/PointerDispatcher.h"
#include "foundation/input/EventAdaptor.h"
#include "lessons/GuideController.h"
#include "lessons/GuideData.h"
#include "lessons/GuideModel.h"
#include "presentation/Presentation.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter, Framework::UIManager;

// A main screen with a few buttons.
class UIButtonsView final : public Framework::View {
 public:
  eUILayerType LayerType() const override { return eUILayerType::Default; }
  static Engine::NodeList<UIButtonsView> Nodes() { return {}; }
};

// The steps of lessons, tapped and dragged on a screen 720 by 1280.
class GuideLogicTest : public GameScreenTest {
 protected:
  void SetUp() override {
    GameScreenTest::SetUp();
    // These four kinds share one template. The cut scene below has its own, where the blocker lies
    // under MaskRoot instead of being MaskRoot.
    for (const char* kind : {"UIClikDrag", "FreeSelect", "SceneClick", "UITalk"}) {
      package.Add(Engine::Format("UI/Unit/Guide/GuideLogic_{0}.xml", kind),
                  R"(<Template><Canvas name="Lesson" box="fill">
          <Blocker name="MaskRoot" box="fill" with="EventAdaptor"><Image name="VisualMask" box="fill" hit="false"/></Blocker>
          <RawImage name="Masker" hit="false"><Node name="Darkness" box="fill"/><Node name="Wave"/></RawImage>
          <Node name="BubbleTextBg" box="c 0 0 9 9"><Label name="BubbleText" box="fill"/><Image name="RoleIcon" hit="false"/>
          <Node name="NameBg"><Label name="RoleNameText"/></Node></Node>
          <Blocker name="RaycastAdaptor" box="c 0 0 9 9" with="EventAdaptor"/><Node name="EffectRoot" box="c 0 0 0 0"/>
          <Blocker name="SkipButton" box="tr 0 0 60 60" with="EventAdaptor"/></Canvas></Template>)");
    }
    package.Add("UI/Unit/Guide/GuideLogic_SceneCg.xml",
                R"(<Template><Canvas name="Lesson" box="fill"><Node name="MaskRoot" box="fill">
        <Blocker name="EmptyMask" box="fill" with="EventAdaptor"/></Node>
        <Blocker name="SkipButton" box="tr 0 0 60 60" with="EventAdaptor"/></Canvas></Template>)");
    package.Add("UI/View/UIButtonsView.xml",
                R"(<Template><Node name="V" box="fill"><Blocker name="Panel" box="fill" with="EventAdaptor">
        <Blocker name="Left" box="c -200 0 100 100" with="EventAdaptor"/>
        <Blocker name="Right" box="c 200 0 100 100" with="EventAdaptor"/></Blocker></Node></Template>)");
    ControllerManager::RegisterController(SystemEntry::GuideSystem, std::make_shared<GuideController>());
    UIManager::RegisterView<UIButtonsView>(eVIEW_ID::HOST_VIEW);
    // Needs the registration above, and shows the view from its callback. The frames that follow
    // let this finish before Button looks for the parts.
    UIManager::CreateView(eVIEW_ID::HOST_VIEW,
                          [](Engine::Ref<Framework::View> made) { UIManager::ShowView(made->Uuid()); });
    Frames(30);
    for (const char* name : {"Left", "Right", ""}) {
      const auto button = Button(name)->Get<FirmWare::EventAdaptor>();
      // The panel itself has the empty name and writes a dash, so a tap that slips past a lesson
      // beside the buttons is seen too.
      button->onPointerClick.Add([this, name] { taps += *name ? *name : '-'; });
    }
  }

  static Engine::Ref<Engine::Object> Button(const std::string& name) {
    const std::string path = name.empty() ? "Panel" : "Panel/" + name;
    return UIManager::GetView(eVIEW_ID::HOST_VIEW)->ViewRoot->Find(path);
  }

  // Each lesson has one step, and begins with the next star.
  static void Teach(const char* steps,
                    const char* groups = R"([{"id":1,"keepEvent":4,"alone":true,"guideViewId":18,
      "guides":[11]}])") {
    Table<Tables::tGuideLogic>::Fill({.items = Engine::ReadJson<std::vector<Tables::tGuideLogic>>(steps)});
    Table<Tables::tGuideGroup>::Fill({.items = Engine::ReadJson<std::vector<Tables::tGuideGroup>>(groups)});
    for (const uint32_t gid : Table<Tables::tGuideGroup>::TableKeys()) {
      // A group finished earlier in the same test would still be in FinishedGuideGroupIds, and
      // IsLearnt would be true from the start.
      The<GuideData>().RemoveFinishGuideGroup(gid);
      The<GuideData>().RemoveAcceptGuideGroup(gid);  // it still knows its row in the table before
      The<GuideModel>().AddGuideGroup(gid);
    }
    EventEmitter::Emit(StarChangeEvent());
    Frames(40);
  }
  static bool IsLearnt(uint32_t gid = 1) { return The<GuideData>().FinishedGuideGroupIds.Contains(gid); }

  // Places count from the middle of the screen.
  static Engine::Vector2 Pixel(float x, float y) {
    // With 720 by 1280 pixels the middle is (360, 640), so Left at -200 is tapped at (160, 640).
    return Engine::Canvas::ScreenPixels() * 0.5f + Engine::Vector2(x, y);
  }
  static void Tap(float x, float y = 0) {
    Engine::PointerDispatcher::Press(Pixel(x, y));
    Engine::PointerDispatcher::Release(Pixel(x, y));
    Frames(32);
  }
  static void Drag(float x) {
    Engine::PointerDispatcher::Press(Pixel(-200, 0));
    // A stop in the middle makes the drag two moves long, with the second one ending where the
    // pointer is released.
    Engine::PointerDispatcher::Move(Pixel(0, 0));
    Engine::PointerDispatcher::Move(Pixel(x, 0));
    Engine::PointerDispatcher::Release(Pixel(x, 0));
    Frames(32);
  }
  std::string TakeTaps() { return std::exchange(taps, ""); }

  std::string taps;
};

TEST_F(GuideLogicTest, OnlyTheRightTapReachesTheGame) {
  Teach(R"([{"id":11,"uiComPath":"Panel/Left","maskAutoSize":1,"avoidFalseClickTime":2}])");
  Tap(-200);
  Tap(200);
  EXPECT_EQ(TakeTaps(), "") << "too early; beside it";
  // At 60 frames a second this is the two seconds of avoidFalseClickTime, so from here on the
  // place alone decides.
  Frames(120);
  Tap(200);
  EXPECT_EQ(TakeTaps(), "");
  Tap(-200);
  EXPECT_EQ(TakeTaps(), "L");
  EXPECT_TRUE(IsLearnt());
  Tap(200);
  EXPECT_EQ(TakeTaps(), "R");
}

TEST_F(GuideLogicTest, ALessonWithoutItsThingNeverStandsInTheWay) {
  const char* const step = R"([{"id":11,"uiComPath":"Panel/Left","maskAutoSize":1}])";
  Button("Left")->SetActive(false);
  Teach(step);
  Tap(200);
  EXPECT_EQ(TakeTaps(), "R") << "not there yet";
  Button("Left")->SetActive(true);
  Frames(40);
  Tap(200);
  EXPECT_EQ(TakeTaps(), "");
  Button("Left")->SetActive(false);
  Frames(2);
  Tap(200);
  EXPECT_EQ(TakeTaps(), "R") << "gone again";
  EXPECT_FALSE(IsLearnt());
  // The lesson is not learnt as soon as its thing goes. Within 31 seconds without it the lesson
  // gives up and counts as learnt.
  Frames(31 * 60);
  EXPECT_TRUE(IsLearnt());

  Teach(step);
  UIManager::DestroyUI(UIManager::GetView(eVIEW_ID::HOST_VIEW)->Uuid());
  Frames(31 * 60);
  EXPECT_TRUE(IsLearnt()) << "with its screen";

  // The screen is still gone, but this group names a condition in learntBy, and waiting does not
  // stand in for it.
  Teach(step,
        R"([{"id":1,"keepEvent":4,"alone":true,"guideViewId":18,"guides":[11],"learntBy":"TaskDone"}])");
  Frames(31 * 60);
  EXPECT_FALSE(IsLearnt()) << "no task was done";
}

TEST_F(GuideLogicTest, LessonsOfTheSameMomentTakeTurns) {
  Teach(
      R"([{"id":11,"uiComPath":"Panel/Left","maskAutoSize":1},{"id":12,"uiComPath":"Panel/Right","maskAutoSize":1}])",
      R"([{"id":1,"keepEvent":4,"alone":true,"guideViewId":18,"guides":[11],"delay":0.2},
      {"id":2,"keepEvent":4,"alone":true,"guideViewId":18,"guides":[12]}])");
  // The tap on Right is refused although group 2 asks for it and has no delay: group 1 goes first
  // and has to be finished before.
  Tap(200);
  EXPECT_EQ(TakeTaps(), "");
  Tap(-200);
  Frames(100);
  Tap(200);
  EXPECT_EQ(TakeTaps(), "LR");
  EXPECT_TRUE(IsLearnt(1) && IsLearnt(2));
}

TEST_F(GuideLogicTest, AnyButtonOfAPanelCanBeFree) {
  Teach(R"([{"id":11,"funcType":3,"uiComPath":"Panel","maskAutoSize":1}])");
  // Hits the bare panel between the buttons, which would write a dash if the tap got through.
  Tap(0);
  EXPECT_EQ(TakeTaps(), "");
  Tap(200);
  EXPECT_EQ(TakeTaps(), "R");
  EXPECT_TRUE(IsLearnt());
}

// Confirms a drag as the game's own features would.
struct Confirmation : Engine::Referable {
  void Hear(FirmWare::EventAdaptor&, const Engine::PointerRecord&) const {
    EventEmitter::Emit(GuideLogicConditionEvent{.type = GuideLogicOperationConditionType::SceneClicked,
                                                .condition = isRight});
  }
  bool isRight = true;
};

TEST_F(GuideLogicTest, ADragCountsAtItsGoal) {
  using Adaptor = FirmWare::EventAdaptor;
  // The goal lies at 100 and reaches less than 50 to the side: 149 is 49 away and counts, 150 is
  // 50 away and does not. Condition -1 fails even on the goal when the event says false. Condition
  // 2 accepts 250, far beside the goal, if the event says true, whether it comes during the drag
  // or at its end.
  struct {
    int condition;
    float end;
    bool isConfirmed;
    Adaptor::PointerList Adaptor::*when;
    bool isDone;
  } const drags[]{{0, 149, false, &Adaptor::onEndDrag, true},  {0, 150, false, &Adaptor::onEndDrag, false},
                  {0, 250, false, &Adaptor::onEndDrag, false}, {-1, 100, false, &Adaptor::onEndDrag, false},
                  {2, 250, false, &Adaptor::onEndDrag, false}, {2, 250, true, &Adaptor::onEndDrag, true},
                  {2, 250, true, &Adaptor::onDrag, true}};
  for (const auto& drag : drags) {
    const std::string step = R"([{"id":11,"funcType":1,"uiComPath":"Panel/Left","maskAutoSize":1,
        "uiDragTargetPoint":[100,0],"uiDragTargetRect":50,"uiDragCondition":)" +
                             std::to_string(drag.condition) + "}]";
    Teach(step.c_str());
    // Lives for one round, while the button it listens to stays for all of them. It is Referable
    // so that the handler bound to it can end with it.
    Confirmation confirmation;
    confirmation.isRight = drag.isConfirmed;
    ((*Button("Left")->Get<Adaptor>()).*drag.when)
        .Add(Adaptor::PointerList::Handler::Make<&Confirmation::Hear>(&confirmation));
    Drag(drag.end);
    EXPECT_EQ(IsLearnt(), drag.isDone) << drag.condition << ' ' << drag.end;
    // Ends a lesson that this round left open, so that it takes no part in the next one.
    The<GuideModel>().BreakGuideGroup(1);
    Frames(2);
  }
}

TEST_F(GuideLogicTest, AHandShowsTheDragAgainAndAgain) {
  Framework::Presentation::RegisterClasses();
  for (const char* file : {"Effect/Prefabs/guide_drag.xml", "UI/Clips/DragHand.clips"}) {
    // The path is relative, so the test has to run from the folder that holds content.
    std::ifstream source(std::string("content/templates/") + file);
    package.Add(file, {std::istreambuf_iterator(source), {}});
  }
  Table<Tables::tEffectRes>::Fill({.items = Engine::ReadJson<std::vector<Tables::tEffectRes>>(
                                       R"([{"id":2,"path":"Effect/Prefabs/guide_drag.prefab"}])")});
  Teach(R"([{"id":11,"funcType":1,"uiComPath":"Panel/Left","maskAutoSize":1,
      "effectIdArray":[2],"effectPosArray":[[-200,0]],"effectPosType":[1],
      "uiDragTargetPoint":[100,0],"uiDragTargetPosType":1,"uiDragDuration":1,"uiDragTargetRect":50}])");
  const auto hand = Engine::Scene::FindAnywhereInAll("guide_drag");
  ASSERT_TRUE(hand);
  std::string stops;
  for (int i = 0; i < 5 * 60; ++i) {
    const float before = hand->Position().x;
    Frames(1);
    const float now = hand->Position().x;
    // Counts an arrival and not the frames spent there. The comparison is exact, so the hand has
    // to stop at precisely 100 and -200. The five seconds hold two full rounds.
    if (now == 100 && before != 100) stops += "goal ";
    if (now == -200 && before != -200) stops += "start ";
  }
  EXPECT_EQ(stops, "goal start goal start ");
  Drag(100);
  EXPECT_TRUE(IsLearnt());
  // The hand may be gone or merely switched off; either will do.
  EXPECT_FALSE(hand && hand->IsActive());
}

TEST_F(GuideLogicTest, AMissedDragLeavesOnlyItsThingInTheLight) {
  const std::pair<const char*, bool> cases[] = {{"0", false}, {"1", true}};  // with and without a ring
  for (const auto& [mask, isAllDark] : cases) {
    const std::string step = R"([{"id":11,"funcType":1,"uiComPath":"Panel/Left","maskAutoSize":1,
        "uiDragTargetRect":50,"maskStatus":)" +
                             std::string(mask) + "}]";
    Teach(step.c_str());
    Drag(250);
    const auto darkness = Engine::Scene::FindAnywhereInAll("VisualMask");
    // After the miss VisualMask is active with maskStatus 1; with 0 it is off or gone.
    EXPECT_EQ(darkness && darkness->IsActive(), isAllDark) << mask;
    The<GuideModel>().BreakGuideGroup(1);
    Frames(2);
  }
}

TEST_F(GuideLogicTest, WhatACutSceneHidesComesBack) {
  Table<Tables::tSceneCg>::Fill({.items = Engine::ReadJson<std::vector<Tables::tSceneCg>>(
                                     R"([{"id":3,"endBySendEvent":1,"hideUILayer":[1]}])")});
  const auto isSeen = [] {
    return UIManager::GetUILayerParent(eUILayerType::Default)->Get<Engine::Group>()->alpha == 1;
  };
  Teach(R"([{"id":11,"funcType":4,"cgId":3}])");
  EXPECT_FALSE(isSeen());
  The<GuideModel>().BreakGuideGroup(1);
  // Read without a frame in between: breaking the lesson has to bring the layer back at once.
  EXPECT_TRUE(isSeen());
  EXPECT_FALSE(IsLearnt());
  // A broken lesson is not finished, so the next star starts it again without Teach.
  EventEmitter::Emit(StarChangeEvent());
  Frames(40);
  EXPECT_FALSE(isSeen());
  Tap(200);
  EXPECT_TRUE(isSeen() && IsLearnt()) << "who taps wants to go on";
  Tap(200);
  // Two taps on Right leave a single R, because the first was used up in ending the scene.
  EXPECT_EQ(TakeTaps(), "R");
}

}  // namespace
}  // namespace Nuvor::Game
