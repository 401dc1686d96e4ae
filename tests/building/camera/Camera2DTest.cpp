/*
 * Drives a camera through posted mouse, finger and wheel events and checks where its target and
 * its zoom end up. The fixture joins a camera, a mover on a child object and a bounding area. Each
 * test then sends input one frame at a time and reads the state after that frame.
 */
#include "building/camera/Camera2DFollow.h"
#include "building/camera/FloorCamera.h"
#include "engine/app/Input.h"
#include "engine/render/Device.h"
#include "foundation/FoundationTest.h"

namespace Nuvor::Game {
namespace {

using namespace Engine;

// A camera over a square of 4 x 4, and a screen on which one unit is 100 pixels.
class Camera2DTest : public Framework::FoundationTest {
 protected:
  void SetUp() override {
    FoundationTest::SetUp();
    ASSERT_TRUE(Device::OpenOffscreen(1080, 1800));
    camera = Object::Create("Camera")->Add<Camera>();
    camera->Owner().Add<Camera2DFollow>();
    // The mover drags `target`, which was already created with the fixture, before SetUp ran.
    const Ref<Camera2DMove> mover = Object::Create("Move", camera->Owner())->Add<Camera2DMove>();
    const Ref<BoxArea> area = Object::Create("Area")->Add<BoxArea>();
    area->area = {4, 4};
    mover->Begin(target, area);
    Frame();
  }

  // One frame in which all this happens.
  void Do(std::vector<InputEvent> events) {
    for (const InputEvent& event : events) Input::Post(event);
    Frame(0.02);
  }

  Ref<Camera> camera;
  Ref<Object> target = Object::Create("Target");
};

TEST_F(Camera2DTest, WorldSticksToThePointerWithinItsArea) {
  // A drag moves the view against the pointer: 100 pixels left and 50 up put the target at (1,
  // -0.5).
  Do({{.kind = InputEvent::Kind::MouseDown, .position = {300, 300}}});
  Do({{.kind = InputEvent::Kind::MouseMove, .position = {200, 350}}});
  EXPECT_EQ(target->Position(), Vector3(1, -0.5f, 0));
  EXPECT_EQ(camera->Owner().Position(), Vector3(1, -0.5f, -20));
  // Another 600 pixels left would reach x = 7, but the area ends 2 from its middle.
  Do({{.kind = InputEvent::Kind::MouseMove, .position = {-400, 350}}});
  EXPECT_EQ(target->Position(), Vector3(2, -0.5f, 0));

  FloorCamera::IsCameraMove = true;
  Do({{.kind = InputEvent::Kind::MouseMove, .position = {0, 0}}});
  EXPECT_EQ(target->Position(), Vector3(2, -0.5f, 0));
  // The flag is static, so left on it would stop drags in later tests too.
  FloorCamera::IsCameraMove = false;
}

TEST_F(Camera2DTest, TwoFingersAndTheWheelZoomWithinLimits) {
  const auto finger = [](InputEvent::Kind kind, int64_t id, float x) {
    return InputEvent{.kind = kind, .position = {x, 300}, .finger = id};
  };
  using enum InputEvent::Kind;
  Do({finger(FingerDown, 1, 300), finger(FingerDown, 2, 400)});
  Do({});
  Do({finger(FingerMove, 1, 250), finger(FingerMove, 2, 450)});
  EXPECT_FLOAT_EQ(camera->halfHeight, 8.5f);
  // The spread grows by 500 pixels, yet the half height loses just 0.5 more: 8 is the near limit.
  // The fingers' midpoint stays at x = 350, and the target stays put.
  Do({finger(FingerMove, 1, 0), finger(FingerMove, 2, 700)});
  EXPECT_FLOAT_EQ(camera->halfHeight, 8);
  EXPECT_EQ(target->Position(), Vector3(0));
  Do({{.kind = Wheel, .notches = -90}});
  EXPECT_FLOAT_EQ(camera->halfHeight, 15.5f);
}

}  // namespace
}  // namespace Nuvor::Game
