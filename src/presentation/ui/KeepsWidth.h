#pragma once

#include "engine/scene/Object.h"

namespace Nuvor::Framework {

// For elements that hang on the sides of the screen, or are stretched between them: in wide windows they stay
// where they are on a phone, as if the screen ended there.
class KeepsWidth final : public Engine::Component {
 public:
  void OnCreated() override;
  void OnFrame() override { Fit(); }  // players change the window's size

 private:
  void Fit();

  float left = 0, right = 0;  // offsets on a phone
  float spare = 0;            // that the screen has now
};

}  // namespace Nuvor::Framework
