#pragma once

#include "engine/scene/Component.h"

namespace Engine {

// The ears: sounds with a place in the world are as loud as their distance from here allows. Of several, the
// one switched on last counts.
class SoundListener final : public Component {
 public:
  // None when all are switched off.
  static Ref<SoundListener> Active();

  void OnEnabled() override;
  void OnDisabled() override;
};

}  // namespace Engine
