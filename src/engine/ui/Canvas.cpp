/*
 * Holds the screen's measures, fits canvases to them, converts between elements and pixels, and
 * draws a canvas from its list of steps. SetScreen changes the shared record and then fits the
 * active canvases; one that is enabled later catches up in OnEnabled. Conversions go through a
 * view, which is empty on the screen and comes from a camera in the world. DrawContent follows the
 * nested steps and keeps the alpha and the clips in balance.
 */
#include "engine/ui/Canvas.h"

#include <algorithm>
#include <glm/common.hpp>

#include "engine/base/Guard.h"
#include "engine/render/DrawList.h"
#include "engine/render/Graphic.h"
#include "engine/render/Painter.h"
#include "engine/ui/Group.h"

namespace Engine {
namespace {

struct Screen {
  Vector2 pixels = Canvas::referenceSize;
  Rectangle safeArea{{0, 0}, Canvas::referenceSize};
};
// Initialized at compile time, so it already holds the reference size for code that runs before
// main.
constinit Screen screen;

std::vector<Canvas*>& ActiveList() {
  // Never destroyed, so a canvas that is disabled while the program ends still finds the list.
  static std::vector<Canvas*>& list = *new std::vector<Canvas*>;
  return list;
}

Affine ViewOf(const Object& element) {
  const Ref<Canvas> canvas = element.GetAbove<Canvas>();
  return canvas ? canvas->View() : Affine();
}

}  // namespace

// --- The screen

Vector2 Canvas::ScreenPixels() { return screen.pixels; }
Rectangle Canvas::SafeArea() { return screen.safeArea; }
Vector2 Canvas::LogicalSize() { return screen.pixels / PixelsPerUnit(); }

float Canvas::PixelsPerUnit() {
  // The smaller ratio lets the reference size fit both ways: 1440 x 2000 pixels give min(2,
  // 1.5625) = 1.5625, and a logical size of 921.6 x 1280.
  return std::min(screen.pixels.x / referenceSize.x, screen.pixels.y / referenceSize.y);
}

void Canvas::SetScreen(Vector2 pixels, const Rectangle& safeArea) {
  // At least one pixel each way keeps PixelsPerUnit above 0, by which LogicalSize divides.
  screen = {glm::max(pixels, Vector2(1)), safeArea};
  for (Canvas* const canvas : ActiveList()) canvas->FitScreen();
}

void Canvas::FitScreen() {
  // A canvas below another one keeps its own size, and one with a camera is not bound to the
  // screen.
  if (!IsOnScreen() || &Topmost() != this) return;
  Box& box = *Owner().GetBox();
  box.SetSize(LogicalSize());
  Owner().SetScale(PixelsPerUnit());
  // The object lies at its box's pivot. On 1440 x 2000 pixels a pivot in the middle puts it at
  // (720, 1000), so that the box begins at pixel (0, 0).
  Owner().SetWorldPosition(Vector3(screen.pixels * box.Pivot(), 0));
}

// --- Elements and pixels

Vector2 Canvas::ToPixel(const Object& element, Vector2 point) {
  return Vector2(ViewOf(element).Point(element.ToWorld(Vector3(point, 0))));
}

std::optional<Vector2> Canvas::FromPixel(const Object& element, Vector2 pixel) {
  return FromPixel(element, pixel, ViewOf(element));
}

std::optional<Vector2> Canvas::FromPixel(const Object& element, Vector2 pixel, const Affine& view) {
  const Affine space = view * element.World();
  // The determinant of the two axes. It is 0 when the element is seen edge-on, is scaled to
  // nothing or has an all-zero view; no single point belongs to the pixel then.
  const float area = space.x.x * space.y.y - space.x.y * space.y.x;
  if (area == 0) return std::nullopt;
  const Vector2 way = pixel - Vector2(space.origin);
  // Solves for both coordinates with the inverse of the axes. With axes (2, 0) and (0, 4), a way
  // of (10, 8) gives (40, 16) / 8 = (5, 2).
  return Vector2(way.x * space.y.y - way.y * space.y.x, way.y * space.x.x - way.x * space.x.y) / area;
}

bool Canvas::Covers(const Object& element, Vector2 pixel) { return Covers(element, pixel, ViewOf(element)); }

bool Canvas::Covers(const Object& element, Vector2 pixel, const Affine& view) {
  if (!element.GetBox()) return false;
  const std::optional<Vector2> point = FromPixel(element, pixel, view);
  return point && element.GetBox()->Local().Contains(*point);
}

// --- The canvas itself

const std::vector<Canvas*>& Canvas::Active() { return ActiveList(); }

const Canvas& Canvas::Topmost() const {
  const Canvas* canvas = this;
  // Climbs until a canvas names a camera or none is above. The search goes on from the parent, so
  // a canvas cannot find itself.
  while (canvas->camera.empty()) {
    const Object* const parent = canvas->Owner().RawParent();
    const Ref<Canvas> above = parent ? parent->GetAbove<Canvas>() : nullptr;
    if (!above) break;
    canvas = above.Get();
  }
  return *canvas;
}

Affine Canvas::View() const {
  if (IsOnScreen()) return {};
  for (const Camera* const known : DrawList::Cameras()) {
    if (IsSeenBy(*known) && known->Shows(Owner().Layer())) return known->View(Owner().WorldPosition());
  }
  // With zero axes the determinant in FromPixel is 0, so an unseen canvas covers no pixel.
  return {Vector3(0), Vector3(0), Vector3(0), Vector3(0)};
}

void Canvas::OnEnabled() {
  ActiveList().push_back(this);
  // SetScreen reaches only active canvases, so changes made while this one was off are made up for
  // here.
  FitScreen();
}

void Canvas::OnDisabled() { std::erase(ActiveList(), this); }

bool Canvas::IsSeenBy(const Camera& seeing) const { return seeing.Owner().Name() == Topmost().camera; }

// Bubbles and texts may stick out of the canvas itself.
Rectangle Canvas::Extent() const {
  constexpr Vector2 overhang(400);
  const Rectangle own = Owner().GetBox()->Local();
  return {own.low - overhang, own.high + overhang};
}

void Canvas::DrawContent(Painter& painter) {
  using Kind = CanvasContent::Kind;
  painter.SetDensity(IsOnScreen() ? PixelsPerUnit() : 0);
  // Kept before the loop, because the steps replace the painter's space and each needs the
  // original view.
  const Affine view = painter.Space();
  const auto& steps = Content();
  for (size_t i = 0; i < steps.size(); ++i) {
    Component& component = *steps[i].component;
    switch (steps[i].kind) {
      case Kind::Graphic:
        painter.SetSpace(view * component.Owner().World());
        Guarded([&] { static_cast<Graphic&>(component).Draw(painter); },
                [&] { return component.Describe(); });
        break;
      case Kind::Group:
        // The old alpha is stored rather than divided out later, which would fail for a group with
        // alpha 0.
        alphas.push_back(painter.Alpha());
        painter.SetAlpha(painter.Alpha() * static_cast<Group&>(component).alpha);
        // Skips what an invisible group holds, but not its end: with the partner at 9, `i` becomes
        // 8 and the loop goes on at 9, where the alpha is restored. Viewports within are skipped
        // whole, so no clip is left open.
        if (painter.Alpha() <= 0) i = steps[i].partner - 1;
        break;
      case Kind::GroupEnd:
        painter.SetAlpha(alphas.back());
        alphas.pop_back();
        break;
      case Kind::Viewport:
        // The clip rectangle is given in the viewport's own space, so that has to be set first.
        painter.SetSpace(view * component.Owner().World());
        painter.PushClip(component.Owner().GetBox()->Local());
        break;
      case Kind::ViewportEnd:
        painter.PopClip();
        break;
    }
  }
}

}  // namespace Engine
