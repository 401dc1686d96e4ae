#pragma once

#include "engine/render/Graphic.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Object.h"

namespace Engine {

// The edge at which a partly filled image begins.
enum class FillFrom { Left, Bottom };
constexpr auto NamesOf(FillFrom) {
  return Names<FillFrom>({{"left", FillFrom::Left}, {"bottom", FillFrom::Bottom}});
}

// A sprite that fills its element's rectangle; one with borders keeps their size. Without a sprite it is a
// plain area. Takes the pointer unless `hit` is off.
class Image : public Graphic {
 public:
  Sprite sprite;
  bool keepsShape = false;  // as large as there is room for the sprite undistorted, in the middle
  FillFrom fillFrom = FillFrom::Left;

  Image() { hit = true; }

  // The share that is drawn, from 0 to 1.
  float FillAmount() const { return fillAmount; }
  void SetFillAmount(float share);

  // Gives the element the size of its sprite; as soon as it is loaded, when it isn't yet.
  void SetNativeSize();

  void OnCreated() override { Owner().AddBox(); }
  void Draw(Painter& painter) override;
  Vector2 PreferredSize(float) const override { return sprite.Size(); }

  static constexpr auto Fields() {
    return Graphic::Fields() +
           FieldList(Field{"sprite", 10, &Image::sprite}, Field{"fillFrom", 11, &Image::fillFrom},
                     Property{"fillAmount", 12, &Image::FillAmount, &Image::SetFillAmount},
                     Field{"keepsShape", 13, &Image::keepsShape});
  }

 private:
  Rectangle Place() const;

  float fillAmount = 1;
  bool wantsNativeSize = false;
};

}  // namespace Engine
