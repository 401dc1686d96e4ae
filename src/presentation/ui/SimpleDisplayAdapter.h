#pragma once

#include "engine/scene/Object.h"

namespace Nuvor::Framework {

// Keeps a panel that is stretched over the screen clear of a notch at its top.
class SimpleDisplayAdapter final : public Engine::Component {
 public:
  void OnCreated() override;
};

}  // namespace Nuvor::Framework
