#pragma once

#include "engine/base/Color.h"
#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Engine {

// Colours all pictures that are marked as lit. Several lights multiply.
class Light : public Component {
 public:
  Color color;
  float intensity = 1;
  float shadowStrength = 1;  // opacity of pictures marked as shadow

  // What all active lights do together, in this picture.
  struct Sum {
    Color color;
    float shadowStrength = 1;
  };
  static const Sum& Present();
  // What they make of a colour.
  static Color Shine(Color color);

  static constexpr auto Fields() {
    return FieldList(Field{"color", 1, &Light::color}, Field{"intensity", 2, &Light::intensity},
                     Field{"shadowStrength", 3, &Light::shadowStrength});
  }
};

}  // namespace Engine
