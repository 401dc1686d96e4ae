#pragma once

#include <any>
#include <functional>
#include <string>
#include <vector>

#include "assets/loader/AssetType.h"
#include "foundation/loop/LocalCode.h"

namespace Nuvor::Framework {

// Loads what lies in the package as plain files. What is missing gives one line in the log.
class ResourcesLoader {
 public:
  // INVALID_RES_NAME and nothing when it can't be loaded.
  static void LoadAsync(const AssetType& type, const std::string& path,
                        std::function<void(LocalCode, std::any)> answer);

  // SUCCESS in any case; the place of an asset that can't be loaded stays empty.
  static void LoadAsync(const AssetType& type, const std::vector<std::string>& paths,
                        std::function<void(LocalCode, std::vector<std::any>)> answer);

  // Makes a scene beside the present ones, named like its file. Its path may be given without the folder.
  static void LoadSceneAsync(const std::string& path, std::function<void(LocalCode)> answer);
  static std::string FindScene(const std::string& path);
};

}  // namespace Nuvor::Framework
