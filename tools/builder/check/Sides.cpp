/*
 * Lays a screen out at phone width and at 5040, and reports what reaches both sides in the first
 * layout but not in the second. Measure gathers the horizontal spans of graphics in groups of
 * like-named siblings, and Joined merges each group before its cover is judged. The canvas and the
 * screen keep the wide size afterwards.
 */
#include "builder/check/Sides.h"

#include <algorithm>
#include <map>

#include "engine/render/Picture.h"
#include "engine/text/Label.h"
#include "engine/ui/Blocker.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Viewport.h"
#include "presentation/ui/KeepsWidth.h"

namespace Builder {
namespace {

using Engine::Canvas, Engine::Graphic, Engine::Object, Engine::Vector2;

struct Span {
  float left, right;
  // Positions count from the middle, with one unit of slack at each end: a width of 1000 is
  // covered from -499 to 499.
  bool Covers(float width) const { return left <= -width / 2 + 1 && right >= width / 2 - 1; }
};

// Those that were made by one line of a template, or that one alone.
using Rows = std::map<std::pair<const Object*, std::string>, std::vector<Span>>;

void Resize(const Object& screen, float width) {
  const Vector2 size{width, Canvas::referenceSize.y};
  Canvas::SetScreen(size, {{0, 0}, size});
  screen.GetBox()->SetSize(size);
  // Run by hand once canvas and box have the new size, so that Measure finds these parts already
  // adapted to it.
  screen.EachBelow<Nuvor::Framework::KeepsWidth>([](auto& part) { part.OnFrame(); });
}

// Texts, windows, and what scrolls or is cut off end where they want.
bool IsGround(const Graphic& graphic) {
  const Object& owner = graphic.Owner();
  if (owner.GetAbove<Engine::Viewport>() || owner.GetAbove<Engine::ScrollView>()) return false;
  if (dynamic_cast<const Engine::Label*>(&graphic) || dynamic_cast<const Engine::Blocker*>(&graphic))
    return false;
  const auto* const image = dynamic_cast<const Engine::Image*>(&graphic);
  // Pictures from common/ don't count as ground; graphics that aren't images and passed the tests
  // above do.
  return !image || !Engine::WriteAttribute(image->sprite).starts_with("common/");
}

Span SpanOf(const Graphic& graphic) {
  const Object& owner = graphic.Owner();
  const Engine::Rectangle place = owner.GetBox() ? owner.GetBox()->Local() : graphic.Extent();
  const float one = owner.ToWorld({place.low, 0}).x, other = owner.ToWorld({place.high, 0}).x;
  // A mirrored or turned object can swap its ends, and Covers and Joined need left to be the
  // smaller.
  return {std::min(one, other), std::max(one, other)};
}

Rows Measure(const Object& screen) {
  Rows rows;
  screen.EachBelow<Graphic>([&](const Graphic& graphic) {
    if (!IsGround(graphic)) return;
    std::string name = graphic.Owner().Name();
    // Trailing digits go, so tile1, tile2 and tile12 under one parent share the row tile. A name
    // of digits alone becomes empty.
    name.erase(name.find_last_not_of("0123456789") + 1);
    rows[{graphic.Owner().RawParent(), name}].push_back(SpanOf(graphic));
  });
  return rows;
}

// Takes at least one span, which holds because Measure makes a row only by adding to it. Sorted by
// left end, 0 to 10, 11 to 20 and 25 to 30 join to 0 to 20: a gap of 1 is bridged, a wider one
// ends the growth.
Span Joined(std::vector<Span> spans) {
  std::ranges::sort(spans, {}, &Span::left);
  Span joined = spans.front();
  for (const Span& span : spans) {
    if (span.left <= joined.right + 1) joined.right = std::max(joined.right, span.right);
  }
  return joined;
}

}  // namespace

void CheckSides(const std::string& path, const Object& screen, Problems& problems) {
  constexpr float phone = Canvas::referenceSize.x, widest = 5040;
  Resize(screen, phone);
  const Rows narrow = Measure(screen);
  Resize(screen, widest);
  const Rows wide = Measure(screen);
  for (const auto& [row, spans] : narrow) {
    // The same objects are measured twice, so parent and name find the row again; at expects it in
    // both layouts.
    if (Joined(spans).Covers(phone) && !Joined(wide.at(row)).Covers(widest))
      problems.Add(path, "\"{0}\" ends before a wide window does", row.second);
  }
}

}  // namespace Builder
