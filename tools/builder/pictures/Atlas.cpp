#include "builder/pictures/Atlas.h"

#include <algorithm>
#include <cmath>
#include <map>

#include "builder/Parallel.h"
#include "engine/base/TextFormat.h"

namespace Builder {

using Engine::Format;

namespace {

constexpr int largestPage = 2048;
constexpr double pixelScale = 1.5;  // pixels of a page for each logical one

struct Place {
  int page = 0, x = 0, y = 0;
};

struct Sprite {
  Image image;
  double width = 0, height = 0;       // logical pixels
  double pivotX = 0.5, pivotY = 0.5;  // relative, y up
  bool isCut = false;
  Place place;
};

// Moves the sides of a box outwards to whole pixels of the page, and further by `rim` of them.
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

struct PageSize {
  int width = 0, height = 0;
};

struct Layout {
  std::vector<Place> places;
  std::vector<PageSize> pages;
};

// Rows of pictures of about the same height. Sizes must come with the highest first.
Layout Arrange(const std::vector<PageSize>& cells, int pageWidth) {
  struct Row {
    int page, y, height, used;
  };
  std::vector<Row> rows;
  Layout layout;
  for (const PageSize& cell : cells) {
    if (std::max(cell.width, cell.height) > largestPage) throw BuildError("a picture is larger than a page");
    auto row = std::find_if(rows.begin(), rows.end(), [&](const Row& row) {
      return row.used + cell.width <= pageWidth && cell.height <= row.height;
    });
    if (row == rows.end()) {
      if (layout.pages.empty() || layout.pages.back().height + cell.height > largestPage)
        layout.pages.push_back({});
      PageSize& page = layout.pages.back();
      rows.push_back({int(layout.pages.size()) - 1, page.height, cell.height, 0});
      page.height += cell.height;
      row = rows.end() - 1;
    }
    layout.places.push_back({row->page, row->used, row->y});
    row->used += cell.width;
    layout.pages[row->page].width = std::max(layout.pages[row->page].width, row->used);
  }
  return layout;
}

Layout Arrange(const std::vector<PageSize>& cells) {
  for (int width = 128;; width *= 2) {
    Layout layout = Arrange(cells, width);
    if (width == largestPage || (layout.pages.size() == 1 && layout.pages[0].height <= width)) return layout;
  }
}

int RoundUp(int value, int step) { return (value + step - 1) / step * step; }

// Finds a place for each sprite and draws the pages.
std::vector<Image> Pack(std::vector<Sprite>& sprites, int levels) {
  // On the smallest level one pixel must still part two pictures, and each must begin on a whole one.
  const int step = 1 << (levels - 1), gap = std::max(step, 2);
  std::vector<Sprite*> byHeight;
  for (Sprite& sprite : sprites) byHeight.push_back(&sprite);
  std::stable_sort(byHeight.begin(), byHeight.end(), [](const Sprite* a, const Sprite* b) {
    return std::pair(a->image.Height(), a->image.Width()) > std::pair(b->image.Height(), b->image.Width());
  });
  std::vector<PageSize> cells;
  for (const Sprite* sprite : byHeight) {
    const int around = sprite->isCut ? 3 * gap : gap;
    cells.push_back(
        {RoundUp(sprite->image.Width() + around, step), RoundUp(sprite->image.Height() + around, step)});
  }
  const Layout layout = Arrange(cells);

  std::vector<Image> pages;
  for (const PageSize& size : layout.pages) pages.emplace_back(size.width, size.height);
  for (size_t i = 0; i < byHeight.size(); ++i) {
    Sprite& sprite = *byHeight[i];
    const int edge = sprite.isCut ? gap : 0;
    sprite.place = {layout.places[i].page, layout.places[i].x + edge, layout.places[i].y + edge};
    pages[sprite.place.page].Draw(sprite.image, sprite.place.x, sprite.place.y, edge);
  }
  return pages;
}

void WritePages(Job& job, const std::string& path, int levels, std::vector<Image> pages) {
  std::vector<std::pair<std::string, Image>> files;
  for (size_t i = 0; i < pages.size(); ++i) {
    files.emplace_back(Format("{0}@{1}.png", path, i), std::move(pages[i]));
    for (int level = 1; level < levels; ++level) {
      Image half = files.back().second.Half();
      files.emplace_back(Format("{0}@{1}.{2}.png", path, i, level), std::move(half));
    }
  }
  std::vector<std::string> bytes(files.size());
  InParallel(files.size(), [&](size_t i) { bytes[i] = files[i].second.Png(true); });
  for (size_t i = 0; i < files.size(); ++i) job.Write(files[i].first, std::move(bytes[i]));
}

// All that makes two pictures look alike on a page.
std::string KeyOf(const Picture& picture) {
  const Box& box = picture.drawing.box;
  return Format("{0} {1} {2} {3} {4} {5} {6} ", box.x, box.y, box.width, box.height, picture.isPiece,
                picture.isCut, picture.detail) +
         picture.drawing.shapes;
}

std::string SpriteLine(const std::string& name, const Sprite& sprite, const std::string& border) {
  std::string line =
      Format("  <Sprite name=\"{0}\" page=\"{1}\" at=\"{2} {3}\" size=\"{4} {5}\"", name, sprite.place.page,
             sprite.place.x, sprite.place.y, sprite.image.Width(), sprite.image.Height());
  line += Format(" native=\"{0} {1}\" pivot=\"{2} {3}\"", float(sprite.width), float(sprite.height),
                 float(sprite.pivotX), float(sprite.pivotY));
  if (!border.empty()) line += Format(" border=\"{0}\"", border);
  return line + "/>\n";
}

}  // namespace

void WriteAtlas(Job& job, const std::string& path, int levels, const std::vector<Picture>& pictures) {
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
  InParallel(sprites.size(), [&](size_t i) { sprites[i] = Rasterise(*distinct[i]); });
  std::vector<Image> pages = Pack(sprites, levels);

  const std::string atlas = path.substr(path.rfind('/') + 1);
  std::string xml = Format("<Atlas name=\"{0}\" scale=\"{1}\" levels=\"{2}\">\n", atlas, pixelScale, levels);
  for (size_t i = 0; i < pages.size(); ++i) {
    xml += Format("  <Page file=\"{0}@{1}.png\" width=\"{2}\" height=\"{3}\"/>\n", atlas, i, pages[i].Width(),
                  pages[i].Height());
  }
  std::map<std::string, std::string> lines;
  for (size_t i = 0; i < pictures.size(); ++i) {
    for (const std::string& name : pictures[i].names) {
      const std::string line = SpriteLine(name, sprites[spriteOf[i]], pictures[i].border);
      if (lines.emplace(name, line).first->second != line) {
        throw BuildError(path + " has two pictures named " + name);
      }
    }
  }
  for (const auto& [name, line] : lines) xml += line;
  job.Write(path + ".spriteatlas", xml + "</Atlas>\n");
  WritePages(job, path, levels, std::move(pages));
}

}  // namespace Builder
