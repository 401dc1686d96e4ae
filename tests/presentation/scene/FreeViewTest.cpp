#include "engine/render/Camera.h"
#include "presentation/ScreenTest.h"
#include "presentation/scene/FreeView.h"
#include "presentation/scene/KeepsInView.h"

namespace Nuvor::Framework {
namespace {

using Engine::Object, Engine::Rectangle, Engine::Ref, Engine::Vector2;

using FreeViewTest = ScreenTest;

TEST_F(FreeViewTest, ShortestWayLeadsInside) {
  const Rectangle free{{0, 0}, {10, 20}};
  const struct {
    Rectangle thing;
    Vector2 way;
  } cases[] = {{{{1, 1}, {2, 2}}, {0, 0}},
               {{{-3, 19}, {1, 22}}, {3, -2}},
               {{{12, -5}, {14, -4}}, {-4, 5}},
               {{{0, 0}, {14, 2}}, {-2, 0}}};  // too wide: its middle in the middle
  for (const auto& [thing, way] : cases) EXPECT_EQ(FreeView::WayInto(free, thing), way);
}

TEST_F(FreeViewTest, SignsMoveAsideForButtons) {
  const Ref<Engine::Camera> camera = Object::Create("Camera")->Add<Engine::Camera>();
  camera->halfHeight = 9;
  const Ref<Object> free = Object::Create("Free", Engine::Scene::FindInAll("#UIRoot"));
  free->AddBox().SetSize({500, 1000});
  free->Add<FreeView>();
  const Ref<Object> room = Object::Create("Room"), sign = Object::Create("Sign", room);
  const Ref<KeepsInView> keeper = sign->Add<KeepsInView>();
  keeper->low = {-1, 1};
  keeper->high = {1, 2};
  keeper->reach = {0.8f, 0.5f};
  const auto shiftAt = [&](float x, float y) {
    room->SetPosition({x, y, 0});
    Frames(2);
    return Vector2(sign->Position());
  };
  const Vector2 edge = FreeView::InWorld().high;
  EXPECT_NEAR(edge.x, 250 * 18 / 1280.0f, 0.001f);
  EXPECT_EQ(shiftAt(0, 0), Vector2(0));
  EXPECT_NEAR(shiftAt(edge.x - 0.5f, 0).x, -0.5f, 0.01f) << "it hangs at the left";
  EXPECT_NEAR(shiftAt(0, edge.y - 1.8f).y, -0.2f, 0.01f) << "and below the counters";
  EXPECT_NEAR(shiftAt(30, 0).x, -0.8f, 0.01f) << "but never leaves its room";
  sign->SetPosition({0, 3, 0});
  EXPECT_EQ(shiftAt(0, 0), Vector2(0, 3)) << "it was hung elsewhere meanwhile";
}

}  // namespace
}  // namespace Nuvor::Framework
