#include <glm/geometric.hpp>

#include "engine/ui/Blocker.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/UiTest.h"

namespace Engine {
namespace {

class ScrollViewTest : public UiTest {
 protected:
  // A window of 400 x 600 onto a content of the size, hung on the upper left corner.
  Ref<ScrollView> MakeList(Ref<Object> parent, Vector2 contentSize) {
    const Ref<Object> list = Element("List", parent, {400, 600});
    list->Add<Blocker>();
    const Ref<Object> content = Element("Content", list, contentSize);
    content->GetBox()->SetAnchors({0, 1}, {0, 1});
    content->GetBox()->SetPivot({0, 1});
    const Ref<ScrollView> view = list->Add<ScrollView>();
    view->content = content;
    view->vertical = contentSize.y > 600;
    view->horizontal = contentSize.x > 400;
    Frame();
    return view;
  }

  // Moves the pointer by the step in each of so many frames, after passing the threshold.
  void Drag(Vector2 step, int frames) {
    PointerDispatcher::Press(pointer);
    pointer += glm::normalize(step) * 10.1f;
    PointerDispatcher::Move(pointer);
    for (int i = 0; i < frames; ++i) {
      Frame();
      pointer += step;
      PointerDispatcher::Move(pointer);
    }
    Frame();
  }
  void Release() {
    PointerDispatcher::Release(pointer);
    pointer = {360, 640};
  }

  Vector2 pointer{360, 640};
};

TEST_F(ScrollViewTest, FollowsTheFingerAndGlidesOn) {
  const Ref<ScrollView> list = MakeList(screen, {400, 5000});
  Drag({0, 20}, 5);
  EXPECT_FLOAT_EQ(list->ContentPosition().y, 100);
  EXPECT_NEAR(list->velocity.y, 1200, 10);
  Release();
  int frames = 0;
  while (list->velocity.y != 0 && ++frames < 1000) Frame();
  EXPECT_NEAR(frames / 60.0f, 2.5f, 0.5f);
  EXPECT_NEAR(list->ContentPosition().y, 700, 50);
  // A finger that rests before it lets go throws nothing, and one that touches stops the content.
  Drag({0, 20}, 5);
  for (int i = 0; i < 20; ++i) Frame();
  EXPECT_LT(list->velocity.y, 5);
  Release();
  list->velocity.y = 1000;
  PointerDispatcher::Press(pointer);
  EXPECT_EQ(list->velocity.y, 0);
}

TEST_F(ScrollViewTest, EdgesGiveWayAndPullBack) {
  const Ref<ScrollView> list = MakeList(screen, {400, 1000});
  Drag({0, -50}, 4);
  const float stretched = list->ContentPosition().y;
  EXPECT_LT(stretched, -60);
  EXPECT_GT(stretched, -120);
  // Caught again while it is stretched, the content does not jump.
  Release();
  Drag({0, -0.001f}, 1);
  EXPECT_NEAR(list->ContentPosition().y, stretched, 1);
  Release();
  for (int i = 0; i < 40; ++i) Frame();
  EXPECT_NEAR(list->ContentPosition().y, 0, 1e-3);
  // The same after a throw beyond the lower end, and in one long frame.
  list->velocity.y = 5000;
  for (int i = 0; i < 10; ++i) Frame();
  EXPECT_GT(list->ContentPosition().y, 400);
  Frame(45);
  Frame(45);
  EXPECT_NEAR(list->ContentPosition().y, 400, 1e-3);
  list->edges = ScrollEdges::Clamped;
  Drag({0, 50}, 4);
  EXPECT_NEAR(list->ContentPosition().y, 400, 1e-3);
}

TEST_F(ScrollViewTest, PositionIsReadAndSetAsAShare) {
  const Ref<ScrollView> list = MakeList(screen, {400, 1000});
  EXPECT_EQ(list->NormalizedPosition().y, 1);
  list->SetNormalizedPosition({0, 0.25f});
  EXPECT_EQ(list->ContentPosition(), Vector2(0, 300));
  list->content->GetBox()->SetHeight(500);  // less than the window: hangs at the top again
  for (int i = 0; i < 40; ++i) Frame();
  EXPECT_NEAR(list->ContentPosition().y, 0, 1e-3);
}

TEST_F(ScrollViewTest, NestedListsPassDragsOn) {
  const Ref<ScrollView> outer = MakeList(screen, {400, 5000});
  const Ref<ScrollView> inner = MakeList(outer->content, {1000, 100});
  inner->Owner().GetBox()->SetSize({400, 100});
  inner->Owner().GetBox()->SetPosition({0, 2200});
  Drag({-20, 5}, 5);
  EXPECT_FLOAT_EQ(inner->ContentPosition().x, -100);
  EXPECT_EQ(outer->ContentPosition().y, 0);
  Release();
  Frame();
  Drag({5, 20}, 5);
  EXPECT_FLOAT_EQ(outer->ContentPosition().y, 100);
  Release();
  Frame();
  EXPECT_GT(outer->ContentPosition().y, 110);
  const float before = outer->ContentPosition().y;
  PointerDispatcher::Scroll({360, 640}, -1);
  for (int i = 0; i < 60; ++i) Frame();
  EXPECT_NEAR(outer->ContentPosition().y, before + 120, 0.1f);
}

}  // namespace
}  // namespace Engine
