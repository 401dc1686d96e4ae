#pragma once

#include "engine/render/Graphic.h"
#include "engine/render/Sprite.h"

namespace Engine {

// A sprite in the world, held at its pivot. On a canvas its object has a scale of 100, because a unit of the
// world has 100 pixels.
class Picture : public Graphic {
 public:
  Sprite sprite;
  float width = 0;        // in units of the world, for sprites with borders; 0 = as drawn
  bool flip = false;      // mirrored, left to right
  bool isLit = false;     // takes the colour of the lights
  bool isShadow = false;  // as strong as the lights' shadows

  void Draw(Painter& painter) override;
  Rectangle Extent() const override;

  static constexpr auto Fields() {
    return Graphic::Fields() +
           FieldList(Field{"sprite", 10, &Picture::sprite}, Field{"flip", 11, &Picture::flip},
                     Field{"order", 12, &Picture::order}, Field{"isLit", 13, &Picture::isLit},
                     Field{"isShadow", 14, &Picture::isShadow}, Field{"width", 15, &Picture::width});
  }

 protected:
  static constexpr float pixelsPerUnit = 100;

  // The colour as the lights leave it.
  Color LitColor() const;
};

}  // namespace Engine
