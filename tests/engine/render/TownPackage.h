/*
 * Writes small atlases and other files into a temporary folder and opens it as the package that
 * tests load from. The pictures are painted in memory, packed, and joined to the text that
 * describes their sprites. Files can be added at any time while the object lives; its end closes
 * the package and deletes the folder.
 */
#pragma once

#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "builder/pictures/Image.h"
#include "engine/assets/Package.h"
#include "engine/base/TextFormat.h"
#include "engine/render/PackedPicture.h"

namespace Engine {

// An open package with the atlas "town": a red and a blue sprite of 2 units, the blue one held at its left
// side. Beside it "road" and the picture "both" show one next to the other.
class TownPackage {
 public:
  // The process id in the name keeps test programs that run at the same time out of each other's
  // folders.
  TownPackage()
      : folder(std::filesystem::temp_directory_path() / Format("town{0}", static_cast<int>(getpid()))) {
    std::filesystem::create_directories(folder);
    Builder::Image both(8, 4), red(4, 4), blue(4, 4);
    for (int y = 0; y < 4; ++y) {
      for (int x = 0; x < 8; ++x) {
        uint8_t* const single = (x < 4 ? red : blue).At(x % 4, y);
        for (uint8_t* const pixel : {both.At(x, y), single}) {
          pixel[x < 4 ? 0 : 2] = 200;
          pixel[3] = 255;
        }
      }
    }
    Add("both.png", both.Png());
    AddAtlas("road", R"(<Sprite name="road" at="0" size="8 4" native="200 200" pivot="0 0.5"/>)",
             Packed(both));
    const std::string first = Packed(red);
    // A sprite's "at" is the byte where its packed picture starts, so blue begins where red ends.
    AddAtlas("town",
             Format(R"(<Sprite name="red" at="0" size="4 4" native="200 200" pivot="0.5 0.5"/>
                       <Sprite name="blue" at="{0}" size="4 4" native="200 200" pivot="0 0.5"/>)",
                    first.size()),
             first + Packed(blue));
  }
  ~TownPackage() {
    Package::Close();
    std::filesystem::remove_all(folder);
  }

  const std::filesystem::path& Folder() const { return folder; }

  static std::string Packed(const Builder::Image& image) {
    return Pack({image.At(0, 0), image.Width(), image.Height()});
  }

  void AddAtlas(const std::string& path, const std::string& sprites, const std::string& pictures) {
    const std::string name = path.substr(path.rfind('/') + 1);
    // A zero byte parts the text from the pictures. It is added as a character, since a literal
    // "\0" would count as empty text.
    Add(path + ".spriteatlas", "<Atlas name='" + name + "'>" + sprites + "</Atlas>" + '\0' + pictures);
  }

  void Add(const std::string& file, const std::string& bytes) {
    std::filesystem::create_directories((folder / file).parent_path());
    // The stream is a temporary and closes at the end of this statement, so the bytes are written
    // before the package is opened again.
    std::ofstream(folder / file) << bytes;
    Package::Open(folder);
  }

 private:
  std::filesystem::path folder;
};

}  // namespace Engine
