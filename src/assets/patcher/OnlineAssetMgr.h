#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "foundation/loop/LocalCode.h"

namespace Nuvor::Framework {

// Files that an update leaves for later: the server lists them for each version. They can be fetched during
// play, one after another, or at once when somebody needs one. Nobody starts that yet; our server's lists are
// empty.
class OnlineAssetMgr {
 public:
  // Reads the list of a version, from the disk or the server. NET_FAILED when it can't be had.
  static void InitPatchVersion(uint32_t versionCode, std::function<void(LocalCode)> callback);

  // What still has to be fetched; the last comes first.
  static const std::vector<std::string>& OrderringAssets();
  static int64_t WaitingSize();  // bytes
  static int32_t DownloadedAssetsCount();

  static void Start();
  static void Stop();

  // A bundle that is needed now; look at it once a frame. It is fetched also while the rest stands still.
  struct ForestallReq {
    std::string relPath;
    bool finish = false;
    LocalCode code = LocalCode::SUCCESS;
  };
  static std::shared_ptr<ForestallReq> Forestall(const std::string& assetPath);
  // Raised for such a bundle when nothing else is on its way.
  static Engine::Event<const std::string&>& OnAssetFault();
};

}  // namespace Nuvor::Framework
