#pragma once

#include "core/events/ClockEvents.h"
#include "engine/base/Scope.h"
#include "mainscreen/UIHostView.h"

namespace Nuvor::Game {

// Dark edges and sparks lie over the house while the night passes within seconds.
class NightMagic : public Engine::Referable {
 public:
  // Once in a run.
  void Register();
  // For each screen that is made.
  void Init(UIHostView& newView) { view = newView; }

 private:
  void OnBegin(SkipNightEvent&);
  void OnEnd(SkipDayEvent&) { End(); }
  void OnDay(DayComingEvent&) { End(); }
  void End();

  Engine::Ref<UIHostView> view;
  Engine::Ref<Engine::Object> sparks;
  Engine::Scope night;
};

}  // namespace Nuvor::Game
