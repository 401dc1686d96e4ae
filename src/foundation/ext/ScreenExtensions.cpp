/*
 * Converts between pixels, the standard layout size and the units of the present screen. The
 * figures are read from the canvas at each call; the log gets them once, at the first
 * AdjustScreenPos.
 */
#include "foundation/ext/ScreenExtensions.h"

#include <algorithm>

#include "foundation/log/ULogger.h"

namespace Nuvor::Framework {

using Engine::Vector2;

// The log tells once what the places are adjusted to.
Vector2 ScreenExtensions::AdjustScreenPos(Vector2 screenPoint) {
  [[maybe_unused]] static const bool isTold = (Print(), true);
  return screenPoint * ScreenArea() / StandResolution();
}

Vector2 ScreenExtensions::ConvertLogic(float width, float height) {
  // The tighter side sets the scale: 1080 by 2400 pixels are 1.5 and 1.875 times 720 by 1280, so
  // the result is 720 by 1600.
  const Vector2 pixels(width, height), share = pixels / StandResolution();
  return pixels / std::min(share.x, share.y);
}

bool ScreenExtensions::IsStrangeScreen() {
  // A difference of up to one unit doesn't count as a cut.
  const Vector2 cut = ScreenArea() - SafeArea();
  return cut.x > 1 || cut.y > 1;
}

float ScreenExtensions::Ratio() {
  const Vector2 pixels = Engine::Canvas::ScreenPixels();
  return pixels.x / pixels.y;
}

void ScreenExtensions::Print() {
  const Vector2 pixels = Engine::Canvas::ScreenPixels(), area = ScreenArea(), safe = SafeArea();
  FirmWare::ULogger::Dbg(
      0,
      "屏幕信息转换后结果:\n原分辨率:{0} x {1}\n屏幕区域:{2} x {3}\n安全区域:{4} x {5}\n"
      "是否异形屏:{6}\n刘海高度:{7}\n刘海宽度:{8}\n横向差:{9}\n纵向差:{10}\n分辨率比例:{11}",
      pixels.x, pixels.y, area.x, area.y, safe.x, safe.y, IsStrangeScreen(), StrangeHeight(), StrangeWidth(),
      HorizontalDiff(), VerticalDiff(), Ratio());
}

}  // namespace Nuvor::Framework
