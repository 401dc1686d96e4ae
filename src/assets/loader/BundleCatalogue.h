#pragma once

#include <functional>
#include <string>
#include <vector>

#include "assets/loader/BundleLists.h"

namespace Nuvor::Framework {

// Which bundle holds which asset, and which other bundles it needs. Once it is read, the engine finds all
// files of the bundles, too.
class BundleCatalogue {
 public:
  // Calls back when it is read, at once if it has been. Until then the player is told to look after the
  // network, may try again three times, and can leave after that.
  static void TryInit(std::function<void()> onFinish);

  // Reads it at once when that hasn't happened. Throws when it can't be read.
  static void CheckInit();

  // Forgets it: an update has brought another one.
  static void ClearInit();

  // The bundle of an asset; empty when no bundle holds it.
  static std::string FindBundle(const std::string& assetPath);
  // The file of a bundle that the code knows by name.
  static std::string FindNamed(const std::string& buildName);
  // All that a bundle needs, indirectly, too.
  static const std::vector<std::string>& DependenciesOf(const std::string& bundle);
};

}  // namespace Nuvor::Framework
