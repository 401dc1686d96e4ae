#pragma once

#include <memory>
#include <string>

#include "engine/assets/Bundle.h"
#include "engine/base/Routine.h"
#include "foundation/loop/LocalCode.h"

namespace Nuvor::Framework {

// Opens the files of bundles. On platforms that fetch every bundle from the web there are none to open.
class AssetBundleLoader {
 public:
  using Bundle = std::shared_ptr<const Engine::Bundle>;

  // None when there is no such file or it is damaged.
  static Bundle LoadFromFile(const std::string& path);

  // Look at it once a frame.
  struct OpenRequest {
    bool finish = false;
    LocalCode code = LocalCode::SUCCESS;
    Bundle bundle;
  };
  static std::shared_ptr<OpenRequest> LoadFromFileAsync(const std::string& path);

  // By its name, wherever it is: updated, in the package, or to be fetched from the web.
  static std::shared_ptr<OpenRequest> Fetch(const std::string& name);

 private:
  static Engine::Routine FetchOne(std::string name, std::shared_ptr<OpenRequest> request);
};

}  // namespace Nuvor::Framework
