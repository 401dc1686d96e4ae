#include "engine/ui/CanvasContent.h"

#include <algorithm>

#include "engine/render/Graphic.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"
#include "engine/ui/Viewport.h"

namespace Engine {

const std::vector<CanvasContent::Step>& CanvasContent::Of(const Object& canvas) {
  if (shape == Object::ShapeVersion()) return steps;
  uint64_t changed = canvas.Shape();
  for (const Object* above = canvas.RawParent(); above; above = above->RawParent())
    changed = std::max(changed, above->OwnShape());
  const bool holds = changed <= shape;
  shape = Object::ShapeVersion();
  if (holds) return steps;
  steps.clear();
  for (const Object* above = canvas.RawParent(); above; above = above->RawParent()) Begin(*above);
  Collect(canvas);
  EndTo(0);
  return steps;
}

void CanvasContent::Collect(const Object& object) {
  const size_t outer = open.size();
  Begin(object);
  for (const auto& component : object.Components()) {
    if (component->IsActive() && dynamic_cast<Graphic*>(component.get())) {
      steps.push_back({Kind::Graphic, 0, component.get()});
    }
  }
  for (const auto& child : object.ChildList()) {
    if (child->IsActive() && !child->Get<Canvas>()) Collect(*child);
  }
  EndTo(outer);
}

void CanvasContent::Begin(const Object& object) {
  for (const auto& component : object.Components()) {
    if (!component->IsActive()) continue;
    const bool isGroup = dynamic_cast<Group*>(component.get());
    if (!isGroup && !dynamic_cast<Viewport*>(component.get())) continue;
    open.push_back(static_cast<uint32_t>(steps.size()));
    steps.push_back({isGroup ? Kind::Group : Kind::Viewport, 0, component.get()});
  }
}

void CanvasContent::EndTo(size_t count) {
  for (; open.size() > count; open.pop_back()) {
    Step& beginning = steps[open.back()];
    beginning.partner = static_cast<uint32_t>(steps.size());
    const Kind end = beginning.kind == Kind::Group ? Kind::GroupEnd : Kind::ViewportEnd;
    steps.push_back({end, open.back(), beginning.component});
  }
}

}  // namespace Engine
