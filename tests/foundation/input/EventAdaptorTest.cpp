/*
 * Plays presses and releases on a button frame by frame and checks which gestures EventAdaptor
 * makes of them. Short scripts drive the pointer and the clock, and each listener notes its letter
 * with the number of the frame, so the expected texts pin down the timing as well. RowTest then
 * puts the adaptor on a row inside a ScrollView, where the same finger may mean a click or a drag
 * of the list.
 */
#include "engine/scene/Template.h"
#include "engine/ui/Blocker.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerDispatcher.h"
#include "engine/ui/RegisterUi.h"
#include "engine/ui/ScrollView.h"
#include "foundation/FoundationTest.h"
#include "foundation/input/EventAdaptor.h"

namespace Nuvor::FirmWare {
namespace {

using namespace Engine;

class EventAdaptorTest : public Framework::FoundationTest {
 protected:
  void SetUp() override {
    FoundationTest::SetUp();
    RegisterUiClasses();
    Framework::Foundation::RegisterClasses();
    // The dispatcher is shared by the tests, so a press left over from one must not reach the
    // next.
    PointerDispatcher::Reset();
    Canvas::SetScreen(Canvas::referenceSize, {{0, 0}, Canvas::referenceSize});
    screen = Object::Create("Screen");
    screen->Add<Canvas>();
  }

  // A button in the middle, which leaves the letters of what it hears and when.
  void MakeButton(std::string_view listens) {
    button = Object::Create("Button", screen);
    button->Add<Blocker>();
    adaptor = button->Add<EventAdaptor>();
    heard.clear();
    // Frames are counted from here, so the expected numbers don't depend on earlier cases.
    beginning = Clock::frameNumber;
    for (const char letter : listens) {
      auto& list = letter == 'c'   ? adaptor->onPointerClick
                   : letter == 'D' ? adaptor->onDoubleClick
                                   : adaptor->onLongPressClick;
      list.Add([this, letter] { heard += letter + std::to_string(Clock::frameNumber - beginning) + " "; });
    }
  }

  // v press, ^ release, a number: so many frames of 1/16 second, ! one in which the release comes before
  // everything else, P an hour away with the clock set back by a day, h hide, s show, x destroy.
  void Play(const char* script) {
    for (; *script; ++script) {
      if (*script == 'v') PointerDispatcher::Press(middle);
      if (*script == '^') PointerDispatcher::Release(middle);
      if (*script == 'h') button->SetActive(false);
      if (*script == 's') button->SetActive(true);
      if (*script == 'x') button->Destroy();
      if (*script == 'P') {
        Life::Pause(true);
        // The hour away is added to the day back: 1 - 24 = -23 hours.
        ClockControl::ShiftWall(-23 * 3'600'000);
        Life::Pause(false);
      }
      if (*script == '!') {
        // The clock moves on before the release, and the objects get their frame only after it. A
        // press that becomes long enough in this very frame must still be noticed.
        ClockControl::NextFrame(frameLength);
        PointerDispatcher::Release(middle);
        Life::Frame();
      }
      if (!isdigit(*script)) continue;
      char* end = nullptr;
      for (long frames = strtol(script, &end, 10); frames > 0; --frames) Frame(frameLength);
      // The loop steps forward itself, so this stops on the last digit.
      script = end - 1;
    }
  }

