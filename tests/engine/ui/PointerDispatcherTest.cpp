/*
 * Sends presses, moves, releases and scrolls to a button inside a list and compares who hears of
 * them, and in which order. Each Ear writes its object's name and the event into one shared
 * string, which Heard hands over and empties, so an expectation covers only what came since the
 * last call. Presses on the same place within a short time count as double taps, so tests that
 * press repeatedly let the clock run with Frame.
 */
#include "engine/ui/Blocker.h"
#include "engine/ui/Group.h"
#include "engine/ui/PointerDispatcher.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/UiTest.h"
#include "engine/ui/Viewport.h"

namespace Engine {
namespace {

// Shared by all tests of the file, so SetUp has to empty it.
std::string heard;

struct Ear : Component, HoverHandler, PressHandler, DragHandler, ScrollHandler {
  void OnPointerEnter(const PointerRecord&) override { Say("enter"); }
  void OnPointerExit(const PointerRecord&) override { Say("exit"); }
  void OnPointerDown(const PointerRecord&) override { Say("down"); }
  void OnPointerUp(const PointerRecord&) override { Say("up"); }
  void OnInitializePotentialDrag(const PointerRecord&) override { Say("potential"); }
  void OnBeginDrag(const PointerRecord&) override { Say("begin"); }
  void OnDrag(const PointerRecord&) override { Say("drag"); }
  void OnEndDrag(const PointerRecord&) override { Say("end"); }
  void OnScroll(const PointerRecord&) override { Say("scroll"); }
  void Say(const char* what) { heard += Owner().Name() + ":" + what + " "; }
};

// Handles presses without listening to them.
struct Wall : Component, PressHandler {};

class PointerDispatcherTest : public UiTest {
 protected:
  void SetUp() override {
    UiTest::SetUp();
    heard.clear();
    list = Button("List", screen, {400, 400});
    button = Button("Button", list, {100, 100});
  }
  // The Blocker makes the element something that can be hit, the Ear makes it answer.
  static Ref<Object> Button(const char* name, Ref<Object> parent, Vector2 size, Vector2 position = {0, 0}) {
    const Ref<Object> made = Element(name, parent, size, position);
    made->Add<Blocker>();
    made->Add<Ear>();
    return made;
  }
  static std::string Heard() { return std::exchange(heard, {}); }
  // Names run from front to back, as HitAll returns them.
  static std::string HitNames(Vector2 pixel) {
    std::string names;
    for (const Ref<Object>& hit : PointerDispatcher::HitAll(pixel)) names += hit->Name() + " ";
    return names;
  }

