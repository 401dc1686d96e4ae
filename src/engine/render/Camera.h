#pragma once

#include <optional>
#include <vector>

#include "engine/base/Color.h"
#include "engine/scene/Component.h"
#include "engine/scene/Object.h"

namespace Engine {

// Shows the world from where its object stands, looking along its z axis. The one of the interface shows the
// screen instead, where the world's coordinates are pixels; it works without any other.
class Camera : public Component {
 public:
  bool hasPerspective = false;   // what is twice as far away is half as large
  float halfHeight = 5;          // of the view, in units of the world; with perspective at a distance of 1
  float narrowest = 0;           // width to height: narrower screens see as far to the sides, and more above
  float widest = 0;              // units of the world across the view: wider screens come closer; 0: no limit
  int32_t order = 0;             // greater ones draw over the others
  uint32_t layers = UINT32_MAX;  // a bit for each layer that it shows
  Color background{0, 0, 0, 1};  // the lowest camera's is the ground of the picture
  bool isInterface = false;

  // How much higher than `halfHeight` the view is: more than 1 on a narrow screen, less on a very wide one.
  float Stretch() const;

  // The lowest active camera of the world.
  static Ref<Camera> Main();

  // All that are active, in the order in which they became so.
  static const std::vector<Camera*>& Active();
  void OnEnabled() override;
  void OnDisabled() override;

  bool Shows(int layer) const { return layers >> layer & 1; }
  void SetShown(int layer, bool shown);

  // From the world to pixels of the target, counted from its lower left corner; z becomes the depth before
  // the camera. With perspective that holds for what is as far away as the given place.
  Affine View(Vector3 place = {0, 0, 0}) const;
  static constexpr float nearest = 0.1f;  // with perspective nothing is seen before that depth

  // Pixel and depth of a place. A depth below 0 means that it lies behind the camera.
  Vector3 ToPixel(Vector3 place) const { return View(place).Point(place); }
  // The place at a pixel and a depth.
  Vector3 FromPixel(Vector3 pixel) const;

  // The same with 0 to 1 across the target in place of pixels.
  Vector3 ToViewport(Vector3 place) const;
  Vector3 FromViewport(Vector3 point) const;

  // Whether the place is in the picture.
  bool Sees(Vector3 place) const;

  static constexpr auto Fields() {
    return FieldList(Field{"halfHeight", 1, &Camera::halfHeight}, Field{"order", 2, &Camera::order},
                     Field{"layers", 3, &Camera::layers}, Field{"background", 4, &Camera::background},
                     Field{"isInterface", 5, &Camera::isInterface}, Field{"narrowest", 6, &Camera::narrowest},
                     Field{"widest", 7, &Camera::widest},
                     Field{"hasPerspective", 8, &Camera::hasPerspective});
  }
};

}  // namespace Engine
