#pragma once

#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "builder/pictures/Image.h"
#include "engine/assets/Package.h"
#include "engine/base/TextFormat.h"

namespace Engine {

// An open package with the atlas "town": a red and a blue sprite of 2 units, the blue one held at its left
// side.
class TownPackage {
 public:
  TownPackage()
      : folder(std::filesystem::temp_directory_path() / Format("town{0}", static_cast<int>(getpid()))) {
    std::filesystem::create_directories(folder);
    Builder::Image page(8, 4);
    for (int y = 0; y < 4; ++y) {
      for (int x = 0; x < 8; ++x) {
        page.At(x, y)[x < 4 ? 0 : 2] = 200;
        page.At(x, y)[3] = 255;
      }
    }
    Add("town@0.png", page.Png(true));
    Add("town.spriteatlas", R"(<Atlas name="town" scale="1" levels="1">
      <Page file="town@0.png" width="8" height="4"/>
      <Sprite name="red" page="0" at="0 0" size="4 4" native="200 200" pivot="0.5 0.5"/>
      <Sprite name="blue" page="0" at="4 0" size="4 4" native="200 200" pivot="0 0.5"/></Atlas>)");
  }
  ~TownPackage() {
    Package::Close();
    std::filesystem::remove_all(folder);
  }

  const std::filesystem::path& Folder() const { return folder; }

  void Add(const std::string& file, const std::string& bytes) {
    std::filesystem::create_directories((folder / file).parent_path());
    std::ofstream(folder / file) << bytes;
    Package::Open(folder);
  }

 private:
  std::filesystem::path folder;
};

}  // namespace Engine
