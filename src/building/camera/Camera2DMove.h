#pragma once

#include <optional>

#include "engine/physics/Area.h"
#include "engine/render/Camera.h"

namespace Nuvor::Game {

// Lets the player drag the view: moves what the camera looks at, never out of the present area.
class Camera2DMove final : public Engine::Component {
 public:
  // What is moved, and where it may go at first.
  void Begin(Engine::Ref<Engine::Object> target, Engine::Ref<Engine::Area> bounds);

  // Another place for a while, and back to where the view was. A way that had begun ends there.
  void SetMoveBounds(Engine::Vector3 focusPos, Engine::Ref<Engine::Area> area);
  void ResumeBounds();

  // Where the target may be that is nearest to this place.
  Engine::Vector3 Nearest(Engine::Vector3 place) const;

  void OnFrame() override;

  Engine::Ref<Engine::Object> Entity;

 private:
  Engine::Ref<Engine::Area> bounds, ownBounds;
  std::optional<Engine::Vector3> recorded;  // while it is at another place
  Engine::Vector2 grasped{0, 0};            // pixel under the finger in the frame before
  bool isDragged = false;
};

}  // namespace Nuvor::Game
