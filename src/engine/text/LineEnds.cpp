/*
 * Chooses all line ends of a paragraph together, by the least total cost, instead of filling one
 * line after the other. Choose lists the places where a line may end, fills a table with the best
 * way to reach each place in each number of lines, and then follows the stored starts back from
 * the paragraph's end.
 */
#include "engine/text/LineEnds.h"

#include <limits>

namespace Engine {
namespace {

constexpr float impossible = std::numeric_limits<float>::infinity();

// Two lines may rather be as different as 4 and 10 than part a phrase. Parting a word costs more than any
// difference.
constexpr float costWithinPhrase = 0.35f, costInWord = 3;

}  // namespace

std::span<const size_t> LineEnds::Choose(std::span<const ShapedText::Glyph> paragraph, const Wanted& wanted) {
  FindPlaces(paragraph);
  ways.assign(places.size(), {impossible, 0});
  // With no lines only the beginning is reached; the other places of this row stay impossible.
  ways[0].cost = 0;
  for (size_t line = 1; line <= wanted.lines; ++line) {
    for (size_t place = 0; place < places.size(); ++place) ways.push_back(Best(line, place, wanted));
  }
  if (ways.back().cost == impossible) return {};
  ends.resize(wanted.lines);
  size_t place = places.size() - 1;
  for (size_t line = wanted.lines; line > 0; --line) {
    ends[line - 1] = places[place].end;
    place = ways[line * places.size() + place].lastStart;
  }
  return ends;
}

void LineEnds::FindPlaces(std::span<const ShapedText::Glyph> paragraph) {
  places.assign(1, {});
  Place place;
  for (const ShapedText::Glyph& glyph : paragraph) {
    ++place.end;
    place.width += glyph.advance;
    // Stops at the last glyph that is no blank, so blanks at a line's end take no room.
    if (!glyph.isBlank) place.solidWidth = place.width;
    const bool isLast = place.end == paragraph.size();
    place.cost = glyph.breakAfter == ShapedText::Break::InWord ? costInWord : costWithinPhrase;
    if (glyph.endsPhrase || isLast) place.cost = 0;
    if (glyph.breakAfter != ShapedText::Break::Never || isLast) places.push_back(place);
  }
}

LineEnds::Way LineEnds::Best(size_t line, size_t place, const Wanted& wanted) const {
  const Place& end = places[place];
  const bool isFree = wanted.lastMayBeShorter && line == wanted.lines;
  Way best{impossible, 0};
  for (size_t start = place; start-- > 0;) {
    const float width = end.solidWidth - places[start].width;
    // Relies on advances not being negative: an earlier start then never makes the line narrower,
    // and the search can end.
    if (width > wanted.widest) break;
    // Where 10 is ideal, a line of 8 costs 0.04 and one of 5 costs 0.25.
    const float off = isFree ? 0 : width / wanted.ideal - 1;
    const float cost = ways[(line - 1) * places.size() + start].cost + off * off + end.cost;
    if (cost < best.cost) best = {cost, start};
  }
  return best;
}

}  // namespace Engine
