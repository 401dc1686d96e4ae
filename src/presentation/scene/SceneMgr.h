#pragma once

#include <functional>
#include <string>
#include <vector>

#include "assets/loader/LoaderMgr.h"
#include "engine/base/Event.h"

namespace Nuvor::Framework {

// The one scene that the game plays in.
class SceneMgr {
 public:
  // Quality of materials; not read.
  enum class MatQuality { LOW, MID, HI };

  // Loads the scene in place of the one before, and beside it further assets that it is going to need.
  // `onLoadDone` learns how it went: FAILED when there is no such scene, or no "@Scene_Root" in it within 5
  // seconds; CANCELED when it was cleared, or another one wanted, before it came.
  static void LoadScene(const std::string& sceneName, const std::vector<std::string>& sceneDatas,
                        MatQuality quality, LoaderMgr::ClearFlag clearFlag,
                        std::function<void(LocalCode)> onLoadDone);

  // Unloads it. Without a scene nothing happens.
  static void ClearScene();

  // Empty while there is none.
  static const std::string& CurSceneName();
  // "@Scene_Root": CurSceneRoot()->Find("Dynamic/Mall"). None until the scene has been loaded, and after its
  // end.
  static Engine::Ref<Engine::Object> CurSceneRoot();

  // After each scene that was loaded, before its onLoadDone.
  static Engine::Event<>& OnSceneChanged();

  // At the end of the program.
  static void Clear();
};

}  // namespace Nuvor::Framework
