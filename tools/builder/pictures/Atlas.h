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

// Writes the atlas, for example "Atlas/furniture": what is known of each picture, then all of them packed.
void WriteAtlas(Job& job, const std::string& path, const std::vector<Picture>& pictures);

}  // namespace Builder
