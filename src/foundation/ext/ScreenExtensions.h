#pragma once

#include "engine/ui/Canvas.h"

namespace Nuvor::Framework {

// The screen in the units that screens are laid out in. 720 by 1280 of them always fit; a longer or wider
// screen has more. Read it when it is needed: players may change the window's size.
class ScreenExtensions {
 public:
  using Vector2 = Engine::Vector2;

  static Vector2 StandResolution() { return Engine::Canvas::referenceSize; }
  static Vector2 ScreenArea() { return Engine::Canvas::LogicalSize(); }
  // Without notches and rounded corners.
  static Vector2 SafeArea() { return Engine::Canvas::SafeArea().Size() / Engine::Canvas::PixelsPerUnit(); }

  // A place that was chosen on a screen of 720 by 1280, moved to where it belongs on this one.
  static Vector2 AdjustScreenPos(Vector2 screenPoint);
  // The units of a screen of so many pixels.
  static Vector2 ConvertLogic(float width, float height);

  // Whether something is cut out of the screen, and how much.
  static bool IsStrangeScreen();
  static float StrangeHeight() { return Strange().y; }
  static float StrangeWidth() { return Strange().x; }

  // Width by height.
  static float Ratio();
  // False for a screen of 16 by 9 lying on its side.
  static bool ToAdaptor() { return Ratio() < 1.7f || Ratio() > 1.8f; }
  // What there is beyond 720 by 1280.
  static float HorizontalDiff() { return ToAdaptor() ? ScreenArea().x - StandResolution().x : 0; }
  static float VerticalDiff() { return ToAdaptor() ? ScreenArea().y - StandResolution().y : 0; }

 private:
  static void Print();
  static Vector2 Strange() { return IsStrangeScreen() ? ScreenArea() - SafeArea() : Vector2(0); }
};

}  // namespace Nuvor::Framework
