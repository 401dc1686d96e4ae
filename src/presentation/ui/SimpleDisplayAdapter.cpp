#include "presentation/ui/SimpleDisplayAdapter.h"

#include <algorithm>
#include <cmath>

#include "engine/ui/Canvas.h"

namespace Nuvor::Framework {

using Engine::Vector2;

void SimpleDisplayAdapter::OnCreated() {
  const Vector2 screen = Engine::Canvas::ScreenPixels(), design = Engine::Canvas::referenceSize;
  const Engine::Rectangle safe = Engine::Canvas::SafeArea();
  if (screen.y - safe.Size().y <= 1) return;
  float band = screen.y - safe.high.y;
  // Whole steps only: a little too much room is better than a covered edge.
  if (screen.x / design.x > std::floor(screen.y / design.y))
    band /= std::max(std::floor(screen.x / design.x), 1.0f);
  Engine::Box& box = Owner().AddBox();
  const Vector2 low = box.Position() - box.Pivot() * box.ExtraSize();
  box.SetOffsets(low, {0, -band});
}

}  // namespace Nuvor::Framework
