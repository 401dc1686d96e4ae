/*
 * Measures the enabled element's box in screen pixels once a frame and keeps the result for static
 * readers, who get it in pixels or turned into world units through the main camera.
 */
#include "presentation/scene/FreeView.h"

#include <algorithm>
#include <limits>

#include "engine/render/Camera.h"
#include "engine/ui/Canvas.h"

namespace Nuvor::Framework {

using Engine::Canvas, Engine::Rectangle, Engine::Ref, Engine::Vector2;

void FreeView::OnEnabled() {
  present = this;
  OnFrame();
}

void FreeView::OnDisabled() {
  // Another element may have been enabled before this one goes, and its entry has to stay.
  if (present == this) present = nullptr;
}

// Read by many signs, but it changes only with the window.
void FreeView::OnFrame() {
  const Rectangle local = Owner().GetBox()->Local();
  pixels = {Canvas::ToPixel(Owner(), local.low), Canvas::ToPixel(Owner(), local.high)};
}

Rectangle FreeView::OnScreen() {
  return present ? present->pixels : Rectangle{{0, 0}, Canvas::ScreenPixels()};
}

Rectangle FreeView::InWorld() {
  const Ref<Engine::Camera> camera = Engine::Camera::Main();
  constexpr float everywhere = std::numeric_limits<float>::max();
  if (!camera) return {Vector2(-everywhere), Vector2(everywhere)};
  const Vector2 screen = Canvas::ScreenPixels(), middle(camera->Owner().WorldPosition());
  // With halfHeight 5, a stretch of 1 and 1000 pixels of height, a pixel is 0.01 units.
  const float unitsPerPixel = 2 * camera->halfHeight * camera->Stretch() / screen.y;
  const Rectangle free = OnScreen();
  return {middle + (free.low - screen * 0.5f) * unitsPerPixel,
          middle + (free.high - screen * 0.5f) * unitsPerPixel};
}

Vector2 FreeView::WayInto(const Rectangle& free, const Rectangle& thing) {
  const auto along = [&](int axis) {
    // Least and greatest shift that fit. Free 0 to 10 and thing 8 to 12 give -8 and -2, so it
    // moves by -2; a thing from 2 to 16 gives -2 and -6, crossed, and moves by -4.
    const float up = free.low[axis] - thing.low[axis], down = free.high[axis] - thing.high[axis];
    return up > down ? (up + down) / 2 : std::clamp(0.0f, up, down);
  };
  return {along(0), along(1)};
}

}  // namespace Nuvor::Framework
