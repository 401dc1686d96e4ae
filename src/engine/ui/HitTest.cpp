/*
 * Goes through the active canvases from front to back and through the content of each from its
 * last step to its first, and hands the elements under the pixel to a visitor. Walk sorts the
 * canvases as layers and stops as soon as the visitor returns false. First stops at the first hit,
 * and Reaches compares that hit with the element it was asked about.
 */
#include "engine/ui/HitTest.h"

#include <algorithm>
#include <tuple>
#include <vector>

#include "engine/render/Graphic.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Group.h"

namespace Engine {
namespace {

struct Layer {
  bool isOnScreen;
  int32_t order;
  float nearness;
  int32_t treeOrder;
  const Canvas* canvas;
  Affine view;

  explicit Layer(const Canvas& canvas)
      : isOnScreen(canvas.IsOnScreen()),
        order(canvas.order),
        nearness(0),
        treeOrder(canvas.Owner().TreeOrder()),
        canvas(&canvas),
        view(canvas.View()) {
    // Canvases on the screen keep 0, so among those of equal order the place in the tree decides.
    if (!isOnScreen) nearness = -view.Point(canvas.Owner().WorldPosition()).z;
  }
  // Reversed on purpose: std::sort then puts the greatest first, so order 5 comes before order 2.
  bool operator<(const Layer& behind) const {
    return std::tie(isOnScreen, order, nearness, treeOrder) >
           std::tie(behind.isOnScreen, behind.order, behind.nearness, behind.treeOrder);
  }
};

// False when the visitor has seen enough.
bool WalkCanvas(const Canvas& canvas, const Affine& view, Vector2 pixel, FunctionRef<bool(Object&)> visit) {
  using Kind = CanvasContent::Kind;
  const auto& steps = canvas.Content();
  const Object* last = nullptr;
  for (size_t i = steps.size(); i-- > 0;) {
    Component& component = *steps[i].component;
    Object& element = component.Owner();
    if (steps[i].kind == Kind::Graphic) {
      // An element with several graphics in a row is visited once.
      const bool isHit = static_cast<Graphic&>(component).hit && &element != last;
      if (!isHit || !Canvas::Covers(element, pixel, view)) continue;
      last = &element;
      if (!visit(element)) return false;
    } else if (steps[i].kind == Kind::GroupEnd) {
      // Jumps to the other end of the pair, so the loop goes on before it and skips what lies
      // between.
      if (!static_cast<Group&>(component).takesHits) i = steps[i].partner;
    } else if (steps[i].kind == Kind::ViewportEnd) {
      if (!Canvas::Covers(element, pixel, view)) i = steps[i].partner;
    }
  }
  return true;
}

}  // namespace

void HitTest::Walk(Vector2 pixel, FunctionRef<bool(Object&)> visit) {
  // Shared by all calls to spare allocations, so a visitor must not start another Walk: that would
  // clear the list in use.
  static std::vector<Layer>& layers = *new std::vector<Layer>;
  layers.clear();
  for (const Canvas* const canvas : Canvas::Active()) {
    if (canvas->Owner().TreeOrder() >= 0) layers.emplace_back(*canvas);  // not destroyed in this frame
  }
  std::sort(layers.begin(), layers.end());
  for (const Layer& layer : layers) {
    if (!WalkCanvas(*layer.canvas, layer.view, pixel, visit)) return;
  }
}

Object* HitTest::First(Vector2 pixel) {
  Object* first = nullptr;
  Walk(pixel, [&](Object& element) {
    first = &element;
    return false;
  });
  return first;
}

bool HitTest::Reaches(const Object& element) {
  const Object* const hit = First(Canvas::ToPixel(element, element.GetBox()->Local().Middle()));
  return hit && hit->IsBelow(element);
}

}  // namespace Engine