  // A power of two, so that sums of frames are exact and a limit is met on a definite frame.
  static constexpr double frameLength = 1.0 / 16;
  const Vector2 middle{360, 640};
  Ref<Object> screen, button;
  Ref<EventAdaptor> adaptor;
  int32_t beginning = 0;
};

TEST_F(EventAdaptorTest, TellsGesturesByTheirTimes) {
  const struct {
    const char *listens, *script, *heard;
  } cases[] = {
      {"c", "v3^9", "c3 "},
      {"cD", "v^9", "c7 "},
      {"cD", "v^2v^9", "D2 "},
      {"cD", "v^6v^9", "D6 "},
      {"cD", "v^1v^9", "c7 c8 "},      // too quick for a finger that means it
      {"cD", "v^2v^3v^9", "D2 c12 "},  // the third begins anew
      {"D", "v^9", ""},
      {"L", "v40^", "L32 "},
      {"L", "v31^9", ""},
      {"L", "v31!9", "L32 "},
      {"cL", "v40^", "L32 c40 "},
      {"cD", "v^2P9", "c7 "},
      {"L", "v9P30", "L32 "},
      {"cDL", "v^2h9", ""},
      {"L", "v9h30", ""},
      {"cDL", "v^2hs40", ""},  // a row that serves for another thing by now
      {"L", "v9hs30", ""},
      {"cDL", "v^v2x40", ""},
  };
  // A long press takes 32 frames, or 2 seconds. If double clicks are listened for, a single click
  // has to wait until no second one can follow: released in frame 0, it is told in frame 7, while
  // a second click in frame 6 still makes a double one. Without such a listener it comes at once.
  // Hiding the button drops whatever was pending, and time spent paused doesn't count.
  for (const auto& [listens, script, expected] : cases) {
    MakeButton(listens);
    Play(script);
    EXPECT_EQ(heard, expected) << listens << " " << script;
    // One script destroys the button itself, and the reference is empty then.
    if (button) button->Destroy();
    Play("9");
  }
}

// The frame before a press may have been a long one, in which something was loaded.
TEST_F(EventAdaptorTest, TimeBeforeThePressDoesNotCount) {
  Play("1");
  MakeButton("L");
  // These 5 seconds are more than a long press needs, but they lie before the press.
  ClockControl::NextFrame(5);
  Play("v");
  Life::Frame();
  Play("31");
  // The long frame was number 1, so 31 more make 32. The press has lasted only 31 of them, one too
  // few.
  EXPECT_EQ(heard, "");
  Play("1");
  EXPECT_EQ(heard, "L33 ");
}

TEST_F(EventAdaptorTest, AClickMayMoveALittle) {
  MakeButton("c");
  const struct {
    Vector2 way;
    bool isClick;
  } cases[] = {{{40, 0}, true}, {{40.5f, 0}, false}, {{-30, 30}, true}, {{0, -41}, false}};
  // The limit of 40 holds for each axis by itself: (-30, 30) is about 42 long and still a click.
  for (const auto& [way, isClick] : cases) {
    heard.clear();
    PointerDispatcher::Press(middle);
    PointerDispatcher::Release(middle + way);
    EXPECT_EQ(heard, isClick ? "c0 " : "") << way.x << " " << way.y;
  }
  adaptor->ClearEvent();
  heard.clear();
  Play("v^");
  EXPECT_EQ(heard, "");
}

TEST_F(EventAdaptorTest, ClipsCanClickIt) {
  MakeButton("c");
  // Called by its name and without any press, the operation still reaches the listeners of a
  // click.
  ComponentClass::Of<EventAdaptor>().FindOperation("EmitterPointerClickEvent")->call(*adaptor, {});
  EXPECT_EQ(heard, "c0 ");
}

class RowTest : public EventAdaptorTest {
 protected:
  void SetUp() override {
    EventAdaptorTest::SetUp();
    // The row covers most of the content and so takes the presses. The path "../.." leads from it
    // to the ScrollView, which is to get the drags.
    list = Template::Parse(R"(
        <Template>
          <ScrollView name="List" box="c 0 0 400 400" content="Content" vertical="true" with="Blocker">
            <Node name="Content" box="top 0 0 900">
              <Blocker name="Row" box="top 0 0 800" with="EventAdaptor"
                  EventAdaptor.AssginPentrateSceneObject="../.."/>
            </Node>
          </ScrollView>
        </Template>)",
                           "List")
               ->Make(screen);
    row = list->Find("Content/Row");
    row->Get<EventAdaptor>()->onPointerClick.Add([this] { ++clicks; });
    LetRest();
  }
  float Offset() const { return list->Get<ScrollView>()->ContentPosition().y; }
  // 60 frames are 3.75 seconds, time for the list to stop moving.
  static void LetRest() {
    for (int i = 0; i < 60; ++i) Frame(frameLength);
  }

  Ref<Object> list, row;
  int clicks = 0;
};

TEST_F(RowTest, MovesItsListOrIsClicked) {
  PointerDispatcher::Press(middle);
  PointerDispatcher::Move(middle + Vector2(0, 12));
  PointerDispatcher::Move(middle + Vector2(0, 32));
  EXPECT_GT(Offset(), 15);
  PointerDispatcher::Release(middle + Vector2(0, 32));
  // 32 is within the limit for a click, but the list has moved with the finger, and that rules the
  // click out.
  EXPECT_EQ(clicks, 0);
  LetRest();
  // 18 along the list is still a tremble, and so is 35 across it, where the list can't follow.
  for (const Vector2 tremble : {Vector2(0, 5), Vector2(0, 18), Vector2(35, 0)}) {
    PointerDispatcher::Press(middle);
    PointerDispatcher::Move(middle + tremble * 0.7f);
    PointerDispatcher::Move(middle + tremble);
    PointerDispatcher::Release(middle + tremble);
    EXPECT_EQ(std::exchange(clicks, 0), 1) << tremble.x << " " << tremble.y;
    LetRest();
  }
}

// However the drag ends: outside of the list, or with a row that isn't there any more.
TEST_F(RowTest, LetsGoOfItsList) {
  // The hidden row comes last, since nothing shows it again.
  for (const bool isTakenAway : {false, true}) {
    PointerDispatcher::Press(middle);
    PointerDispatcher::Move(middle - Vector2(0, 12));
    PointerDispatcher::Move(middle - Vector2(0, 150));
    // The list is now pulled beyond its start, and it can only settle at 0 again once it has been
    // let go.
    EXPECT_LT(Offset(), -20);
    if (isTakenAway) row->SetActive(false);
    // 600 below the middle is far outside of the list, which reaches 200 down.
    PointerDispatcher::Release(middle - Vector2(0, 600));
    LetRest();
    EXPECT_NEAR(Offset(), 0, 0.1f);
  }
}

}  // namespace
}  // namespace Nuvor::FirmWare
