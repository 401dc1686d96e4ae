#pragma once

#include "engine/scene/Box.h"
#include "engine/scene/Component.h"

namespace Engine {

class Camera;
class Painter;

// One piece of the draw list that arranges its own content: a canvas with all that lies on it, a cloud of
// particles. A canvas also takes over all graphics on its object and below. Blocks further below stand in the
// list by themselves.
//
// Blocks of the screen lie over all that the cameras show. There the world's coordinates are pixels of the
// target, counted from its lower left corner.
class DrawBlock : public Component {
 public:
  // Greater ones lie in front. In the world equal ones are sorted by depth; on the screen they stand in tree
  // order, with all particles after the canvases.
  int32_t order = 0;

  virtual bool IsOnScreen() const = 0;
  virtual bool IsParticles() const { return false; }

  // In the world: whether a camera shows the block. Cameras leave out layers of their own accord.
  virtual bool IsSeenBy(const Camera&) const { return true; }

  // In the object's own space: holds all of the content.
  virtual Rectangle Extent() const { return {Vector2(-1e6f), Vector2(1e6f)}; }

  // Draws everything, for each camera that sees it. The painter's space is the whole world's: an object's own
  // space is `painter.Space() * object.World()`.
  virtual void DrawContent(Painter& painter) = 0;
};

}  // namespace Engine
