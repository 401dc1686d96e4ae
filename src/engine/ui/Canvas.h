#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/render/Camera.h"
#include "engine/render/DrawBlock.h"
#include "engine/ui/CanvasContent.h"

namespace Engine {

// Shows the elements below its object, from back to front in tree order: on the screen, or in the world when
// it names a camera. A canvas below another one belongs to the same screen or camera, but has an order of its
// own. The topmost canvas of the screen covers all of it; its units are logical pixels.
class Canvas : public DrawBlock {
 public:
  // Name of the camera's object. To be set before the canvas becomes active: without a camera it moves to the
  // screen.
  std::string camera;

  // --- The screen. Pixels count from the lower left corner.

  // This much always fits on the screen.
  static constexpr Vector2 referenceSize{720, 1280};
  static Vector2 ScreenPixels();
  static Rectangle SafeArea();  // in pixels, without notch and rounded corners
  static Vector2 LogicalSize();
  static float PixelsPerUnit();
  // Fits all canvases of the screen again. For the main loop and tests.
  static void SetScreen(Vector2 pixels, const Rectangle& safeArea);

  // --- Elements and pixels

  // The pixel that shows a point of the element's own space.
  static Vector2 ToPixel(const Object& element, Vector2 point = {0, 0});
  // The point of the element's own space at a pixel; none when the element has no extent on the screen.
  static std::optional<Vector2> FromPixel(const Object& element, Vector2 pixel);
  static bool Covers(const Object& element, Vector2 pixel);

  // The same with a view that is known already.
  static std::optional<Vector2> FromPixel(const Object& element, Vector2 pixel, const Affine& view);
  static bool Covers(const Object& element, Vector2 pixel, const Affine& view);

  // From the world to pixels; all zero while no camera shows it.
  Affine View() const;

  const std::vector<CanvasContent::Step>& Content() const { return content.Of(Owner()); }

  // All that are active now.
  static const std::vector<Canvas*>& Active();

  void OnCreated() override { Owner().AddBox(); }
  void OnEnabled() override;
  void OnDisabled() override;

  bool IsOnScreen() const override { return Topmost().camera.empty(); }
  bool IsSeenBy(const Camera& seeing) const override;
  Rectangle Extent() const override;
  void DrawContent(Painter& painter) override;

  static constexpr auto Fields() {
    return FieldList(Field{"camera", 1, &Canvas::camera}, Field{"order", 2, &Canvas::order});
  }

 private:
  const Canvas& Topmost() const;  // the one that belongs to the screen or a camera
  void FitScreen();

  mutable CanvasContent content;
  std::vector<float> alphas;  // around the groups that are being drawn; kept for its memory
};

}  // namespace Engine