  const Vector2 middle{360, 640};
  Ref<Object> list, button;
};

TEST_F(PointerDispatcherTest, TellsThePressedElementUntilTheRelease) {
  // x = 260 is inside the list, which spans 160 to 560, but outside the button, which spans 310 to
  // 410.
  PointerDispatcher::Move(middle - Vector2(100, 0));
  EXPECT_EQ(Heard(), "List:enter ");
  // A press moves the pointer first, so exit and enter come before down.
  PointerDispatcher::Press(middle);
  EXPECT_EQ(Heard(), "List:exit Button:enter Button:down Button:potential ");
  // Exactly 10 units are not yet a drag; the next move, to 11, begins it.
  PointerDispatcher::Move(middle + Vector2(10, 0));
  EXPECT_EQ(Heard(), "");
  PointerDispatcher::Move(middle + Vector2(11, 0));
  EXPECT_EQ(Heard(), "Button:begin Button:drag ");
  // Far outside both elements the button stops being hovered, yet the drag and the release remain
  // its own.
  PointerDispatcher::Move({5, 5});
  EXPECT_EQ(Heard(), "Button:exit Button:drag ");
  PointerDispatcher::Release({5, 5});
  EXPECT_EQ(Heard(), "Button:up Button:end ");
  PointerDispatcher::Scroll(middle, 1);
  EXPECT_EQ(Heard(), "Button:scroll ");
}

TEST_F(PointerDispatcherTest, ThresholdIsInLogicalUnits) {
  // Two pixels make one logical unit, so 20 pixels are the 10 units still allowed and 21 are 10.5.
  Canvas::SetScreen({1440, 2560}, {});
  PointerDispatcher::Press({720, 1280});
  Heard();
  PointerDispatcher::Move({740, 1280});
  EXPECT_EQ(Heard(), "");
  PointerDispatcher::Move({741, 1280});
  EXPECT_EQ(Heard(), "Button:begin Button:drag ");
}

TEST_F(PointerDispatcherTest, PassesOverDisabledHandlersButNotOverSilentOnes) {
  // A disabled handler is passed over, and the press goes up to the parent.
  button->Get<Ear>()->SetEnabled(false);
  PointerDispatcher::Press(middle);
  PointerDispatcher::Move(middle + Vector2(20, 0));
  EXPECT_EQ(Heard(), "List:enter List:down List:potential List:begin List:drag ");
  PointerDispatcher::Release(middle);
  Frame(1);
  Heard();
  // Handlers are looked for by kind: the Wall takes the press in silence, but it handles no drags,
  // so the potential drag still goes to the list.
  button->Add<Wall>();
  PointerDispatcher::Press(middle);
  EXPECT_EQ(Heard(), "List:potential ");
}

TEST_F(PointerDispatcherTest, NobodyGetsTheReleaseOfWhatIsGone) {
  // Deactivating has to come first, as the loop switches the list on again and can't do so once it
  // is destroyed.
  const struct {
    const char* what;
    void (*end)(Object& list);
  } cases[] = {{"deactivated", [](Object& object) { object.SetActive(false); }},
               {"destroyed", [](Object& object) { object.Destroy(); }}};
  for (const auto& [what, end] : cases) {
    SCOPED_TRACE(what);
    list->SetActive(true);
    PointerDispatcher::Press(middle);
    PointerDispatcher::Move(middle + Vector2(20, 0));
    Heard();
    // The button is pressed and dragged, and goes along with the list above it.
    end(*list);
    PointerDispatcher::Release(middle);
    EXPECT_EQ(Heard(), "");
  }
  // Releases once more after a frame, with the pressed object long destroyed.
  Frame();
  PointerDispatcher::Release(middle);
}

// The first tap on the button changes what is there: see `change`.
TEST_F(PointerDispatcherTest, SecondHalfOfADoubleTapIsOnlyForWhatGotTheFirst) {
  const Ref<Object> popUp = Button("PopUp", screen, {400, 400});
  // A second press is swallowed when it comes soon after a tap, close to it, and no longer meets
  // what got the first. Being 50 away, 0.6 seconds late or after a press released 60 away makes it
  // count again. In the last row nothing is left under the pointer, and the press is still kept
  // from the world.
  const struct {
    const char* what;
    bool opens, closes;  // the pop-up over everything, the list with the button
    Vector2 moved;       // where the first press is released
    Vector2 second;
    double gap;
    const char* heard;
    bool counts;
  } cases[] = {
      {"stays", false, false, {0, 0}, {5, 5}, 0.2, "Button:down Button:potential Button:up ", true},
      {"came up", true, false, {0, 0}, {5, 5}, 0.2, "", false},
      {"came up elsewhere", true, false, {0, 0}, {50, 0}, 0.2, "PopUp:down PopUp:potential PopUp:up ", true},
      {"came up a while ago", true, false, {0, 0}, {5, 5}, 0.6, "PopUp:down PopUp:potential PopUp:up ", true},
      {"came up after a swipe",
       true,
       false,
       {0, 60},
       {5, 5},
       0.2,
       "PopUp:down PopUp:potential PopUp:up ",
       true},
      {"is gone, the world shows", false, true, {0, 0}, {5, 5}, 0.2, "", false}};
  for (const auto& test : cases) {
    SCOPED_TRACE(test.what);
    popUp->SetActive(false);
    list->SetActive(true);
    // A second of rest keeps the taps of one row apart from those of the row before.
    Frame(1);
    PointerDispatcher::Press(middle);
    PointerDispatcher::Release(middle + test.moved);
    popUp->SetActive(test.opens);
    list->SetActive(!test.closes);
    Frame(test.gap);
    // Moves there first and throws away the enter and exit this causes, so that only the press and
    // release are compared.
    PointerDispatcher::Move(middle + test.second);
    Heard();
    EXPECT_EQ(PointerDispatcher::Press(middle + test.second), test.counts);
    EXPECT_EQ(PointerDispatcher::IsSecondTap(), !test.opens && !test.closes);
    PointerDispatcher::Release(middle + test.second);
    EXPECT_EQ(Heard(), test.heard);
  }
}

TEST_F(PointerDispatcherTest, HammeringIsOneTapForAWhile) {
  const Ref<Object> popUp = Button("PopUp", screen, {400, 400});
  popUp->SetActive(false);
  // The gap comes before each tap, so it also separates the first one from whatever was tapped
  // before the call.
  const auto countedAfter = [this](double gap, int taps) {
    int counted = 0;
    for (int i = 0; i < taps; ++i) {
      Frame(gap);
      counted += PointerDispatcher::Press(middle);
      PointerDispatcher::Release(middle);
    }
    return counted;
  };
  EXPECT_EQ(countedAfter(1, 1), 1);
  popUp->SetActive(true);
  // The tenth tap comes 1.5 seconds after the first one and is still swallowed, since each tap
  // follows the one before too closely.
  EXPECT_EQ(countedAfter(0.15, 10), 0);
  EXPECT_EQ(countedAfter(0.4, 1), 1);  // the finger has rested

  popUp->SetActive(false);
  EXPECT_EQ(countedAfter(1, 1), 1);
  popUp->SetActive(true);
  // Twenty taps take 3 seconds, and by then at least one has to get through, even without a rest.
  EXPECT_GT(countedAfter(0.15, 20), 0);  // it must mean it after all
}

TEST_F(PointerDispatcherTest, HitsWhatIsInFront) {
  // A child lies in front of its parent, and a later sibling in front of an earlier one with all
  // below it.
  EXPECT_EQ(HitNames(middle), "Button List ");
  const Ref<Object> popUp = Button("PopUp", screen, {200, 200});
  EXPECT_EQ(HitNames(middle), "PopUp Button List ");
  // The order of its own canvas lifts the list, together with the button, over the pop-up.
  list->Add<Canvas>()->order = 5;
  EXPECT_EQ(HitNames(middle), "Button List PopUp ");
  // Invisible is no reason to be missed; where a group takes no hits is.
  const Ref<Group> group = list->Add<Group>();
  group->alpha = 0;
  button->Get<Blocker>()->color.a = 0;
  EXPECT_EQ(HitNames(middle), "Button List PopUp ");
  group->takesHits = false;
  EXPECT_EQ(HitNames(middle), "PopUp ");
  group->takesHits = true;
  popUp->Get<Blocker>()->hit = false;
  // A viewport cuts what hangs out of it.
  list->Add<Viewport>();
  button->GetBox()->SetPosition({200, 0});
  // The list ends at 360 + 200 = 560. The button reaches from 510 to 610, but is cut there.
  EXPECT_EQ(HitNames({559, 640}), "Button List ");
  EXPECT_EQ(HitNames({561, 640}), "");
  screen->SetScale(0);
  PointerDispatcher::Move(middle);
  EXPECT_FALSE(PointerDispatcher::PointerOverUi());
}

TEST_F(PointerDispatcherTest, RecordsCanBeBuiltByHand) {
  // Run tells whether a handler was found: the screen has none, and no object at all is allowed
  // too.
  EXPECT_TRUE(PointerDispatcher::Run(PointerEvent::Down, button, {.position = middle}));
  EXPECT_FALSE(PointerDispatcher::Run(PointerEvent::Down, screen, {}));
  EXPECT_FALSE(PointerDispatcher::Run(PointerEvent::Down, nullptr, {}));
  EXPECT_EQ(Heard(), "Button:down ");
}

TEST_F(PointerDispatcherTest, ToggleGroupKeepsOneOn) {
  const Ref<Object> tabs = Element("Tabs", screen, {400, 100}, {0, 400});
  tabs->Add<ToggleGroup>();
  std::string reports;
  Ref<Toggle> toggles[2];
  for (int i = 0; i < 2; ++i) {
    // The tabs lie around the pixel 360, 1040, so the two toggles are at x = 260 and 460.
    const Ref<Object> tab = Element(i ? "Right" : "Left", tabs, {100, 100}, {i ? 100 : -100, 0});
    tab->Add<Blocker>();
    toggles[i] = tab->Add<Toggle>();
    toggles[i]->onChanged.Add(
        [&reports, i](bool on) { reports += (i ? "right " : "left ") + std::to_string(on) + " "; });
  }
  const auto tap = [](Vector2 pixel) {
    PointerDispatcher::Press(pixel);
    PointerDispatcher::Release(pixel);
  };
  tap({260, 1040});
  EXPECT_EQ(std::exchange(reports, {}), "left 1 ");
  tap({460, 1040});
  // The old toggle reports that it is off before the new one reports that it is on.
  EXPECT_EQ(std::exchange(reports, {}), "left 0 right 1 ");
  // Neither a tap on the toggle that is on nor setting it again changes anything, so nothing is
  // reported.
  tap({460, 1040});
  toggles[1]->SetOn(true);
  EXPECT_EQ(reports, "");
  EXPECT_TRUE(toggles[1]->IsOn());
}

}  // namespace
}  // namespace Engine
