#pragma once

#include "engine/base/Record.h"
#include "engine/scene/Component.h"

namespace Nuvor::Game {

// What the camera sees of the street, in units of the world.
struct StreetView {
  float left = 0, right = 0, low = 0;

  static StreetView Get();
};

// Somebody who passes the house, for the eye alone: from one side of the view to the other, and is gone.
class PasserBy final : public Engine::Component {
 public:
  static constexpr float margin = 1.8f;  // beyond the view, where nobody sees him come

  float speed = 0.8f;  // units a second
  float pace = 1;      // the part of it that he goes just now

  // From a place in the world. He is painted looking left.
  void SetOut(float x, bool toRight);
  void OnFrame() override;

  static constexpr auto Fields() { return Engine::FieldList(Engine::Field{"speed", 1, &PasserBy::speed}); }
};

}  // namespace Nuvor::Game
