#pragma once

#include <optional>
#include <string>

#include "assets/patcher/VersionInfo.h"

namespace Nuvor::Framework {

// The lists that say what is installed and what is on its way.
class VersionFiles {
 public:
  static std::string Current();   // installed
  static std::string Latest();    // of the server's newest version, until it is installed
  static std::string Patching();  // being downloaded

  static std::optional<VersionInfo> Read(const std::string& path);
  // In one step, so that a crash leaves the old list or the new one.
  static bool Write(const std::string& path, const VersionInfo& info);

  // Moves what has arrived into place, with its list last. False when the disk refuses; another try goes on
  // from there.
  static bool Install();
  // Removes all that was ever installed or downloaded.
  static void Discard();
};

}  // namespace Nuvor::Framework
