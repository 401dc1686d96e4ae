/*
 * Checks a scrolling list that keeps objects just for the rows in view and reuses them as it
 * moves. The fixture runs the engine without a window, builds the list from a template and gives
 * it functions for the count and for filling rows. A test sets options, calls UpdateData() to lay
 * the rows out, moves the list by position, by row or by finger, and then reads which rows exist,
 * where they stand and which were filled. A changed count or template choice has to be followed by
 * UpdateData().
 */
#include <gmock/gmock.h>

#include "AllocationCount.h"
#include "engine/app/Application.h"
#include "engine/app/RegisterEngine.h"
#include "engine/render/TownPackage.h"
#include "engine/scene/Template.h"
#include "engine/text/Label.h"
#include "engine/ui/Blocker.h"
#include "engine/ui/PointerDispatcher.h"
#include "foundation/input/EventAdaptor.h"
#include "presentation/ui/ScrollRectEx.h"

namespace Nuvor::Framework {
namespace {

using namespace Engine;
using testing::ElementsAre;

// A list of 300 x 300 in the middle of the screen, with rows of 100 x 100.
class ScrollRectExTest : public testing::Test {
 protected:
  void SetUp() override {
    RegisterEngineClasses();
    ASSERT_TRUE(Application::Open({.window = false,
                                   .draws = false,
                                   .packageFolder = package.Folder().string(),
                                   .dataFolder = (package.Folder() / "data").string()}));
    Make();
  }
  void TearDown() override { Application::Close(); }

  // Starts over with a new list whose options are untouched, which the test of the directions
  // needs for each case. The count and the record of filled rows are kept.
  void Make() {
    if (canvas) canvas->Destroy();
    const auto file = Template::Parse(R"(
      <Template><Canvas name="Screen"><Blocker name="List" box="c 0 0 300 300" with="Viewport">
        <Node name="Content" box="tl 0 0 300 300">
          <Node name="Card" box="tl 0 0 100 100"><Label name="Text"/></Node>
          <Node name="Wide" box="tl 0 0 300 50"/>
        </Node></Blocker></Canvas></Template>)",
                                      "list");
    canvas = file->Make();
    list = canvas->Find("List")->Add<ScrollRectEx>();
    list->content = list->Owner().Find("Content");
    list->itemCountFunc = [this] { return count; };
    list->updateFunc = [this](int index, Object&) { filled.push_back(index); };
  }

  // Rows carry the name of their template and their number from 1, so index 0 is "Card#1". Rows
  // made from the Wide template don't appear here.
  std::vector<int> Shown() {
    std::vector<int> shown;
    for (int i = 0; i < count; ++i) {
      if (list->content->Find("Card#" + std::to_string(i + 1))) shown.push_back(i);
    }
    return shown;
  }
  // Measures from the list's top left corner to the row's and turns y around, so that further down
  // is positive. The row must be in view, as there is no object to ask otherwise.
  Vector2 PlaceOf(int index) {
    const Ref<Object> row = list->content->Find("Card#" + std::to_string(index + 1));
    const Vector3 corner = row->GetBox()->Corners()[1], origin = list->Owner().GetBox()->Corners()[1];
    return Vector2(corner - origin) * Vector2(1, -1);
  }
  static void Frames(int frames) {
    for (int i = 0; i < frames; ++i) Application::Frame();
  }

  // Calls the list's own handlers and leaves the finger down, so that a test can let frames pass
  // before LetGo(). A positive y moves on to later rows.
  void Drag(Vector2 way) {
    const PointerRecord start{.position = {360, 640}, .pressPosition = {360, 640}};
    PointerRecord end = start;
    end.position += way;
    list->OnBeginDrag(start);
    list->OnDrag(end);
  }
  void LetGo() { list->OnEndDrag({}); }

