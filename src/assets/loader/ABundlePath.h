#pragma once

#include <string>

namespace Nuvor::Framework {

// Where plain files and bundles of the game lie: in the package, or newer ones beside the player's saves,
// which come first. Paths are relative to either folder, or to a folder below them, `relParent`.
class ABundlePath {
 public:
  static constexpr const char* PlatformString = "Android";
  static constexpr const char* BundleRelativeRoot = "Android/AssetBundles";  // where the bundles lie

  static const std::string& StreammingFolder();  // the package
  static std::string PatcherFolder();            // what was updated
  static std::string PatcherCacheFolder();       // what is being downloaded

  static bool AssetExists(const std::string& relPath, const std::string& relParent = {});
  // The whole path; in the package when the file is nowhere.
  static std::string GetAbsoluteUrl(const std::string& relPath, const std::string& relParent = {});
};

}  // namespace Nuvor::Framework
