/*
 * Checks where rows, columns and grids put their children and how boxes grow with their content.
 * Make builds a group with equal children, and PlaceOf turns their positions into distances from
 * the parent's upper left corner. Reading a place or size settles the layout that earlier writes
 * have left pending, so most tests write and then read at once.
 */
#include "engine/base/Log.h"
#include "engine/ui/Exempt.h"
#include "engine/ui/FitContent.h"
#include "engine/ui/Grid.h"
#include "engine/ui/Line.h"
#include "engine/ui/UiTest.h"

namespace Engine {
namespace {

class LayoutTest : public UiTest {
 protected:
  // Left, top, width and height within the parent, y down.
  static Vector4 PlaceOf(const Object& element) {
    // Both boxes are measured from their own origins. A child of 40 x 20 centred in 300 x 100 gets
    // 0 - 20 + 150 = 130 and 50 - 0 - 10 = 40.
    const Rectangle parent = element.RawParent()->GetBox()->Local(), own = element.GetBox()->Local();
    const Vector2 place = element.Position();
    return {place.x + own.low.x - parent.low.x, parent.high.y - place.y - own.high.y, own.Size()};
  }
  template <class Group>
  Ref<Group> Make(Vector2 size, int children, Vector2 childSize) {
    const Ref<Object> object = Element("Group", nullptr, size);
    for (int i = 0; i < children; ++i) Element("Child", object, childSize);
    return object->Add<Group>();
  }
};

TEST_F(LayoutTest, RowPlacesItsChildrenByAlignment) {
  const Ref<Row> row = Make<Row>({300, 100}, 3, {40, 20});
  row->spacing = 10;
  row->padding = {20, 5, 0, 0};
  // The row needs 3 * 40 + 2 * 10 = 140 by 20. Centred in what the padding of 20 on the left and 5
  // on top leaves, it starts at 20 + (280 - 140) / 2 = 90 and 5 + (95 - 20) / 2 = 42.5.
  const struct {
    Alignment align;
    Vector2 first;
  } cases[] = {
      {Alignment::TopLeft, {20, 5}}, {Alignment::Center, {90, 42.5f}}, {Alignment::BottomRight, {160, 80}}};
  for (const auto& [align, first] : cases) {
    row->align = align;
    row->Refresh();
    EXPECT_EQ(PlaceOf(*row->Owner().Child(0)), Vector4(first, 40, 20));
    // Two steps of 40 + 10 lie between the first child and the third.
    EXPECT_EQ(PlaceOf(*row->Owner().Child(2)), Vector4(first.x + 100, first.y, 40, 20));
  }
}

TEST_F(LayoutTest, GridFillsRowsFromItsCorner) {
  const Ref<Grid> grid = Make<Grid>({230, 300}, 5, {1, 1});
  grid->cell = {50, 40};
  grid->spacing = {10, 5};
  // 4 * 50 + 3 * 10 = 230 fills the width, so the fifth child starts a second row at 40 + 5 = 45.
  // With 2 rows, 5 children need 3 columns, which puts the fifth in the second column of the
  // second row, here the upper one.
  const struct {
    GridConstraint constraint;
    int32_t count;
    GridCorner corner;
    Vector2 first, last;
  } cases[] = {
      {GridConstraint::None, 1, GridCorner::TopLeft, {0, 0}, {0, 45}},  // 4 columns just fit
      {GridConstraint::Columns, 2, GridCorner::TopRight, {60, 0}, {60, 90}},
      {GridConstraint::Rows, 2, GridCorner::BottomLeft, {0, 45}, {60, 0}},
  };
  for (const auto& [constraint, count, corner, first, last] : cases) {
    grid->constraint = constraint;
    grid->constraintCount = count;
    grid->corner = corner;
    grid->Refresh();
    EXPECT_EQ(PlaceOf(*grid->Owner().Child(0)), Vector4(first, 50, 40));
    EXPECT_EQ(PlaceOf(*grid->Owner().Child(4)), Vector4(last, 50, 40));
  }
}

// A list of texts in a box that grows with them, as in every pop-up. Hidden, it measures as if shown.
TEST_F(LayoutTest, SizesFollowTheContentAlsoWhileHidden) {
  const Ref<Object> screen = Element("Screen", nullptr, {400, 800});
  screen->SetActive(false);
  const Ref<Object> panel = Element("Panel", screen, {0, 0});
  // Stretched over the screen's width, so only the height is left to the content.
  panel->GetBox()->SetAnchors({0, 0.5f}, {1, 0.5f});
  const Ref<Column> column = panel->Add<Column>();
  column->padding = {10, 10, 10, 10};
  panel->Add<FitContent>();
  const Ref<Object> inner = Element("Inner", panel, {0, 0});
  inner->GetBox()->SetAnchors({0, 1}, {1, 1});
  inner->Add<FitContent>();
  inner->Add<Row>();
  const Ref<Object> tall = Element("Tall", inner, {30, 50}), wide = Element("Wide", inner, {90, 20});
  // The width is 400 less 10 on either side, the height that of the tallest child. The panel adds
  // its padding: 50 + 20 = 70.
  EXPECT_EQ(PlaceOf(*inner), Vector4(10, 10, 380, 50));
  EXPECT_EQ(panel->GetBox()->Size(), Vector2(400, 70));
  // A hidden child no longer counts: 20 of the wide one and 20 of padding make 40.
  tall->SetActive(false);
  EXPECT_EQ(panel->GetBox()->Size(), Vector2(400, 40));
  tall->SetActive(true);
  screen->GetBox()->SetWidth(500);
  EXPECT_EQ(PlaceOf(*inner), Vector4(10, 10, 480, 50));
  wide->GetBox()->SetHeight(60);
  EXPECT_EQ(panel->GetBox()->Size(), Vector2(500, 80));
}

TEST_F(LayoutTest, LeavesAloneWhatIsExemptOrSwitchedOff) {
  const Ref<Row> row = Make<Row>({300, 100}, 3, {40, 20});
  const Ref<Object> badge = row->Owner().Child(0), last = row->Owner().Child(2);
  badge->Add<Exempt>();
  // Still in the middle, where Element put it; the other two close up, so the last one starts at
  // 40.
  EXPECT_EQ(PlaceOf(*badge), Vector4(130, 40, 40, 20));
  EXPECT_EQ(PlaceOf(*last).x, 40);
  row->SetEnabled(false);
  badge->Destroy();
  last->GetBox()->SetHeight(60);
  // With the row off nothing moves up. The box grows around its middle, which is 10 below the top:
  // 10 - 30 = -20.
  EXPECT_EQ(PlaceOf(*last), Vector4(40, -20, 40, 60));
}

struct Counting : Row {
  static inline int runs = 0;
  void Arrange() override {
    ++runs;
    Row::Arrange();
  }
};

TEST_F(LayoutTest, EqualWritesCauseNoLayout) {
  const Ref<Counting> row = Make<Counting>({300, 100}, 2, {40, 20});
  const Ref<Object> child = row->Owner().Child(0);
  LayoutHooks::Settle();
  // Building the row has already run the layout, so counting starts after that has settled.
  Counting::runs = 0;
  child->GetBox()->SetSize({40, 20});
  child->SetActive(true);
  child->SetPosition(child->Position());
  EXPECT_FALSE(LayoutHooks::pending);
  child->GetBox()->SetSize({50, 20});
  PlaceOf(*child);
  EXPECT_EQ(Counting::runs, 1);
  // Arranges even though nothing is pending, which makes the second run.
  LayoutNow(*row->Owner().RawParent());
  EXPECT_EQ(Counting::runs, 2);
}

struct Greedy : Grid {
  // Asks for 1 more than the box has, while FitContent gives the box what the cell asks for, so
  // the two never come to rest.
  Vector2 CellSize() const override { return Owner().GetBox()->Size() + Vector2(1); }
};

TEST_F(LayoutTest, GivesUpOnSizesThatDependOnThemselves) {
  const Ref<Greedy> grid = Make<Greedy>({10, 10}, 1, {1, 1});
  grid->constraint = GridConstraint::Columns;
  grid->Owner().Add<FitContent>();
  int errors = 0;
  Log::SetListener([&](LogLevel level, std::string_view) { errors += level == LogLevel::Error; });
  EXPECT_GT(grid->Owner().GetBox()->Size().x, 10);
  // The listener refers to a local variable and must be gone before the test returns.
  Log::SetListener(nullptr);
  EXPECT_EQ(errors, 1);
}

}  // namespace
}  // namespace Engine