  TownPackage package;
  Ref<Object> canvas;
  Ref<ScrollRectEx> list;
  int count = 10;
  // Indexes in the order in which the list asked for them to be filled, repeats included.
  std::vector<int> filled;
};

TEST_F(ScrollRectExTest, LaysRowsOutInEveryDirection) {
  const struct {
    ItemLayoutType layout;
    bool reverse;
    Vector2 spacing;
    std::vector<int> shown;
    // The row whose place is compared; it has to be among those shown.
    int row;
    Vector2 place;
    Vector2 size;
  } cases[] = {
      {ItemLayoutType::Vertical, false, {0, 10}, {0, 1, 2}, 2, {0, 220}, {300, 1100}},
      {ItemLayoutType::Horizontal, false, {50, 0}, {0, 1}, 1, {150, 0}, {1500, 300}},
      {ItemLayoutType::VerticalThenHorizontal,
       false,
       {0, 0},
       {0, 1, 2, 3, 4, 5, 6, 7, 8},
       3,
       {100, 0},
       {400, 300}},
      {ItemLayoutType::HorizontalThenVertical,
       false,
       {0, 20},
       {0, 1, 2, 3, 4, 5, 6, 7, 8},
       8,
       {200, 240},
       {300, 460}},
      {ItemLayoutType::Vertical, true, {0, 0}, {7, 8, 9}, 9, {0, 200}, {300, 1000}},
      {ItemLayoutType::Horizontal, true, {0, 0}, {7, 8, 9}, 7, {0, 0}, {1000, 300}},
  };
  for (const auto& each : cases) {
    Make();
    list->layoutType = each.layout;
    list->reverse = each.reverse;
    list->padding = each.spacing;
    list->UpdateData();
    // Without scrolling first, a reversed list stands at its end: of ten rows it shows 7, 8 and 9,
    // still in rising order.
    EXPECT_EQ(Shown(), each.shown);
    // With a gap of 10, row 2 stands at 2 * (100 + 10) = 220. Where columns are filled first,
    // three rows fit into 300, so row 3 begins the second column at {100, 0}. Where lines are
    // filled first, row 8 is third in the third line: {200, 2 * 120}.
    EXPECT_EQ(PlaceOf(each.row), each.place) << PlaceOf(each.row).x << " " << PlaceOf(each.row).y;
    list->ScrollTo(9);
    const Vector2 size = list->content->GetBox()->Size();
    // A single line of rows counts a gap after the last one too: 10 * 110 = 1100. The grid
    // doesn't: ten cells in lines of three need four lines, which makes 4 * 100 + 3 * 20 = 460.
    EXPECT_EQ(size, each.size) << size.x << " " << size.y;
    EXPECT_THAT(Shown(), testing::Contains(9));
  }
}

TEST_F(ScrollRectExTest, FillsOnlyWhatComesIntoView) {
  count = 10000;
  list->UpdateData();
  EXPECT_THAT(filled, ElementsAre(0, 1, 2));
  // Ten steps of 25 end at 250, where the view reaches from 250 to 550 and touches rows 2 to 5.
  // Each new row is filled once, as it comes in.
  for (int i = 1; i <= 10; ++i) list->SetContentPosition({0, i * 25});
  EXPECT_THAT(filled, ElementsAre(0, 1, 2, 3, 4, 5));
  EXPECT_THAT(Shown(), ElementsAre(2, 3, 4, 5));
  filled.clear();
  list->ScrollTo(9999);
  // The jump fills the three rows at its end and none of the thousands that it passes.
  EXPECT_THAT(filled, ElementsAre(9997, 9998, 9999));
  // Two templates and four rows, the most that were in view at one time; whatever isn't shown
  // waits in the pool.
  EXPECT_EQ(list->content->ChildCount() + list->Owner().Find("POOL")->ChildCount(), 2 + 4);

  count = 0;
  list->UpdateData();
  EXPECT_THAT(Shown(), ElementsAre());
  // Scrolling to a row that an empty list doesn't have must do no harm to the next update.
  list->ScrollTo(3);
  count = 2;
  list->UpdateData();
  EXPECT_THAT(Shown(), ElementsAre(0, 1));
}

// Rows of their own kind and height, which turn around while the list stands at its end.
TEST_F(ScrollRectExTest, MixesTemplatesAndKeepsWhatStays) {
  bool isWide = true;
  list->itemNameFunc = [&](int index) { return index % 2 && isWide ? "Wide" : "Card"; };
  list->UpdateData();
  EXPECT_TRUE(list->content->Find("Wide#4"));
  // Row 0 is 100 high and row 1, a wide one, 50.
  EXPECT_EQ(PlaceOf(2), Vector2(0, 150));
  const Ref<Object> first = list->content->Find("Card#1");
  isWide = false;
  list->UpdateData();
  // Row 0 has the same template as before, so it keeps its object, although others around it
  // change theirs.
  EXPECT_EQ(first, list->content->Find("Card#1"));
  EXPECT_THAT(Shown(), ElementsAre(0, 1, 2));
  list->ScrollTo(9);
  count = 5;
  list->UpdateData();
  // Five rows are 500 high, so the end of the list moves up to 200, and rows 2 to 4 fill the view
  // from there.
  EXPECT_THAT(Shown(), ElementsAre(2, 3, 4));
}

// Those of somebody else, who fails whenever he gets one back.
TEST_F(ScrollRectExTest, ShowsElementsThatOthersMake) {
  std::string heard;
  // The object comes with a name of its own, but the list gives it that of a row, by which
  // PlaceOf() finds it.
  list->itemGetFunc = [&](int index) {
    heard += "get" + std::to_string(index) + " ";
    return Object::Create("Own");
  };
  list->itemLayoutFunc = [&](int index, Object& row) {
    // The row must already have its size when this is called, or nothing is noted.
    if (row.GetBox()->Size().x == 100) heard += "at" + std::to_string(index) + " ";
  };
  list->itemRecycleFunc = [&](Object& row) {
    heard += "back ";
    row.Destroy();
    throw std::runtime_error("no room");
  };
  count = 4;
  list->UpdateData();
  EXPECT_EQ(PlaceOf(1), Vector2(0, 100));
  list->SetContentPosition({0, 100});
  // Row 0 is given back before row 3 is fetched, and the exception from giving it back must not
  // keep row 3 away.
  EXPECT_EQ(heard, "get0 at0 get1 at1 get2 at2 back get3 at3 ");
  EXPECT_THAT(Shown(), ElementsAre(1, 2, 3));
}

TEST_F(ScrollRectExTest, GlidesToARowUntilAFingerStopsIt) {
  int ended = 0;
  list->autoMoveDone = [&] { ++ended; };
  list->UpdateData();
  list->ScrollTo(4, 2);
  Frames(15);
  // Row 4 begins at 400, so half of the way is done after 15 frames.
  EXPECT_NEAR(list->ContentPosition().y, 200, 1);
  Frames(16);
  EXPECT_EQ(list->ContentPosition().y, 400);
  EXPECT_EQ(ended, 1);
  list->ScrollTo(0, 2);
  Frames(10);
  // A finger that rests without moving is enough to stop the glide.
  Drag({0, 0});
  const float caught = list->ContentPosition().y;
  Frames(10);
  EXPECT_EQ(list->ContentPosition().y, caught);
  // A glide that is cut short reports its end as well.
  EXPECT_EQ(ended, 2);
}

TEST_F(ScrollRectExTest, KnowsWhatIsSeenWhole) {
  list->UpdateData();
  // The view now reaches from 250 to 550. Rows 2 (200 to 300) and 5 (500 to 600) are cut in half,
  // rows 3 and 4 are whole, and row 6 begins at 600, just outside.
  list->ScrollToPos({0, 250});
  const struct {
    int index;
    bool isSeen, isWhole;
  } rows[] = {{1, false, false}, {2, true, false}, {3, true, true},
              {4, true, true},   {5, true, false}, {6, false, false}};
  for (const auto& [index, isSeen, isWhole] : rows) {
    EXPECT_EQ(list->ShouldItemSeenAtIndex(index), isSeen) << index;
    EXPECT_EQ(list->ShouldItemFullySeenAtIndex(index), isWhole) << index;
  }
}

TEST_F(ScrollRectExTest, SnapsToTheNearestRow) {
  std::vector<int> snapped, rested;
  list->layoutType = ItemLayoutType::Horizontal;
  list->itemSizeFunc = [](int) { return Vector2(280, 300); };
  list->snapEnable = true;
  list->snapPivot = {0.5f, 0.5f};
  list->snapIndexUpdate = [&](int index, int) { snapped.push_back(index); };
  list->snapMoveDone = [&](int index) { rested.push_back(index); };
  list->UpdateData();
  // The list first settles on row 0 by itself, which gives the leading 0 in both records.
  Frames(60);
  // Rows are 280 wide, so the border between rows 0 and 1 is at 280. Moving by 160 takes the
  // view's middle, at 150 to begin with, beyond it, and row 1 becomes the nearest.
  Drag({-160, 0});
  Frames(10);
  LetGo();
  Frames(120);
  EXPECT_THAT(snapped, ElementsAre(0, 1));
  EXPECT_THAT(rested, ElementsAre(0, 1));
  // The middle of row 1 is at 280 + 140 = 420 and has to meet the view's at 150, hence 270. For
  // row 2 it is 700 - 150 = 550.
  EXPECT_EQ(list->ContentPosition().x, -270);
  list->SetSnapIndex(2);
  Frames(120);
  EXPECT_EQ(list->ContentPosition().x, -550);
}

TEST_F(ScrollRectExTest, RefreshesWhenItIsPulledBeyondAnEnd) {
  std::vector<int> ends;
  list->refreshFunc = [&](int end) { ends.push_back(end); };
  list->SetShowRefresher(true);
  list->UpdateData();
  for (const float way : {-80, 80, 80}) {
    // Away from its end the list would just scroll under this finger instead of being pulled
    // beyond it.
    if (way > 0) list->ScrollTo(9);
    Drag({0, way});
    Frames(20);
    LetGo();
    Frames(120);
  }
  // Pulling at the beginning gives 1, at the end 0, and the second pull there works like the
  // first.
  EXPECT_THAT(ends, ElementsAre(1, 0, 0));
}

TEST_F(ScrollRectExTest, MovesWithAFingerThatBeganOnAButton) {
  int clicks = 0;
  const Ref<Object> card = list->content->Find("Card");
  // Added to the template before the first update, so that each row made from it is a button.
  card->Add<Blocker>();
  card->Add<FirmWare::EventAdaptor>();
  list->updateFunc = [&](int, Object& row) {
    const auto button = row.Get<FirmWare::EventAdaptor>();
    // A row is filled again when it is reused, and without this its handlers would add up.
    button->ClearEvent();
    button->onPointerClick.Add([&](auto&, auto&) { ++clicks; });
  };
  list->UpdateData();
  const auto swipe = [](Vector2 way) {
    // The list is centred on {360, 640}, so row 0 covers 210 to 310 across and 690 to 790 upwards,
    // and this point lies on it.
    PointerDispatcher::Press({250, 700});
    for (int i = 1; i <= 10; ++i) PointerDispatcher::Move(Vector2(250, 700) + way * (i * 0.1f));
    PointerDispatcher::Release(Vector2(250, 700) + way);
  };
  swipe({0, 0});
  EXPECT_EQ(clicks, 1);
  swipe({0, 120});
  // The swipe begins on the same button, but once it has moved the list it must not count as a
  // click.
  EXPECT_EQ(clicks, 1);
  EXPECT_NEAR(list->ContentPosition().y, 110, 12);
}

TEST_F(ScrollRectExTest, TakesNoMemoryWhileItScrolls) {
  count = 10000;
  list->itemNameFunc = [](int index) { return index % 3 ? "Card" : "Wide"; };
  // The fixture's own function appends to a vector, whose growth would be counted below.
  list->updateFunc = nullptr;
  list->UpdateData();
  float way = 0;
  const auto scroll = [&] {
    for (int i = 0; i < 100; ++i) {
      list->SetContentPosition({0, way += 30});
      Frames(1);
    }
  };
  // The first 3000 units may take memory for rows and pools; the next 3000 have to manage with
  // what is there.
  scroll();
  const size_t before = AllocationCount();
  scroll();
  EXPECT_EQ(AllocationCount() - before, 0);
}

}  // namespace
}  // namespace Nuvor::Framework
