#pragma once

#include <any>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "assets/loader/AssetType.h"
#include "engine/render/Look.h"
#include "foundation/loop/LocalCode.h"

namespace Nuvor::Framework {

struct ABundleCache;

// Loads what lies in bundles. LoaderMgr asks it; features ask LoaderMgr.
class ABundleLoader {
 public:
  // Keeps the bundle of an asset open, with all others that it needs.
  using Hold = std::shared_ptr<ABundleCache>;
  // Opens it if need be. None, and a line in the log, when no bundle holds the asset.
  static Hold Open(const std::string& assetPath, bool resident);
  // Closes it when nothing that was read from it is in use.
  static void CloseIdle(const std::string& assetPath);

  // Each as soon as the bundle is open; it must be held. The bundle's code when it can't be opened, FAILED
  // when the asset isn't in it.
  static void LoadAsync(const AssetType& type, const std::string& path,
                        std::function<void(LocalCode, std::any)> answer);
  // SUCCESS also when some are missing: their places are empty.
  static void LoadAsync(const AssetType& type, const std::vector<std::string>& paths,
                        std::function<void(LocalCode, std::vector<std::any>)> answer);
  static void LoadSceneAsync(const std::string& path, std::function<void(LocalCode)> answer);

  // Whether the asset can be read at once: it lies in a bundle that isn't open.
  static bool MayLoadSync(const std::string& path);

  // Opens the bundle of an asset and keeps it.
  static void Prewarm(const std::string& path, std::function<void(LocalCode)> done);

  // Looks lie in a bundle of their own, which stays open.
  static void PreloadShaderBundle(std::function<void(LocalCode)> finish);
  static Engine::Asset<Engine::Look> LoadShader(const std::string& name);

  // Closes all bundles and forgets what is in them.
  static void ClearInit();
};

}  // namespace Nuvor::Framework
