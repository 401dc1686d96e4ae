/*
 * Checks small helpers for the interface: a grid that works out its cell size, panels that avoid a
 * notch or stay in a strip in the middle of a wide window, and buttons that grow under a finger or
 * show an explanation. Each test hangs elements under the shared screen, changes the canvas or
 * presses a button, and reads boxes, scales or activity. Tweens and delays need frames to pass,
 * which is what Pass() is for, at 60 to the second.
 */
#include <gmock/gmock.h>

#include "engine/motion/Tween.h"
#include "engine/text/Label.h"
#include "engine/ui/UiTest.h"
#include "presentation/ui/GridLayoutGroupEx.h"
#include "presentation/ui/KeepsWidth.h"
#include "presentation/ui/SimpleDisplayAdapter.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Framework {
namespace {

using namespace Engine;

class WidgetsTest : public UiTest {
 protected:
  static void Pass(int frames) {
    for (int i = 0; i < frames; ++i) Frame();
  }
};

TEST_F(WidgetsTest, GridCellsFillTheWidthAndKeepTheirShape) {
  const Ref<GridLayoutGroupEx> grid = Element("Grid", screen, {640, 400})->Add<GridLayoutGroupEx>();
  grid->subCell = {3, 2};
  grid->spacing = {10, 20};
  grid->padding = {20, 5, 20, 5};
  // Without a constraint subCell is the size itself; with one, just its proportion of 3 to 2
  // counts.
  EXPECT_EQ(grid->CellSize(), Vector2(3, 2));
  grid->constraint = GridConstraint::Columns;
  grid->constraintCount = 4;
  // The padding takes 40 and each of the four columns a gap of 10, the last one included: (640 -
  // 40 - 40) / 4 = 140. The height follows as 140 * 2 / 3.
  EXPECT_EQ(grid->CellSize(), Vector2(140, 280 / 3.0f));
  EXPECT_EQ(grid->GetSize(0, 0), Vector2(30, -10));
  // The first column begins at 20 + 10 = 30, and each further one 140 + 10 later: 30 + 4 * 150.
  EXPECT_EQ(grid->GetSize(1, 4).x, 630);
  grid->constraint = GridConstraint::Rows;
  grid->constraintCount = 0;
  // A count of 0 is taken as one row: 400 - 10 - 20 = 370 high, and 370 * 3 / 2 = 555 wide.
  EXPECT_EQ(grid->CellSize(), Vector2(555, 370));
}

TEST_F(WidgetsTest, PanelsStayClearOfANotch) {
  const struct {
    Vector2 screen;
    // The top strip that is kept free, and by how much the panel becomes lower, which need not be
    // the same number.
    float top, moved;
  } cases[] = {{{1080, 2400}, 100, 100},
               {{1440, 2560}, 100, 100},
               {{1440, 1280}, 60, 30},
               {{540, 960}, 40, 40},
               {{1080, 2400}, 0.5f, 0}};
  for (const auto& each : cases) {
    Canvas::SetScreen(each.screen, {{0, 0}, each.screen - Vector2(0, each.top)});
    const Ref<Object> panel = Element("Panel", screen, {0, 0});
    panel->GetBox()->SetAnchors({0, 0}, {1, 1});
    panel->GetBox()->SetOffsets({0, 0}, {0, 0});
    panel->Add<SimpleDisplayAdapter>();
    EXPECT_FLOAT_EQ(screen->GetBox()->Size().y - panel->GetBox()->Size().y, each.moved);
    // The free area begins at the bottom of the screen, so the panel's lower edge must stay where
    // it is.
    EXPECT_FLOAT_EQ(panel->GetBox()->Corners()[0].y, screen->GetBox()->Corners()[0].y);
  }
}

TEST_F(WidgetsTest, WideWindowsHoldAPhoneInTheirMiddle) {
  const auto left = [&](Vector2 low, Vector2 high) {
    const Ref<Object> element = Element("Panel", screen, {100, 50});
    element->GetBox()->SetAnchors(low, high);
    // With both anchors equal the offsets 10 and 110 make a width of 100. Otherwise the element
    // stretches and keeps 10 from either side, which is 700 of 720.
    element->GetBox()->SetOffsets({10, 0}, {low == high ? 110.0f : -10.0f, 50});
    element->Add<KeepsWidth>();
    return element;
  };
  Canvas::SetScreen({720, 1280}, {{0, 0}, {720, 1280}});
  const Ref<Object> sheet = left({0, 0}, {1, 0}), onTheLeft = left({0, 0}, {0, 0}),
                    onTheRight = left({1, 0}, {1, 0});
  // Going back to the narrow width in between shows that the shifts don't add up.
  for (const float width : {1600.0f, 720.0f, 2000.0f}) {
    Canvas::SetScreen({width, 1280}, {{0, 0}, {width, 1280}});
    Pass(1);
    // The left edge of a strip of 720 in the middle: at 1600 it lies (1600 - 720) / 2 = 440
    // further in.
    const float edge = screen->GetBox()->Corners()[0].x + (width - 720) / 2;
    EXPECT_FLOAT_EQ(sheet->GetBox()->Size().x, 700);
    EXPECT_FLOAT_EQ(sheet->GetBox()->Corners()[0].x, edge + 10);
    EXPECT_FLOAT_EQ(onTheLeft->GetBox()->Corners()[0].x, edge + 10);
    EXPECT_FLOAT_EQ(onTheRight->GetBox()->Corners()[0].x, edge + 730);
    EXPECT_FLOAT_EQ(onTheRight->GetBox()->Size().x, 100);
  }
}

// Screens prepare their buttons again and again, also from within a click.
TEST_F(WidgetsTest, ButtonsReturnToTheirSizeAndActOnce) {
  const Ref<Object> element = Element("Button", screen, {100, 50});
  // A size other than 1 shows that the press multiplies the button's own scale: 2 * 1.2 = 2.4.
  element->SetScale(2);
  const auto button = element->Add<FirmWare::EventAdaptor>();
  int clicks = 0;
  const auto prepare = [&] { UIHelper::OnClick(button, [&] { ++clicks; }); };
  prepare();
  button->OnPointerDown({});
  Pass(10);
  EXPECT_FLOAT_EQ(element->Scale().x, 2.4f);
  // Preparing a button that is held must neither take 2.4 for its resting size nor add a second
  // handler.
  prepare();
  button->OnPointerUp({});
  Pass(3);
  // Three frames after the release the button is still shrinking, so its scale is in between at
  // this moment.
  prepare();
  Pass(10);
  EXPECT_FLOAT_EQ(element->Scale().x, 2);
  EXPECT_EQ(clicks, 1);
  // The plus signs turn both lambdas into the same type of function pointer, which the braced list
  // needs.
  for (const auto takeAway :
       {+[](const Ref<Object>& held) { held->SetActive(false); },
        +[](const Ref<Object>& held) { UIHelper::SetUsable(held->Get<FirmWare::EventAdaptor>(), false); }}) {
    element->SetActive(true);
    button->OnPointerDown({});
    Pass(10);
    takeAway(element);
    // A hidden button has to be back at its size at once, while one that is still seen may take
    // some frames.
    if (element->IsActive()) Pass(10);
    EXPECT_FLOAT_EQ(element->Scale().x, 2);
  }
}

TEST_F(WidgetsTest, ExplanationsCanBeReadAfterAClick) {
  const auto button = Element("Button", screen, {100, 50})->Add<FirmWare::EventAdaptor>();
  const Ref<Object> explanation = Element("Explanation", screen, {100, 50});
  UIHelper::ShowWhilePressed(button, explanation);
  EXPECT_FALSE(explanation->IsActive());
  for (const double pressed : {0.0, 1.0}) {
    button->OnPointerDown({});
    Pass(static_cast<int>(pressed * 60));
    button->OnPointerUp({});
    // Both rounds look about 1.9 seconds after the press, however long the finger stayed, and ten
    // frames later the two seconds are over.
    Pass(static_cast<int>((1.9 - pressed) * 60));
    EXPECT_TRUE(explanation->IsActive());
    Pass(10);
    EXPECT_FALSE(explanation->IsActive());
  }
  explanation->Add<Engine::Label>()->SetText("Four seconds are enough to read sixty letters of help text.");
  button->OnPointerDown({});
  button->OnPointerUp({});
  // Sixty letters get four seconds, so the text is still there after 220 frames and gone after
  // 260.
  Pass(220);
  EXPECT_TRUE(explanation->IsActive());
  Pass(40);
  EXPECT_FALSE(explanation->IsActive());
  button->OnPointerDown({});
  Pass(180);
  EXPECT_TRUE(explanation->IsActive());
  // No release comes here; closing the screen has to end the explanation instead.
  for (const bool isOpen : {false, true}) screen->SetActive(isOpen);
  Pass(1);
  EXPECT_FALSE(explanation->IsActive()) << "the screen was closed under the finger";
}

}  // namespace
}  // namespace Nuvor::Framework
