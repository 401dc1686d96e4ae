#pragma once

#include <string>
#include <vector>

#include "builder/Build.h"
#include "builder/pictures/Drawing.h"

namespace Builder {

// A picture to be packed. Lengths are logical pixels; 100 are a unit of the world.
struct Picture {
  std::vector<std::string> names;
  Drawing drawing;
  bool isPiece = false;  // its pivot is the drawing's origin; else the middle
  bool isCut = false;    // goes on in the pictures beside it, so that its edges stay solid
  double detail = 1;     // less for large pictures without fine lines
  std::string border;    // left top right bottom of the parts that keep their size when it is stretched
};

// Packs pictures onto as few pages as possible and writes the atlas, for example "Atlas/furniture". Each
// level above the first adds the pages once more, half as large: for pictures that the camera makes smaller.
void WriteAtlas(Job& job, const std::string& path, int levels, const std::vector<Picture>& pictures);

}  // namespace Builder
