/*
 * Flattens the objects of a canvas into a list of steps and keeps it while the tree's shape
 * allows. Of compares versions and rebuilds if needed; Collect walks the tree depth first, Begin
 * opens groups and viewports, and EndTo closes them. The stack `open` links these three and is
 * empty again after a rebuild. Steps name their partners by index, which stays valid while the
 * list grows.
 */
#include "engine/ui/CanvasContent.h"

#include <algorithm>

#include "engine/render/Graphic.h"
#include "engine/scene/ByClass.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "engine/ui/Viewport.h"

namespace Engine {
namespace {

enum class Part : uint8_t { Other, Graphic, Group, Viewport, Canvas };

Part PartOf(const std::unique_ptr<Component>& component) {
  static auto& known = *new ByClass<Part>([](const Component& first) {
    if (dynamic_cast<const Graphic*>(&first)) return Part::Graphic;
    if (dynamic_cast<const Group*>(&first)) return Part::Group;
    if (dynamic_cast<const Viewport*>(&first)) return Part::Viewport;
    if (dynamic_cast<const Canvas*>(&first)) return Part::Canvas;
    return Part::Other;
  });
  return known.Of(*component);
}

}  // namespace

const std::vector<CanvasContent::Step>& CanvasContent::Of(const Object& canvas) {
  // Nothing has changed in any tree since the last call, so no versions need comparing.
  if (shape == Object::ShapeVersion()) return steps;
  uint64_t changed = canvas.Shape();
  // Ancestors count only with their own shape, so changes in their other branches do not cost a
  // rebuild.
  for (const Object* above = canvas.RawParent(); above; above = above->RawParent())
    changed = std::max(changed, above->OwnShape());
  const bool holds = changed <= shape;
  // Moved on even when the steps hold, so the next call can return at once. Steps from 40 with a
  // newest change of 38 still hold at 45, and are then marked 45.
  shape = Object::ShapeVersion();
  if (holds) return steps;
  steps.clear();
  // These go from the nearest ancestor outwards; group alphas multiply to the same value in either
  // order.
  for (const Object* above = canvas.RawParent(); above; above = above->RawParent()) Begin(*above);
  Collect(canvas);
  EndTo(0);
  return steps;
}

void CanvasContent::Collect(const Object& object) {
  const size_t outer = open.size();
  // Comes before the graphics, so that an object's group or viewport also acts on its own
  // graphics. Children follow later and are drawn over them.
  Begin(object);
  for (const auto& component : object.Components()) {
    if (component->IsActive() && PartOf(component) == Part::Graphic) {
      steps.push_back({Kind::Graphic, 0, component.get()});
    }
  }
  for (const auto& child : object.ChildList()) {
    // A child with a canvas is left out with all below it, even while that canvas is switched off.
    if (child->IsActive() && !std::ranges::count(child->Components(), Part::Canvas, PartOf)) Collect(*child);
  }
  EndTo(outer);
}

void CanvasContent::Begin(const Object& object) {
  for (const auto& component : object.Components()) {
    if (!component->IsActive()) continue;
    const Part part = PartOf(component);
    if (part != Part::Group && part != Part::Viewport) continue;
    open.push_back(static_cast<uint32_t>(steps.size()));
    steps.push_back({part == Part::Group ? Kind::Group : Kind::Viewport, 0, component.get()});
  }
}

void CanvasContent::EndTo(size_t count) {
  for (; open.size() > count; open.pop_back()) {
    Step& beginning = steps[open.back()];
    // Links both ways: a group begun at 2 and ended at 7 gets partner 7, and its end gets 2. The
    // reference must not be used after the push below, which may move the steps.
    beginning.partner = static_cast<uint32_t>(steps.size());
    const Kind end = beginning.kind == Kind::Group ? Kind::GroupEnd : Kind::ViewportEnd;
    steps.push_back({end, open.back(), beginning.component});
  }
}

}  // namespace Engine
