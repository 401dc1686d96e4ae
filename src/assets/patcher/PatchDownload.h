#pragma once

#include <memory>
#include <string>
#include <vector>

#include "assets/patcher/VersionInfo.h"
#include "foundation/loop/AsyncHelper.h"

namespace Nuvor::Framework {

// Downloads the files of an update, some at a time, and notes each as it arrives.
class PatchDownload {
 public:
  // Files in `excludeFiles` are noted, too, but left for later. When all are there, the list gets its new
  // version number. The first group with a failure ends it.
  static void Start(std::shared_ptr<VersionBrief> brief, std::vector<std::string> excludeFiles,
                    TaskDone callback);
};

}  // namespace Nuvor::Framework
