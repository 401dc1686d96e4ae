#pragma once

#include <string>

#include "engine/text/Label.h"
#include "engine/ui/Image.h"

namespace Nuvor::Framework {

// The colour of a thick button says what it does: green takes, blue leads on, red gives up, grey can't be
// used now.
class ButtonColor {
 public:
  // The text's outline follows the face.
  static void Set(Engine::Image& face, Engine::Label& text, const std::string& color);
};

}  // namespace Nuvor::Framework
