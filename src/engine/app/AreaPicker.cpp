/*
 * Turns a pixel into the area under it and raises that area's press and release, remembering the
 * pressed one in between.
 */
#include "engine/app/AreaPicker.h"

#include <ranges>

#include "engine/base/Guard.h"
#include "engine/physics/Area.h"
#include "engine/render/Camera.h"
#include "engine/render/DrawList.h"

namespace Engine {
namespace {

Ref<Area> pressed;

}  // namespace

Ref<Area> AreaPicker::At(Vector2 pixel) {
  // Reversed, so that the frontmost camera is asked first.
  for (Camera* const camera : DrawList::Cameras() | std::views::reverse) {
    for (const Ref<Area>& area : Areas::At(Vector2(camera->FromPixel(Vector3(pixel, 0))))) {
      if (camera->Shows(area->Owner().Layer())) return area;
    }
  }
  return nullptr;
}

void AreaPicker::Press(Vector2 pixel) {
  pressed = At(pixel);
  if (pressed) Guarded([] { pressed->onPress.Raise(); }, [] { return "press on an area"; });
}

void AreaPicker::Release(Vector2) {
  // Emptied before the handler runs, so a second release without a new press raises nothing.
  const Ref<Area> area = std::exchange(pressed, nullptr);
  if (area) Guarded([&] { area->onRelease.Raise(); }, [] { return "release of an area"; });
}

}  // namespace Engine
