/*
 * Zooms the building's camera by pinch or wheel and keeps it at a fixed distance from the target
 * that Camera2DMove holds. Input changes the half height during the frame; the position follows
 * after the frame, when the target has been moved.
 */
#include "building/camera/Camera2DFollow.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>

#include "building/camera/FloorCamera.h"
#include "engine/app/Input.h"
#include "engine/base/Clock.h"
#include "engine/motion/Tween.h"
#include "engine/ui/PointerDispatcher.h"

namespace Nuvor::Game {
namespace {

using Engine::Input, Engine::Touch;

constexpr Engine::Vector3 offset{0, 0, 20};  // of the target, seen from the camera
constexpr float wheelSpeed = 7, pinchSpeed = 0.005f;

// Pixels by which two fingers came closer.
float PinchOf(const Touch& one, const Touch& other) {
  // The movements lead back to the distance before: 300 pixels then and 200 now give 100, which
  // pinchSpeed turns into 0.5 units more half height.
  const Engine::Vector2 now = other.position - one.position;
  const Engine::Vector2 before = now - (other.movement - one.movement);
  return glm::length(before) - glm::length(now);
}

}  // namespace

void Camera2DFollow::OnCreated() {
  Engine::Camera& camera = *Owner().Get<Engine::Camera>();
  camera.halfHeight = size_defaultVal;
  camera.narrowest = 9.0f / 16;  // the house is as wide as such a screen
  camera.widest = viewWidth;
}

void Camera2DFollow::OnFrame() {
  // What the wheel still wants is kept while the camera is locked, and glides on afterwards.
  if (FloorCamera::IsLockCamera()) return;
  const std::vector<Touch>& touches = Input::Touches();
  const auto moves = [](const Touch& touch) { return touch.phase == Touch::Phase::Moved; };
  if (touches.size() >= 2 && moves(touches[0]) && moves(touches[1])) {
    Zoom(PinchOf(touches[0], touches[1]) * pinchSpeed);
  }
  if (!Engine::PointerDispatcher::PointerOverScreen()) wheelWay += Input::Wheel() * wheelSpeed;
  Glide();
}

// Notches of a wheel are large steps.
void Camera2DFollow::Glide() {
  constexpr float quickness = 12, end = 0.001f;
  // The exponent makes the pace independent of the frame rate. Of 7 units left, a frame of 1/60 s
  // takes about 1.27.
  const float way = wheelWay * (1 - std::exp(-quickness * static_cast<float>(Engine::Clock::frameTime)));
  Zoom(way);
  wheelWay = std::abs(wheelWay) < end ? 0 : wheelWay - way;
}

void Camera2DFollow::Zoom(float change) {
  // Without input the size isn't even clamped, so that a zoom of FloorCamera goes on undisturbed.
  if (change == 0) return;
  Engine::Camera& camera = *Owner().Get<Engine::Camera>();
  const float highest = size_MaxVal / std::max(1.0f, camera.Stretch());  // there the landscape ends
  camera.halfHeight = std::clamp(camera.halfHeight + change, size_MinVal, highest);
  camera.halfHeight *= std::min(1.0f, camera.Stretch());  // so that the way back begins at once
}

void Camera2DFollow::Hop() {
  constexpr float height = 0.06f, seconds = 0.18f;
  Engine::Tweens::Start(this, seconds, [this](float part) {
    // A parabola: 0 at both ends and the full 0.06 at half time. The curve is in the formula,
    // hence the linear ease.
    hop = 4 * height * part * (1 - part);
  }).With(Engine::Ease::Linear);
}

void Camera2DFollow::ForcePos() {
  const Engine::Ref<Camera2DMove> mover = Mover();
  if (mover && mover->Entity)
    Owner().SetWorldPosition(mover->Entity->WorldPosition() - offset - Engine::Vector3(0, hop, 0));
}

}  // namespace Nuvor::Game
