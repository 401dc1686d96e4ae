#include "builder/pictures/Atlas.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <numeric>

#include "builder/Parallel.h"
#include "engine/base/TextFormat.h"

namespace Builder {

using Engine::Format;

namespace {

constexpr int largestPage = 2048;
constexpr double pixelScale = 1.5;  // pixels of a page for each logical one

struct Sprite {
  Image image;
  double width, height;   // logical pixels
  double pivotX, pivotY;  // relative, y up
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
  Sprite sprite{{}, box.width, box.height, 0.5, 0.5};
  if (picture.isPiece) {
    sprite.pivotX = -box.x / box.width;
    sprite.pivotY = 1 + box.y / box.height;
  }
  const double pixels = pixelScale * picture.detail;
  sprite.image = drawing.Rasterise(int(std::ceil(box.width * pixels - 0.01)),
                                   int(std::ceil(box.height * pixels - 0.01)));
  return sprite;
}

struct Place {
  int page = 0, x = 0, y = 0;
};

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

std::string SpriteLine(const std::string& name, const Sprite& sprite, const Place& place,
                       const std::string& border) {
  std::string line = Format("  <Sprite name=\"{0}\" page=\"{1}\" at=\"{2} {3}\" size=\"{4} {5}\"", name,
                            place.page, place.x, place.y, sprite.image.Width(), sprite.image.Height());
  line += Format(" native=\"{0} {1}\" pivot=\"{2} {3}\"", float(sprite.width), float(sprite.height),
                 float(sprite.pivotX), float(sprite.pivotY));
  if (!border.empty()) line += Format(" border=\"{0}\"", border);
  return line + "/>\n";
}

}  // namespace

void WriteAtlas(Job& job, const std::string& path, int levels, const std::vector<Picture>& pictures) {
  // The same picture under several names is drawn once.
  std::map<std::string, size_t> byDrawing;
  std::vector<size_t> spriteOf;
  std::vector<const Picture*> distinct;
  for (const Picture& picture : pictures) {
    const Box& box = picture.drawing.box;
    const std::string key =
        Format("{0} {1} {2} {3} {4} ", box.x, box.y, box.width, box.height, picture.isPiece);
    const auto [found, isNew] = byDrawing.emplace(key + picture.drawing.shapes, distinct.size());
    if (isNew) distinct.push_back(&picture);
    spriteOf.push_back(found->second);
  }
  std::vector<Sprite> sprites(distinct.size());
  InParallel(sprites.size(), [&](size_t i) { sprites[i] = Rasterise(*distinct[i]); });

  // On the smallest level one pixel must still part two pictures, and each must begin on a whole one.
  const int step = 1 << (levels - 1), gap = std::max(step, 2);
  std::vector<size_t> order(sprites.size());
  std::iota(order.begin(), order.end(), 0);
  std::stable_sort(order.begin(), order.end(), [&](size_t a, size_t b) {
    return std::pair(sprites[a].image.Height(), sprites[a].image.Width()) >
           std::pair(sprites[b].image.Height(), sprites[b].image.Width());
  });
  std::vector<PageSize> cells;
  for (size_t i : order) {
    const int around = distinct[i]->isCut ? 3 * gap : gap;
    const Image& image = sprites[i].image;
    cells.push_back({RoundUp(image.Width() + around, step), RoundUp(image.Height() + around, step)});
    if (std::max(cells.back().width, cells.back().height) > largestPage) {
      throw BuildError(distinct[i]->names[0] + " is larger than a page of an atlas");
    }
  }
  const Layout layout = Arrange(cells);

  std::vector<Image> pages;
  for (const PageSize& size : layout.pages) pages.emplace_back(size.width, size.height);
  std::vector<Place> places(sprites.size());
  for (size_t i = 0; i < order.size(); ++i) {
    Place& place = places[order[i]];
    place = layout.places[i];
    const int edge = distinct[order[i]]->isCut ? gap : 0;
    place.x += edge;
    place.y += edge;
    pages[place.page].Draw(sprites[order[i]].image, place.x, place.y, edge);
  }

  const std::string name = path.substr(path.rfind('/') + 1);
  std::string xml = Format("<Atlas name=\"{0}\" scale=\"{1}\" levels=\"{2}\">\n", name, pixelScale, levels);
  for (size_t i = 0; i < pages.size(); ++i) {
    xml += Format("  <Page file=\"{0}@{1}.png\" width=\"{2}\" height=\"{3}\"/>\n", name, i, pages[i].Width(),
                  pages[i].Height());
  }
  std::map<std::string, std::string> lines;
  for (size_t i = 0; i < pictures.size(); ++i) {
    for (const std::string& spriteName : pictures[i].names) {
      const size_t sprite = spriteOf[i];
      const std::string line = SpriteLine(spriteName, sprites[sprite], places[sprite], pictures[i].border);
      if (lines.emplace(spriteName, line).first->second != line) {
        throw BuildError(path + " has two pictures named " + spriteName);
      }
    }
  }
  for (const auto& [spriteName, line] : lines) xml += line;
  job.Write(path + ".spriteatlas", xml + "</Atlas>\n");
  WritePages(job, path, levels, std::move(pages));
}

}  // namespace Builder
