/*
 * Finds the largest fully opaque rectangle by going down the rows of blocks and noting how many
 * solid blocks end there in each column. Pixels beyond the last whole block are not looked at, and
 * `block` must not be 0.
 */
#include "builder/pictures/SolidPart.h"

#include <algorithm>

namespace Builder {

static bool IsSolid(const Image& image, int left, int top, int block) {
  for (int y = top; y < top + block; ++y) {
    for (int x = left; x < left + block; ++x) {
      if (image.At(x, y)[3] != 255) return false;
    }
  }
  return true;
}

PixelBox SolidPart(const Image& image, int block) {
  const int columns = image.Width() / block, rows = image.Height() / block;
  std::vector<int> heights(columns);  // of what is solid in each column, from this row upwards
  PixelBox best;
  for (int row = 0; row < rows; ++row) {
    for (int column = 0; column < columns; ++column) {
      heights[column] = IsSolid(image, column * block, row * block, block) ? heights[column] + 1 : 0;
    }
    for (int first = 0; first < columns; ++first) {
      int height = heights[first];
      // The lowest column limits the height: 2, 3, 1 gives areas 2, 4 and 3 from the first column,
      // so two columns of height 2 win.
      for (int last = first; last < columns && height > 0; ++last) {
        height = std::min(height, heights[last]);
        const PixelBox box{first * block, (row + 1 - height) * block, (last + 1) * block, (row + 1) * block};
        if (box.Area() > best.Area()) best = box;
      }
    }
  }
  return best;
}

}  // namespace Builder
