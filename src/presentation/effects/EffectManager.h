#pragma once

#include <functional>
#include <string>

#include "assets/loader/LoaderMgr.h"
#include "presentation/effects/Effect.h"

namespace Nuvor::Framework {

// Makes visual effects, and keeps a few of each kind that were freed for the next time.
class EffectManager {
 public:
  // `onFinishCallback` gets the effect, playing, and puts it in its place: at once when one waits to be used
  // again, else later, and never when there is none of that path. With `cache` it will wait to be used again,
  // with `autoFree` and `autoStop` it goes by itself when it is over. `doFilter` has no effect.
  static void CreateEffect(const std::string& assetPath, int layer, LoaderMgr::Priority priority, bool cache,
                           bool autoFree, bool doFilter, bool autoStop,
                           std::function<void(Engine::Ref<Effect>)> onFinishCallback);

  // On a screen, in the middle of an element or beside it. It goes by itself.
  static void PlayOn(const std::string& assetPath, Engine::Ref<Engine::Object> element,
                     Engine::Vector2 place = {0, 0});

  // In the scene, by a place in the world. It goes by itself.
  static void PlayAt(const std::string& assetPath, Engine::Vector3 place);

  // Frees all that play now. When frames are long it takes several.
  static void ClearActivateEffects();

  // Forgets those that were asked for and haven't come yet. Nobody is told.
  static void ClearLoadQueue();
  // Destroys those that wait to be used again; ClearAll also those that nobody has put in a place yet.
  static void PoolClear();
  static void ClearAll();

  // Keeps a freed one for the next time. False when there are enough of its kind.
  static bool Park(Effect& effect);

  // At the end of the program.
  static void Clear();
};

}  // namespace Nuvor::Framework
