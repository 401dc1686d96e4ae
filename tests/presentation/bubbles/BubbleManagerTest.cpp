#include <fstream>

#include "engine/base/Clock.h"
#include "engine/render/Camera.h"
#include "presentation/ScreenTest.h"
#include "presentation/bubbles/BubbleManager.h"
#include "presentation/bubbles/HushesBubbles.h"

namespace Nuvor::Framework {
namespace {

using Engine::Object, Engine::Ref;

// With the templates of the game.
class BubbleManagerTest : public ScreenTest {
 protected:
  void SetUp() override {
    Foundation::RegisterClasses();
    Presentation::RegisterClasses();
    for (const std::string file : {"UI/View/UIStaffBubbleView.xml", "UI/Unit/Tip/StaffBubble.xml",
                                   "UI/Parts/IconBubble.xml", "UI/Look/onGreen.look"}) {
      std::ifstream source("content/templates/" + file);
      package.Add(file, {std::istreambuf_iterator(source), {}});
    }
    ScreenTest::SetUp();
  }
  void Start() {
    bool isReady = false;
    BubbleManager::Init([&] { isReady = true; });
    Frames(10);
    ASSERT_TRUE(isReady);
  }
  // Names of the parts that show.
  static std::string Shown(const Object& object) {
    std::string names;
    for (const Ref<Object>& child : object.Children()) {
      if (child->IsActive()) names += (names.empty() ? "" : " ") + child->Name();
    }
    return names;
  }
};

TEST_F(BubbleManagerTest, LendsNoneBeforeItIsReady) {
  EXPECT_FALSE(BubbleManager::Alloc(Object::Create("Person")));
  EXPECT_TRUE(log.empty());
}

TEST_F(BubbleManagerTest, LendsEachOneAsNew) {
  Start();
  const Ref<Object> person = Object::Create("Person"), canvas = Object::Create("Canvas", person);
  int taps = 0;
  const Ref<BubbleMsg> first = BubbleManager::Alloc(person, canvas);
  first->IsNeedUpdatePos = false;
  first->ShowNpcBubble("key");
  first->SetClickEvent([&] { ++taps; });
  first->ShowPersonActionHint("GymBumble", true, 2);
  first->ShowPersonTalkingPopWithOutMood("hello", 0);
  EXPECT_EQ(Shown(first->Owner()), "Action MoodIncrease_Indicator Dialog bubble3");
  BubbleManager::Free(first);

  const Ref<BubbleMsg> second = BubbleManager::Alloc(person);
  EXPECT_EQ(second, first);
  EXPECT_TRUE(second->IsNeedUpdatePos);
  EXPECT_EQ(Shown(second->Owner()), "");
  EXPECT_EQ(second->Owner().Find("bubble3/bg/Icon")->Get<Engine::Image>()->sprite.Name(), "speech-balloon");
  EXPECT_TRUE(second->Owner().Find("Dialog/ImgMood")->IsSwitchedOn());
  second->ShowNpcBubble();
  const auto button = second->Owner().Find("bubble3/bg")->Get<FirmWare::EventAdaptor>();
  button->onPointerClick.Raise(*button, {});
  EXPECT_EQ(taps, 0);
  second->ShowPersonActionHint("NoSuchBumble", true, 2);
  EXPECT_EQ(Shown(second->Owner()), "MoodIncrease_Indicator bubble3");
}

TEST_F(BubbleManagerTest, CountsArrowsByTheChangeOfMood) {
  Start();
  const Ref<BubbleMsg> bubble = BubbleManager::Alloc(Object::Create("Person"));
  const struct {
    float change;
    const char *increase, *decrease;
  } cases[] = {{2.5f, "Arrow1 Arrow2", ""}, {-1, "", ""}, {-3.5f, "", "Arrow1 Arrow2 Arrow3"}, {0, "", ""}};
  for (const auto& [change, increase, decrease] : cases) {
    bubble->ShowMoodTransfer(change);
    EXPECT_EQ(Shown(*bubble->Owner().Find("MoodIncrease_Indicator")), increase) << change;
    EXPECT_EQ(Shown(*bubble->Owner().Find("MoodDecrease_Indicator")), decrease) << change;
  }
}

TEST_F(BubbleManagerTest, HidesPartsInGameTime) {
  Start();
  const Ref<BubbleMsg> bubble = BubbleManager::Alloc(Object::Create("Person"));
  bubble->ShowExpBubble("+5", 1);
  bubble->ShowPersonMoodState("HappyBumble", 2);
  bubble->ShowPersonTalkingPopWithOutMood("hello", 0);
  Engine::Clock::scale = 0;
  Frames(300);
  EXPECT_EQ(Shown(bubble->Owner()), "Mood Dialog Exp");
  Engine::Clock::scale = 1;
  Frames(90);
  EXPECT_EQ(Shown(bubble->Owner()), "Mood Dialog");
  Frames(90);
  EXPECT_EQ(Shown(bubble->Owner()), "Dialog");
}

TEST_F(BubbleManagerTest, NeverCoverEachOther) {
  Start();
  std::vector<Ref<BubbleMsg>> bubbles;
  for (const float x : {0.0f, 50.0f, 140.0f}) {
    const Ref<Object> person = Object::Create("Person"), canvas = Object::Create("Canvas", person);
    person->SetPosition({x, 0, 0});
    bubbles.push_back(BubbleManager::Alloc(person, canvas));
    bubbles.back()->IsNeedUpdatePos = false;
    bubbles.back()->ShowPersonActionHint("WCBumble", true, 0);
    Frames(2);
  }
  const auto alpha = [&](size_t i) {
    return bubbles[i]->Owner().Find("Action")->Get<Engine::Group>()->alpha;
  };
  Frames(60);
  EXPECT_EQ(alpha(0), 1);
  EXPECT_EQ(alpha(1), 0) << "he stands behind the first one";
  EXPECT_EQ(alpha(2), 1);
  bubbles[0]->ShowPersonActionHint("WCBumble", false, 0);
  Frames(60);
  EXPECT_EQ(alpha(1), 1) << "now there is room";

  const Ref<Object> sign = Object::Create("Sign");
  sign->SetPosition({140, 0, 0});
  sign->Add<HushesBubbles>()->area = {400, 400};
  Frames(60);
  EXPECT_EQ(alpha(2), 0) << "nobody hides a sign";
  sign->SetActive(false);
  Frames(60);
  EXPECT_EQ(alpha(2), 1);

  bubbles[0]->ShowPersonTalkingPopWithOutMood("Has anybody seen my left sock?", 0);
  Frames(60);
  EXPECT_EQ(alpha(1), 0) << "words come first";
}

TEST_F(BubbleManagerTest, SpeaksTowardsTheMiddleOfTheScreen) {
  Start();
  Object::Create("Camera")->Add<Engine::Camera>()->halfHeight = 10;
  const Ref<Object> person = Object::Create("Person");
  const Ref<BubbleMsg> bubble = BubbleManager::Alloc(person);
  for (const float x : {4.0f, -4.0f}) {
    person->SetPosition({x, 0, 0});
    bubble->ShowPersonTalkingPopWithOutMood("hello", 0);
    const Engine::Box& words = *bubble->Owner().Find("Dialog")->GetBox();
    EXPECT_LT(words.Local().Middle().x * x, 0);
  }
  person->SetPosition({30, 0, 0});
  Frames(2);
  EXPECT_FALSE(bubble->IsTalking()) << "nobody could read it";
}

TEST_F(BubbleManagerTest, FollowsItsTargetOnTheScreen) {
  Start();
  const Ref<Engine::Camera> camera = Object::Create("Camera")->Add<Engine::Camera>();
  camera->Owner().SetPosition({0, 0, -10});
  const Ref<Object> person = Object::Create("Person");
  const Ref<BubbleMsg> bubble = BubbleManager::Alloc(person);
  for (const auto& [halfHeight, lift] : {std::pair(20.0f, 110.0f), {10.0f, 160.0f}}) {
    camera->halfHeight = halfHeight;
    person->SetPosition({halfHeight / 4, 0, 0});
    Frames(1);
    EXPECT_EQ(bubble->Owner().GetBox()->Position(), Engine::Vector2(160, lift));
  }
  person->Destroy();
  Frames(2);
  EXPECT_TRUE(log.empty());
}

}  // namespace
}  // namespace Nuvor::Framework
