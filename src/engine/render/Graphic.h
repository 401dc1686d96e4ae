#pragma once

#include "engine/render/Look.h"
#include "engine/scene/Box.h"
#include "engine/scene/Component.h"

namespace Engine {

class Painter;

// A component that draws something: pictures and figures of the world, images and texts of the interface.
// Below a canvas the canvas calls Draw in tree order; elsewhere the world's draw list does, sorted by order
// and depth.
class Graphic : public Component {
 public:
  Color color;
  Look look;
  bool hit = false;   // on a canvas: takes the pointer, also where it is transparent
  int32_t order = 0;  // in the world: greater ones lie in front, equal ones are sorted by depth

  // In the object's own space. On a canvas one unit is a logical pixel, in the world 100 pixels of art are
  // one.
  virtual void Draw(Painter& painter) = 0;

  // Holds all that Draw draws in the world; outside the view it isn't called.
  virtual Rectangle Extent() const { return {Vector2(-1e6f), Vector2(1e6f)}; }

  // The size that shows all of the content as it is meant, at most `width` wide where it can wrap. Rows and
  // whatever else fits itself to its content ask for it, also on inactive objects. 0 0: any size will do.
  virtual Vector2 PreferredSize(float /*width*/) const { return {0, 0}; }

  static constexpr auto Fields() {
    return FieldList(Field{"color", 1, &Graphic::color}, Field{"look", 2, &Graphic::look},
                     Field{"hit", 3, &Graphic::hit},
                     Property{"enabled", 4, &Component::IsEnabled, &Component::SetEnabled});
  }
};

}  // namespace Engine
