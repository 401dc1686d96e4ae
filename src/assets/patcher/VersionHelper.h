#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>

#include "assets/patcher/VersionInfo.h"
#include "foundation/loop/LocalCode.h"

namespace Nuvor::Framework {

// Looks for updates, downloads and installs them.
//
// Everything lies in ABundlePath::PatcherFolder: "version/current.json" lists what is installed, and
// "version/patching.json" what will be, as far as it has arrived; arrived files wait in PatcherCacheFolder.
// When everything is there, patching.json gets its new version number, the files move into place, and it
// takes the place of current.json. So whatever ends the game in between, the next start knows where to go on,
// and players have either version whole.
class VersionHelper {
 public:
  using Code = std::function<void(LocalCode)>;

  // Before anything is read from the folder: finishes an installation that was broken off when everything had
  // arrived, and removes what is older than the package or unknown.
  static void PutInOrder();

  // SUCCESS: there is something to download or install. NO_PATCHER_VALID: all is up to date. PKG_OUT_OF_DATE:
  // the package itself must be replaced. Else why it can't be said.
  static void CheckPatcher(std::function<void(LocalCode, std::shared_ptr<VersionBrief>)> callback);

  // Downloads and installs what the check has found: SUCCESS, NEED_RESTART, or why nothing was installed.
  // What has arrived by then isn't fetched again.
  static void Patch(Code callback);

  // Puts into place what has arrived. False when the disk refuses.
  static bool Install();

  // Of the last check.
  static const std::shared_ptr<VersionBrief>& Brief();

  // All files of the installed version; null when nothing was ever installed.
  static const PatchAssets* AssetVersionInfo();

  // "1.50KB"
  static std::string SizeFormat(uint64_t size);
};

}  // namespace Nuvor::Framework
