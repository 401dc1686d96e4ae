#pragma once

#include <string>

namespace Nuvor::Framework {

// Where plain files of the game lie: in the package, or newer ones beside the player's saves, which come
// first. Paths are relative to either folder.
class ABundlePath {
 public:
  static const std::string& StreammingFolder();  // the package
  static std::string PatcherFolder();            // what was updated
  static std::string PatcherCacheFolder();       // what is being downloaded

  static bool AssetExists(const std::string& relPath);
  // The whole path; in the package when the file is nowhere.
  static std::string GetAbsoluteUrl(const std::string& relPath);
};

}  // namespace Nuvor::Framework
