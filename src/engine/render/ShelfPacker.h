#pragma once

#include <glm/ext/vector_int2.hpp>
#include <optional>
#include <vector>

namespace Engine {

// Finds room for rectangles in a square, and gives it back. Rows of similar height ("shelves") are filled
// from the left; a shelf that becomes empty joins its empty neighbours.
class ShelfPacker {
 public:
  // Places are multiples of `step`.
  explicit ShelfPacker(int size, int step = 1);

  struct Cell {
    glm::ivec2 place;
    int newEnd;  // where a shelf ends that was cut off for it; 0 when it stands on an old one
  };
  // None when there is no room.
  std::optional<Cell> Add(int width, int height);

  // Takes a place that Add gave.
  void Remove(glm::ivec2 place);

  bool IsEmpty() const { return shelves.size() == 1 && shelves[0].IsEmpty(); }

 private:
  struct Span {
    int x, width;
    bool taken;
  };
  struct Shelf {
    int y, height;
    std::vector<Span> spans;  // without gaps, never two free ones side by side
    int widestFree;

    bool IsEmpty() const { return spans.size() == 1 && !spans[0].taken; }
    void MeasureFree();
  };

  int RoundUp(int length) const { return (length + step - 1) / step * step; }
  Shelf FreshShelf(int y, int height) const;

  int size, step;
  std::vector<Shelf> shelves;  // from the top, without gaps
};

}  // namespace Engine
