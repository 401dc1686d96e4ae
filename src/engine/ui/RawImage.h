#pragma once

#include "engine/assets/Assets.h"
#include "engine/render/Graphic.h"
#include "engine/render/Texture.h"
#include "engine/scene/Object.h"

namespace Engine {

// A whole texture, or any part of its endless repetition. Draws nothing while it has none.
class RawImage : public Graphic {
 public:
  Asset<Texture> texture;
  Vector4 part{0, 0, 1, 1};  // x, y, width and height in sizes of the texture, from its lower left corner

  RawImage() { hit = true; }

  // Gives the element the size of its texture.
  void SetNativeSize();

  void OnCreated() override { Owner().AddBox(); }
  void Draw(Painter& painter) override;
  Vector2 PreferredSize(float) const override { return texture ? texture->Size() : Vector2(0); }

  static constexpr auto Fields() {
    return Graphic::Fields() +
           FieldList(Field{"texture", 10, &RawImage::texture}, Field{"part", 11, &RawImage::part});
  }
};

}  // namespace Engine
