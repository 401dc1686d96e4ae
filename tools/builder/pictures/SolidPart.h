#pragma once

#include "builder/pictures/Image.h"

namespace Builder {

struct PixelBox {
  int left = 0, top = 0, right = 0, bottom = 0;

  int Area() const { return (right - left) * (bottom - top); }
};

// The largest rectangle through which nothing shows, on whole blocks of `block` by `block` pixels. Empty when
// there is none.
PixelBox SolidPart(const Image& image, int block);

}  // namespace Builder
