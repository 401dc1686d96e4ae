#pragma once

#include "lessons/GuideLogic_UIClikDrag.h"

namespace Nuvor::Game {

// The player taps any one of the buttons on a panel.
class GuideLogic_FreeSelect final : public GuideLogic_UIClikDrag {
 protected:
  const char* Kind() const override { return "GuideLogic_FreeSelect"; }
  void OnTap(const PointerRecord& record) override;
};

}  // namespace Nuvor::Game
