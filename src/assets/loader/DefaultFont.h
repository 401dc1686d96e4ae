#pragma once

#include <functional>

#include "foundation/loop/LocalCode.h"

namespace Nuvor::Framework {

// The font of all texts.
class DefaultFont {
 public:
  // Loads it together with the one of the chosen language, which has the letters that it lacks. Answers how
  // the default font went; when it is missing, the other one takes its place.
  static void LoadDefaultFont(std::function<void(LocalCode)> cb);
};

}  // namespace Nuvor::Framework
