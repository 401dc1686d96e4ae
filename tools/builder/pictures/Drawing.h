#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "builder/pictures/Image.h"

namespace Builder {

struct Box {
  double x = 0, y = 0, width = 0, height = 0;  // y down
};

// A vector picture in parts of SVG: shapes, and the box of the plane that they are seen through.
struct Drawing {
  std::string shapes;
  Box box;

  // With each colour "#rrggbb" replaced by what `change` makes of it.
  Drawing Recoloured(const std::function<std::string(const std::string&)>& change) const;

  // The box becomes what the shapes really cover.
  Drawing Fitted() const;

  // Larger by these factors and then moved; a negative factor mirrors.
  Drawing Placed(double scaleX, double scaleY, double moveX = 0, double moveY = 0) const;

  // Stretched to this many pixels.
  Image Rasterise(int width, int height) const;
};

}  // namespace Builder
