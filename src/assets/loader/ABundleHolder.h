#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "assets/loader/AssetBundleLoader.h"

namespace Nuvor::Framework {

// A bundle that somebody needs. Loads begin with the first question for it; one that failed is not tried
// again in this run.
struct ABundleCache {
  std::string BundlePath;  // its name
  bool Loaded = false;     // the end of the load, whatever came of it
  LocalCode Code = LocalCode::SUCCESS;
  uint32_t RefCount = 0;  // assets read from it and not released, and loaded bundles that need it
  bool DontCache = true;  // false keeps it open for the rest of the run
  std::vector<std::shared_ptr<ABundleCache>> Deps;
  AssetBundleLoader::Bundle Bundle;

  void Obtain();
  // Only counts down. Whoever finds it at 0 closes it, so that what is asked for again soon is there.
  void Release();
};

// All bundles that are open or opening. What was read from a bundle outlives it.
class ABundleHolder {
 public:
  using Record = std::shared_ptr<ABundleCache>;

  // None when nobody has asked for it. Who asks to keep a bundle, once, keeps it for good.
  static Record GetBundle(const std::string& bundlePath, bool dontCache, bool obtain);
  // The same, counted; its load begins now if it hasn't.
  static Record Obtain(const std::string& bundlePath, bool dontCache);

  // Closes all but those kept for good.
  static void ClearCache();
  static void Free(const std::string& bundlePath);

  // For developers: how often each is in use; those kept for good come last.
  static std::string Print();

 private:
  static Engine::Routine Load(Record record);
};

}  // namespace Nuvor::Framework
