#pragma once

#include "foundation/input/EventAdaptor.h"

namespace Nuvor::Framework {

// The cross of a window. Escape taps it, too.
class Cross final : public Engine::Component {
 public:
  void OnCreated() override;
};

// The dark ground around a window: a tap on it does what the window's cross does, where there is one.
class Shade final : public Engine::Component {
 public:
  void OnCreated() override;

 private:
  void Tap(FirmWare::EventAdaptor&, const Engine::PointerRecord& record);
};

}  // namespace Nuvor::Framework
