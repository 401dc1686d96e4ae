/*
 * Computes where places of the world fall on the target, and back, and keeps the list of active
 * cameras. View makes the transform from the camera's object, the device's size and Stretch; the
 * other conversions build on it.
 */
#include "engine/render/Camera.h"

#include <algorithm>
#include <glm/geometric.hpp>

#include "engine/render/Device.h"
#include "engine/render/DrawList.h"

namespace Engine {

static std::vector<Camera*>& ActiveList() {
  static auto& list = *new std::vector<Camera*>;
  return list;
}

const std::vector<Camera*>& Camera::Active() { return ActiveList(); }
void Camera::OnEnabled() { ActiveList().push_back(this); }
void Camera::OnDisabled() { std::erase(ActiveList(), this); }

Ref<Camera> Camera::Main() {
  const auto& cameras = DrawList::Cameras();
  return cameras.empty() ? nullptr : cameras.front();
}

void Camera::SetShown(int layer, bool shown) {
  // The mask folds layer numbers into 0 to 31, as a wider shift would be undefined.
  const uint32_t bit = 1u << (layer & 31);
  layers = shown ? layers | bit : layers & ~bit;
}

float Camera::Stretch() const {
  const Vector2 target = Device::Size();
  const float shape = target.y / target.x;
  const float stretch = std::max(1.0f, narrowest * shape);
  // With `widest` 16, `halfHeight` 5 and a target of 2000 x 1000 the limit is 16 * 0.5 / 10 = 0.8.
  return widest > 0 ? std::min(stretch, widest * shape / (2 * halfHeight)) : stretch;
}

Affine Camera::View(Vector3 place) const {
  if (isInterface) return {};
  const Vector2 target = Device::Size();
  const Affine& own = Owner().World();
  const Affine withoutScale =
      Affine{glm::normalize(own.x), glm::normalize(own.y), glm::normalize(own.z), own.origin}.Inverse();
  // The limit keeps the division below from zero and from negative depths.
  const float distance = hasPerspective ? std::max(withoutScale.Point(place).z, nearest) : 1;
  const float pixelsPerUnit = target.y / (2 * halfHeight * Stretch() * distance);
  const Affine toPixels{
      {pixelsPerUnit, 0, 0}, {0, pixelsPerUnit, 0}, {0, 0, 1}, {target.x / 2, target.y / 2, 0}};
  return toPixels * withoutScale;
}

Vector3 Camera::FromPixel(Vector3 pixel) const {
  const Affine& own = Owner().World();
  // The scale depends on depth, so the view is taken for a point straight ahead at the pixel's
  // depth, then inverted.
  return View(own.origin + glm::normalize(own.z) * pixel.z).Inverse().Point(pixel);
}

Vector3 Camera::ToViewport(Vector3 place) const { return ToPixel(place) / Vector3(Device::Size(), 1); }

Vector3 Camera::FromViewport(Vector3 point) const { return FromPixel(point * Vector3(Device::Size(), 1)); }

bool Camera::Sees(Vector3 place) const {
  const Vector3 point = ToViewport(place);
  return point.x >= 0 && point.x < 1 && point.y >= 0 && point.y < 1 && point.z >= 0;
}

}  // namespace Engine
