#pragma once

#include <string>
#include <vector>

#include "assets/loader/LoaderMgr.h"

namespace Nuvor::Framework {

// What a pool does when it is empty: make one more copy, or twice as many as it was told at the beginning.
enum class InstancePoolInflationType { Increment, Double };

// Copies of templates that are used again and again: toasts, bubbles, tiles. One pool for each template.
class InstancePool {
 public:
  // Loads the template and makes the first copies, then calls back with the loader's code. A pool that is
  // there already stays as it is.
  static void InitPool(const std::string& assetPath, int32_t size, Base::AssetFrom assetFrom,
                       LoaderMgr::Priority priority, LoaderMgr::Channel channel,
                       InstancePoolInflationType inflationType, LoaderMgr::Code callback = {});
  // Calls back once for all, with the last code but SUCCESS.
  static void InitPool(const std::vector<std::string>& assetPaths, int32_t size, Base::AssetFrom assetFrom,
                       LoaderMgr::Priority priority, LoaderMgr::Channel channel,
                       InstancePoolInflationType inflationType, LoaderMgr::Code callback = {});
  static bool PoolIsInit(const std::string& assetPath);

  // A copy as its last user left it, hidden until it is attached to something visible. None, with an error in
  // the log, when the path has no pool.
  static Engine::Ref<Engine::Object> Allocate(const std::string& assetPath);
  // Gives it back; a second time does nothing. What has no pool (any more) is destroyed.
  static void Recycle(const Engine::Ref<Engine::Object>& instance);

  // Ends a pool and all that hangs there. Copies that were attached elsewhere stay.
  static void Free(const std::string& assetPath);

  static void PrintPoolUsageStatistics();
  // Forgets all pools, at the end of the program.
  static void Clear();
};

}  // namespace Nuvor::Framework
