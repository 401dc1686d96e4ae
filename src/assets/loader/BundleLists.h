#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/base/OrderedMap.h"
#include "engine/base/Record.h"

// The lists by which the game finds its way in the bundles. `tools/content pack` writes them.
namespace Nuvor::Framework {

// In "AssetBundles.bundle".
struct BundleManifest {
  static constexpr const char* bundle = "AssetBundles.bundle";
  static constexpr const char* file = "AssetBundleManifest.json";

  // For each bundle all that it needs, indirectly, too.
  Engine::OrderedMap<std::string, std::vector<std::string>> dependencies;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"dependencies", 1, &BundleManifest::dependencies});
  }
};

// In "a2b/asset2bundle.bundle".
struct Asset2BundleSc {
  static constexpr const char* bundle = "a2b/asset2bundle.bundle";
  static constexpr const char* file = "asset2bundle.asset";
  // The same as texts, for those who can't wait.
  static constexpr const char* assetText = "asset2bundle.bytes";
  static constexpr const char* nameText = "abName2HashName.bytes";

  std::vector<std::string> assets;           // small letters only
  std::vector<std::string> bundles;          // the one that holds the asset at the same place
  std::vector<std::string> bundleNames;      // under which the code knows some bundles,
  std::vector<std::string> bundleHashNames;  // and their files

  using Map = Engine::OrderedMap<std::string, std::string>;
  // Throw when the lists don't fit together.
  Map ReadAsset() const { return Pair(assets, bundles); }
  Map ReadBundle() const { return Pair(bundleNames, bundleHashNames); }

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"assets", 1, &Asset2BundleSc::assets},
                             Engine::Field{"bundles", 2, &Asset2BundleSc::bundles},
                             Engine::Field{"bundleNames", 3, &Asset2BundleSc::bundleNames},
                             Engine::Field{"bundleHashNames", 4, &Asset2BundleSc::bundleHashNames});
  }

 private:
  static Map Pair(const std::vector<std::string>& keys, const std::vector<std::string>& values);
};

// The bundle that lets the game look as it should, and its list of looks.
constexpr const char* shaderBundleName = "shader/shadercollection";
constexpr const char* shaderMapFile = "shadermap.bytes";

}  // namespace Nuvor::Framework
