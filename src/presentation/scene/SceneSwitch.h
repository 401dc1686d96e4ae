#pragma once

#include <string>

#include "engine/base/Delegate.h"
#include "engine/scene/Object.h"
#include "foundation/events/Event.h"

namespace Nuvor::Game {

// The clouds have closed, and are away again: told by their clip.
struct SceneSwitchCloseAniFinishEvent : Framework::Event {
  int32_t step = 0;
};

// Clouds that cover the screen while one place takes the turn of another.
class SceneSwitch {
 public:
  // Once in a run.
  static void Register();

  // Holds the player's taps. The clouds close, and the action runs when nothing else can be seen any more.
  // They stay until they may open.
  static void DisplaySceneSwitchClose(Engine::Delegate<void()> covered);
  // The new place is ready: the clouds open, as soon as they have closed. Without clouds nothing
  // happens.
  static void SceneSwitchSetTriggerOpen();

  // Between the clouds that close now a lorry is on its way, for a second at least. `mark` stands on the
  // signpost; `arrived` is called when they begin to part.
  static void Travel(const std::string& mark, Engine::Delegate<void()> arrived);

  // What is shown of the new place before anything else may happen there.
  static inline Engine::Ref<Engine::Object> welcome;

  // No clouds are to be seen, and no welcome.
  static bool IsOpen();
};

}  // namespace Nuvor::Game
