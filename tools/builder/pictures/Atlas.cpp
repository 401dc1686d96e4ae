#include "builder/pictures/Atlas.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "builder/Parallel.h"
#include "builder/pictures/SolidPart.h"
#include "engine/base/TextFormat.h"
#include "engine/render/PackedPicture.h"

namespace Builder {

using Engine::Format;

namespace {

constexpr double pixelScale = 1.5;  // pixels for each logical one

struct Sprite {
  Image image;
  double width = 0, height = 0;       // logical pixels
  double pivotX = 0.5, pivotY = 0.5;  // relative, y up
  bool isCut = false;
  std::string packed;
  PixelBox solid;    // of the packed picture
  size_t place = 0;  // among the packed pictures of the atlas
};

// Moves the sides of a box outwards to whole pixels, and further by `rim` of them.
Box OnWholePixels(const Box& box, int rim) {
  constexpr double tolerance = 0.02;
  const auto low = [&](double value) {
    return (std::floor(value * pixelScale + tolerance) - rim) / pixelScale;
  };
  const auto high = [&](double value) {
    return (std::ceil(value * pixelScale - tolerance) + rim) / pixelScale;
  };
  const double x = low(box.x), y = low(box.y);
  return {x, y, high(box.x + box.width) - x, high(box.y + box.height) - y};
}

Sprite Rasterise(const Picture& picture) {
  Drawing drawing = picture.drawing;
  // A clear rim keeps edges smooth when the picture is turned or stands between two pixels.
  if (picture.isPiece) drawing.box = OnWholePixels(drawing.box, picture.isCut ? 0 : 1);
  const Box& box = drawing.box;
  Sprite sprite;
  sprite.width = box.width;
  sprite.height = box.height;
  sprite.isCut = picture.isCut;
  if (picture.isPiece) {
    sprite.pivotX = -box.x / box.width;
    sprite.pivotY = 1 + box.y / box.height;
  }
  const double pixels = pixelScale * picture.detail;
  sprite.image = drawing.Rasterise(int(std::ceil(box.width * pixels - 0.01)),
                                   int(std::ceil(box.height * pixels - 0.01)));
  return sprite;
}

// A picture that is made smaller still finds its own edge this far out.
constexpr int repeated = 8;

void Pack(Sprite& sprite, const Picture& picture) {
  const int edge = sprite.isCut ? repeated : 0;
  Image whole(sprite.image.Width() + 2 * edge, sprite.image.Height() + 2 * edge);
  if (std::max(whole.Width(), whole.Height()) > Engine::Textures::layerSize) {
    throw BuildError(Format("{0} has {1} x {2} pixels, and a texture holds {3}: draw it smaller",
                            picture.names.empty() ? "a picture" : picture.names[0], whole.Width(),
                            whole.Height(), Engine::Textures::layerSize));
  }
  whole.Draw(sprite.image, edge, edge, edge);
  sprite.packed = Engine::Pack({whole.At(0, 0), whole.Width(), whole.Height()});
  constexpr int smallestPixel = 1 << (Engine::Textures::levelCount - 1);
  sprite.solid = SolidPart(whole, smallestPixel);
}

// All that makes two pictures look alike.
std::string KeyOf(const Picture& picture) {
  const Box& box = picture.drawing.box;
  return Format("{0} {1} {2} {3} {4} {5} {6} ", box.x, box.y, box.width, box.height, picture.isPiece,
                picture.isCut, picture.detail) +
         picture.drawing.shapes;
}

std::string SpriteLine(const std::string& name, const Sprite& sprite, const std::string& border) {
  std::string line = Format("  <Sprite name=\"{0}\" at=\"{1}\" size=\"{2} {3}\"", name, sprite.place,
                            sprite.image.Width(), sprite.image.Height());
  if (sprite.isCut) line += Format(" edge=\"{0}\"", repeated);
  line += Format(" native=\"{0} {1}\" pivot=\"{2} {3}\"", float(sprite.width), float(sprite.height),
                 float(sprite.pivotX), float(sprite.pivotY));
  if (!border.empty()) line += Format(" border=\"{0}\"", border);
  const PixelBox& solid = sprite.solid;
  if (solid.Area() > 0)
    line += Format(" solid=\"{0} {1} {2} {3}\"", solid.left, solid.top, solid.right, solid.bottom);
  return line + "/>\n";
}

// A line for each name, in their order. `spriteOf` tells which sprite a picture has become.
std::string ListSprites(const std::string& path, const std::vector<Picture>& pictures,
                        const std::vector<Sprite>& sprites, const std::vector<size_t>& spriteOf) {
  std::map<std::string, std::string> lines;
  for (size_t i = 0; i < pictures.size(); ++i) {
    for (const std::string& name : pictures[i].names) {
      const std::string line = SpriteLine(name, sprites[spriteOf[i]], pictures[i].border);
      if (lines.emplace(name, line).first->second != line)
        throw BuildError(path + " has two pictures named " + name);
    }
  }
  std::string xml;
  for (const auto& [name, line] : lines) xml += line;
  return xml;
}

}  // namespace

void WriteAtlas(Job& job, const std::string& path, const std::vector<Picture>& pictures) {
  // The same picture under several names is drawn once.
  std::map<std::string, size_t> numbers;
  std::vector<size_t> spriteOf;
  std::vector<const Picture*> distinct;
  for (const Picture& picture : pictures) {
    const auto [number, isNew] = numbers.emplace(KeyOf(picture), distinct.size());
    if (isNew) distinct.push_back(&picture);
    spriteOf.push_back(number->second);
  }
  std::vector<Sprite> sprites(distinct.size());
  InParallel(sprites.size(), [&](size_t i) {
    sprites[i] = Rasterise(*distinct[i]);
    Pack(sprites[i], *distinct[i]);
  });
  std::string packed;
  for (Sprite& sprite : sprites) {
    sprite.place = packed.size();
    packed += sprite.packed;
  }

  const std::string atlas = path.substr(path.rfind('/') + 1);
  const std::string xml =
      Format("<Atlas name=\"{0}\">\n", atlas) + ListSprites(path, pictures, sprites, spriteOf) + "</Atlas>\n";
  job.Write(path + ".spriteatlas", xml + '\0' + packed);
}

}  // namespace Builder
