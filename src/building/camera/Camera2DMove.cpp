#include "building/camera/Camera2DMove.h"

#include "building/camera/FloorCamera.h"
#include "engine/app/Input.h"
#include "engine/ui/PointerDispatcher.h"

namespace Nuvor::Game {

using Engine::Area, Engine::Input, Engine::Object, Engine::Ref, Engine::Vector3;

void Camera2DMove::Begin(Ref<Object> target, Ref<Area> area) {
  Entity = target;
  bounds = ownBounds = area;
  // Only its extent matters: taps go to the rooms behind it.
  if (area) area->SetEnabled(false);
}

void Camera2DMove::SetMoveBounds(Vector3 focusPos, Ref<Area> area) {
  if (!Entity) return;
  if (!recorded) recorded = Entity->WorldPosition();
  FloorCamera::IsCameraMove = false;
  Entity->SetWorldPosition(focusPos);
  bounds = area;
  if (area) area->SetEnabled(false);
}

void Camera2DMove::ResumeBounds() {
  if (!recorded) return;
  FloorCamera::IsCameraMove = false;
  if (Entity) Entity->SetWorldPosition({recorded->x, recorded->y, 0});
  recorded.reset();
  bounds = ownBounds;
}

Vector3 Camera2DMove::Nearest(Vector3 place) const { return bounds ? bounds->Closest(place) : place; }

// The world sticks to the finger, also when a drag began on a pet or a sign that stands in it. One that began
// on the interface stays there.
void Camera2DMove::OnFrame() {
  if (Input::WentDown()) isDragged = !Engine::PointerDispatcher::PointerOverScreen();
  if (!Input::IsDown() || Input::Touches().size() > 1) isDragged = false;
  const Engine::Vector2 before = std::exchange(grasped, Input::Position());
  if (!isDragged || Input::WentDown() || !Entity || FloorCamera::IsLockCamera() || FloorCamera::IsCameraMove)
    return;
  const Ref<Engine::Camera> camera = Owner().GetAbove<Engine::Camera>();
  if (!camera || before == grasped) return;
  const Vector3 movement = camera->FromPixel({before, 0}) - camera->FromPixel({grasped, 0});
  Entity->SetWorldPosition(Nearest(Entity->WorldPosition() + movement));
}

}  // namespace Nuvor::Game
