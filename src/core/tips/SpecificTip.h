#pragma once

#include "core/tips/TipItem.h"

namespace Nuvor::Game {

// A message that stands still for a moment.
class SpecificTip final : public TipItem {
 public:
  static Engine::NodeList<SpecificTip> Nodes() {
    return {{"", &SpecificTip::Root}, {"label_gesture", &SpecificTip::Content}};
  }

  void Init(uint32_t lang) {
    Content->SetLang(lang);
    time = 3;
  }
  void Step(float seconds) override {
    time -= seconds;
    if (time <= 0) state = State::Hide;
  }
  void Enforce2Hide() override { state = State::Hide; }
};

}  // namespace Nuvor::Game
