#pragma once

#include "engine/render/Textures.h"
#include "engine/scene/Box.h"
#include "engine/text/FontFace.h"

namespace Engine {

// One letter form in white, at one size, among the textures of the interface. All texts share it.
class GlyphPicture {
 public:
  struct Kind {
    const FontFace* face;
    uint32_t form;
    float size;  // all in pixels
    float shift;
    FontFace::Stroke stroke;
    float strokeWidth;
  };
  // Stays for the whole run; its pixels are made when they are first shown, and again when they had to leave.
  static GlyphPicture& Of(const Kind& kind);

  explicit GlyphPicture(const Kind& kind) : kind(kind) {}

  // Null when there is nothing to see, as with blanks. Valid until the next call.
  const Region* Show();

  // In pixels from the form's origin, once it was shown.
  const Rectangle& Place() const { return place; }

 private:
  void Draw();

  Kind kind;
  PatchId patch = 0;
  bool isEmpty = false;
  Rectangle place;
};

}  // namespace Engine
