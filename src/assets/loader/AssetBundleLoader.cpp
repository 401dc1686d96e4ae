/*
 * Opens bundle files and reports through request objects that the caller polls. Fetch starts a
 * routine that tries the local file first, asks MinigameOnlineAssetMgr for the bundle if that
 * gives nothing, and reads the file again if the delivery succeeded without handing over an opened
 * bundle. In each request `finish` is set last, so code and bundle are final once it is true.
 */
#include "assets/loader/AssetBundleLoader.h"

#include "assets/loader/ABundlePath.h"
#include "assets/loader/MinigameOnlineAssetMgr.h"
#include "engine/assets/PackageList.h"
#include "engine/base/Background.h"
#include "engine/storage/Files.h"
#include "foundation/log/ULogger.h"

namespace Nuvor::Framework {

using Engine::Until, FirmWare::ULogger;

AssetBundleLoader::Bundle AssetBundleLoader::LoadFromFile(const std::string& path) {
  return MinigameOnlineAssetMgr::IsNeeded() ? nullptr : Engine::Bundle::Open(path);
}

std::shared_ptr<AssetBundleLoader::OpenRequest> AssetBundleLoader::LoadFromFileAsync(
    const std::string& path) {
  // The code of this request stays SUCCESS even when nothing could be opened; look at the bundle
  // to learn whether it worked.
  const auto request = std::make_shared<OpenRequest>();
  const auto opened = std::make_shared<Bundle>();
  // The opening writes only into `opened`. The request is changed by the second function alone, so
  // nobody who polls it sees it half filled.
  Engine::Background::Run([opened, path] { *opened = Engine::Bundle::Open(path); },
                          [opened, request] {
                            if (!MinigameOnlineAssetMgr::IsNeeded()) request->bundle = std::move(*opened);
                            request->finish = true;
                          });
  return request;
}

std::shared_ptr<AssetBundleLoader::OpenRequest> AssetBundleLoader::Fetch(const std::string& name) {
  const auto request = std::make_shared<OpenRequest>();
  // The routine takes the name by value, because it goes on after the caller's string may be gone.
  Engine::Routines::Start(FetchOne(name, request));
  return request;
}

Engine::Routine AssetBundleLoader::FetchOne(std::string name, std::shared_ptr<OpenRequest> request) {
  const std::string path = ABundlePath::GetAbsoluteUrl(name, ABundlePath::BundleRelativeRoot);
  std::shared_ptr<OpenRequest> opening = LoadFromFileAsync(path);
  const OpenRequest* present = opening.get();
  co_await Until([present] { return present->finish; });
  request->bundle = opening->bundle;
  if (!request->bundle) {
    if (Engine::Files::Exists(path)) {
      ULogger::Log(0, " Bundle [{0}] Load Faild,but File Is Existed,Will re download it", path);
    } else {
      ULogger::Dbg(0, "file [{0}] not existed,will be download it", path);
    }
    const auto wanted = MinigameOnlineAssetMgr::Forestall(name);
    const auto* const delivery = wanted.get();
    co_await Until([delivery] { return delivery->finish; });
    request->code = wanted->code;
    request->bundle = wanted->bundle;
    // A delivery can succeed in two ways: with an opened bundle, which is taken as it is, or
    // without one, and then the file has to be read. After a failed delivery its code stands and
    // no second read takes place.
    if (wanted->code == LocalCode::SUCCESS && !wanted->bundle) {
      opening = LoadFromFileAsync(path);
      // Has to follow `opening`, since the assignment above may have destroyed the first request.
      present = opening.get();
      co_await Until([present] { return present->finish; });
      request->bundle = opening->bundle;
      if (!request->bundle) {
        request->code = LocalCode::ASSET_READ_FATAL;
        ULogger::Error(0, " Bundle [{0}] Load Faild,downloade finish and read faild", path);
      }
    }
  }
  // Reached after every kind of failure. A file that doesn't exist isn't damaged, so only one that
  // is there and still gave no bundle is reported.
  if (!request->bundle && Engine::Files::Exists(path)) Engine::PackageList::TellDamage(path);
  request->finish = true;
}

}  // namespace Nuvor::Framework
