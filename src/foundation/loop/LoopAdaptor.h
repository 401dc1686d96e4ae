#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

namespace Nuvor::Framework {

// Passes on what the engine tells a component, for code that is none: `hub.update.Add(...)`. Who joins or
// leaves a list while it is called counts from the next time. A handler that fails ends the call of its list.
class LoopAdaptor : public Engine::Component {
 public:
  using List = Engine::Event<LoopAdaptor&>;

  List onCreate, onStart;
  List update;       // every frame
  List fixedUpdate;  // every 0.02 s of real time
  List afterUpdate;  // every frame, when everything has moved
  List onEnable, onDisable, onDestroy;
  Engine::Event<bool> onApplicationPause;  // false when it goes on

  // One more handler, called behind onDisable. Empty for none.
  void OnClearAttachSound(List::Handler handler) { onClearAttachSound = std::move(handler); }

  // Empties all lists but fixedUpdate.
  virtual void ClearEvent();

  void OnCreated() override { onCreate.Raise(*this); }
  void OnStarted() override { onStart.Raise(*this); }
  void OnFrame() override { update.Raise(*this); }
  void OnFixedStep() override { fixedUpdate.Raise(*this); }
  void OnAfterFrame() override { afterUpdate.Raise(*this); }
  void OnEnabled() override { onEnable.Raise(*this); }
  void OnDisabled() override;
  void OnDestroyed() override;
  // Also for others who know of a pause: an advert that covers the game.
  void OnPaused(bool paused) override { onApplicationPause.Raise(paused); }

 private:
  List::Handler onClearAttachSound;
};

}  // namespace Nuvor::Framework
