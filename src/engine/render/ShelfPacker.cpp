/*
 * Rectangles are placed by splitting and given back by merging, with no drawing involved. Add
 * picks a shelf, cuts it to measure if it is empty, then splits a free span in it; Remove frees
 * the span and joins free spans, then empty shelves. Both depend on the vectors being in order and
 * without gaps, so that neighbours there are neighbours in the square. A shelf's widestFree must
 * be measured again after each change to its spans.
 */
#include "engine/render/ShelfPacker.h"

#include <algorithm>

namespace Engine {

ShelfPacker::ShelfPacker(int size, int step) : size(size), step(step) { shelves = {FreshShelf(0, size)}; }

ShelfPacker::Shelf ShelfPacker::FreshShelf(int y, int height) const {
  return {y, height, {{0, size, false}}, size};
}

void ShelfPacker::Shelf::MeasureFree() {
  widestFree = 0;
  for (const Span& span : spans) {
    if (!span.taken) widestFree = std::max(widestFree, span.width);
  }
}

std::optional<ShelfPacker::Cell> ShelfPacker::Add(int width, int height) {
  width = RoundUp(width);
  height = RoundUp(height);

  // The lowest shelf that is high enough; an empty one can be made to measure.
  auto best = shelves.end();
  for (auto shelf = shelves.begin(); shelf != shelves.end(); ++shelf) {
    if (shelf->height < height || shelf->widestFree < width) continue;
    // For a height of 20, a shelf in use may be up to 30 high; one of 31 is refused.
    const bool wasteful = shelf->height > height + height / 2 && !shelf->IsEmpty();
    if (!wasteful && (best == shelves.end() || shelf->height < best->height)) best = shelf;
  }
  if (best == shelves.end()) return std::nullopt;

  const bool isCut = best->IsEmpty() && best->height > height;
  if (isCut) {
    const Shelf rest = FreshShelf(best->y + height, best->height - height);
    best->height = height;
    // The insertion may move all shelves, so `best` is taken anew from its result.
    best = shelves.insert(best + 1, rest) - 1;
  }

  auto& spans = best->spans;
  const auto span =
      std::ranges::find_if(spans, [&](const Span& span) { return !span.taken && span.width >= width; });
  // Worked out before the span is overwritten, and before the insertion makes its iterator
  // invalid.
  const Span rest{span->x + width, span->width - width, false};
  const Cell cell{{span->x, best->y}, isCut ? best->y + height : 0};
  *span = {span->x, width, true};
  if (rest.width > 0) spans.insert(span + 1, rest);
  best->MeasureFree();
  return cell;
}

// The place must still be taken: neither search checks that it found something.
void ShelfPacker::Remove(glm::ivec2 place) {
  const auto shelf = std::ranges::find(shelves, place.y, &Shelf::y);
  auto& spans = shelf->spans;
  auto span = std::ranges::find(spans, place.x, &Span::x);
  span->taken = false;
  if (span + 1 != spans.end() && !span[1].taken) {
    span->width += span[1].width;
    spans.erase(span + 1);
  }
  // The left neighbour comes last, because joining it erases `span` itself.
  if (span != spans.begin() && !span[-1].taken) {
    span[-1].width += span->width;
    spans.erase(span);
  }
  shelf->MeasureFree();
  if (!shelf->IsEmpty()) return;

  auto first = shelf, last = shelf;
  if (first != shelves.begin() && first[-1].IsEmpty()) --first;
  if (last + 1 != shelves.end() && last[1].IsEmpty()) ++last;
  // The first of the run has a free span of full width already, so only its height has to grow.
  first->height = last->y + last->height - first->y;
  shelves.erase(first + 1, last + 1);
}

}  // namespace Engine
