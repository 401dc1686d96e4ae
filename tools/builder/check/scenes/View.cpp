/*
 * Checks what the camera can show. CheckView first makes sure that every room's place lies within
 * the camera's bounds, then CheckGaps puts the camera on each corner of them and tries several
 * zooms and screen shapes. For each view FindGap goes over a grid of points and looks for one that
 * no picture covers. Only the first gap is reported, as the search ends there.
 */
#include <algorithm>

#include "builder/check/scenes/SceneFacts.h"
#include "building/camera/Camera2DFollow.h"
#include "engine/physics/Area.h"
#include "engine/render/Camera.h"

namespace Builder {
namespace {

using namespace Engine;
using Drawn = SceneFacts::Drawn;

// The largest must stay last, since CheckGaps takes it as the upper limit.
constexpr std::array halfHeights{8.0f, 9.0f, 15.5f};
// Width by height. The first is the shape for which the half heights hold, and CheckGaps scales
// the narrower ones from it.
constexpr std::array shapes{9.0f / 16, 9.0f / 20, 4.0f / 3, 16.0f / 9, 21.0f / 9};

// A place that no picture covers; none when all is well. Small pictures can't hide a gap.
std::optional<Vector2> FindGap(const std::vector<Drawn>& pictures, Rectangle view) {
  constexpr float step = 0.5f;
  const Vector2 size = view.Size();
  // The extra one keeps the spacing below the step: a view 10 wide gets 21 columns, 0.48 apart.
  const int columns = static_cast<int>(size.x / step) + 1, rows = static_cast<int>(size.y / step) + 1;
  for (int row = 0; row <= rows; ++row) {
    for (int column = 0; column <= columns; ++column) {
      // The factor keeps the last row and column just inside the far edges of the view.
      const Vector2 point =
          view.low +
          size * Vector2(static_cast<float>(column) / columns, static_cast<float>(row) / rows) * 0.9999f;
      const auto covers = [&](const Drawn& picture) { return picture.place.Contains(point); };
      if (std::ranges::none_of(pictures, covers)) return point;
    }
  }
  return std::nullopt;
}

// Below the horizon the ground must show, above it at least the sky, which goes with the camera.
void CheckGaps(const SceneFacts& scene, const BoxArea& bounds, Problems& problems) {
  const Ref<Camera> camera = Camera::Main();
  if (!camera) return problems.Add(scene.name, "has no camera");
  std::vector<Drawn> ground = SceneFacts::PicturesBelow(*scene.root);
  std::erase_if(ground, [](const Drawn& picture) { return picture.place.Size().x < 1; });
  const Vector2 low = bounds.Low(), high = bounds.High();
  for (const Vector2 corner : {low, high, Vector2(low.x, high.y), Vector2(high.x, low.y)}) {
    // The sky hangs below the camera, so its pictures must be collected after the move.
    camera->Owner().SetPosition({corner, camera->Owner().Position().z});
    const std::vector<Drawn> sky = SceneFacts::PicturesBelow(camera->Owner());
    for (const float halfHeight : halfHeights) {
      for (const float shape : shapes) {
        // Narrower screens see more in height: at 9 to 20 a half height of 8 grows by 1.25 to 10.
        // Wider ones keep theirs.
        const float wished = std::min(halfHeight * std::max(1.0f, shapes[0] / shape), halfHeights.back());
        const float height = std::min(wished, Nuvor::Game::Camera2DFollow::viewWidth / (2 * shape));
        const Vector2 half{height * shape, height};
        Rectangle view{corner - half, corner + half};
        std::optional<Vector2> gap = FindGap(sky, view);
        // Only now is the view cut off at the horizon, as the sky was searched over its full
        // height.
        view.high.y = std::min(view.high.y, 0.0f);
        if (!gap && view.low.y < 0) gap = FindGap(ground, view);
        if (!gap) continue;
        return problems.Add(scene.name, "with the camera at {0} nothing is drawn at {1}",
                            WriteAttribute(corner), WriteAttribute(*gap));
      }
    }
  }
}

}  // namespace

void CheckView(const SceneFacts& scene, Problems& problems) {
  const auto object = scene.root->Find("Dynamic/CameraInfo/Bounds");
  const auto bounds = object ? object->Get<BoxArea>() : nullptr;
  if (!bounds)
    return problems.Add(scene.name, "lacks Dynamic/CameraInfo/Bounds, within which the camera moves");
  for (const SceneFacts::Room& room : scene.rooms) {
    Vector3 place = room.object->WorldPosition();
    // Takes the place relative to the middle of its house, so that the same bounds serve for all
    // houses: 62 becomes 2.
    place.x -= SceneFacts::HouseAt(place.x);
    if (bounds->Contains(place)) continue;
    problems.Add(scene.name, "the camera jumps back after it showed {0}: its place lies outside the bounds",
                 room.Name());
  }
  CheckGaps(scene, *bounds, problems);
}

}  // namespace Builder
