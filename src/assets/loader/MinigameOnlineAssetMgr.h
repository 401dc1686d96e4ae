#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/assets/Bundle.h"
#include "foundation/loop/LocalCode.h"

namespace Nuvor::Framework {

// Fetches bundles at the moment they are needed, for platforms that play without a package of their own. Here
// everything is in the package, so all that is asked for counts as delivered.
class MinigameOnlineAssetMgr {
 public:
  // Look at it once a frame. What fails is asked for again and again, behind a box that lets the player try.
  struct MinigameForestallReq {
    std::string relPath;
    bool finish = false;
    LocalCode code = LocalCode::SUCCESS;
    std::shared_ptr<const Engine::Bundle> bundle;  // none where files are read from the disk
    bool ErrorHandle = false;                      // this one shows the box
  };
  using Request = std::shared_ptr<MinigameForestallReq>;

  // A bundle by its name, and any file by its path.
  static Request Forestall(const std::string& assetPath);
  static Request ForestallFullPath(const std::string& fullPath);

  // Whether this platform has no bundles on the disk.
  static bool IsNeeded();
};

}  // namespace Nuvor::Framework
