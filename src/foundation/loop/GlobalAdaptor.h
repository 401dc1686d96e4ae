#pragma once

#include "foundation/loop/LoopAdaptor.h"
#include "foundation/loop/SingletonBehaviour.h"

namespace Nuvor::Framework {

// The hub for everything that must be done all the time: GlobalAdaptor::loopAdaptor().update.Add(...).
// Saves the preferences when the program ends.
class GlobalAdaptor final : public SingletonBehaviour<GlobalAdaptor> {
 public:
  static LoopAdaptor& loopAdaptor() { return *Instance().Owner().GetOrAdd<LoopAdaptor>(); }

  Engine::Event<> OnEnter;
  // The player pressed Escape, or a phone's back key.
  Engine::Event<> OnEscape;

  void OnFrame() override;
  void OnDisabled() override;
  void OnDestroyed() override { OnDisabled(); }
};

}  // namespace Nuvor::Framework
