#pragma once

#include <string>
#include <vector>

#include "builder/Build.h"
#include "builder/pictures/Atlas.h"

namespace Builder {

// What a list like content/pictures/common.xml asks for. content/pictures/README.md explains how to write
// one.
struct PictureList {
  bool isAtlas = true;  // else each picture becomes a file of its own
  std::string path;     // of the atlas or of the folder, in the package
  std::vector<Picture> pictures;
};

PictureList ReadPictureList(Job& job, const std::string& file);

}  // namespace Builder
