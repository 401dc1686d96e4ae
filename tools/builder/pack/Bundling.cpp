/*
 * Sorts a package's files by the bundle they belong to and works out which bundles need which. The
 * constructor's steps build on each other: its first loop fills bundles and paths, AddPlain and
 * NamedIn look names up there, and AddLists comes last because it lists what the other steps have
 * put in. A file taken from a bundle into plain stays in its bundle as well.
 */
#include "builder/pack/Bundling.h"

#include <algorithm>

#include "assets/http/ConnectionSetting.h"
#include "engine/assets/Package.h"
#include "engine/base/AttributeValue.h"
#include "engine/base/Bson.h"
#include "engine/base/Json.h"

namespace Builder {
namespace {

using namespace Nuvor::Framework;
using Engine::Package;

constexpr std::string_view looks = "UI/Look/";

// "UI/Atlas/SpriteAtlas/common.spriteatlas" belongs to "ui_atlas_spriteatlas_common",
// "UI/View/UIHostView.xml" to "ui_view".
std::string BundleOf(const std::string& path) {
  const size_t slash = path.rfind('/');
  std::string name = slash == std::string::npos ? "package" : path.substr(0, slash);
  // Adds the file's name up to its first dot, together with the slash, which then becomes '_'. In
  // both cases the path has a slash, so slash is a real position here.
  if (path.find("Atlas/") != std::string::npos || path.starts_with("Sound/"))
    name += path.substr(slash, path.find('.', slash) - slash);
  std::ranges::replace(name, '/', '_');
  return Package::Lower(name);
}

std::string Bson(const Asset2BundleSc::Map& map) { return Engine::BsonFromJson(Engine::WriteJson(map)); }

}  // namespace

Bundling::Bundling(const std::map<std::string, std::string>& files) {
  for (const auto& [path, bytes] : files) {
    if (path.starts_with("Setting/") || path.starts_with("Packge/")) {
      // Settings don't enter paths, so NamedIn doesn't find them.
      plain.insert(path);
      continue;
    }
    bundles[BundleOf(path)].emplace(path, bytes);
    // Here emplace keeps the first path if two files share a name.
    paths.emplace(Package::NameOf(path), path);
  }
  // Waits until paths is full, since a view may name a file that sorts after it.
  for (const auto& [name, path] : paths) {
    if (path.starts_with("View/") || path.starts_with("Scene/First.")) AddPlain(path);
  }
  AddConnectionSetting(files);
  AddLooks();
  AddLists();
}

// With all that it needs.
void Bundling::AddPlain(const std::string& path) {
  // A path met before ends the recursion, even if files name each other in a circle.
  if (!plain.insert(path).second) return;
  const auto& bundle = bundles.at(BundleOf(path));
  for (const std::string& named : NamedIn(path, bundle.at(path))) AddPlain(named);
  // Templates count through figures: "emp0{i}".
  if (!path.ends_with(".skin")) return;
  for (const auto& [other, bytes] : bundle) AddPlain(other);
}

// Alone, because it is read at once, and that takes a bundle which isn't open.
void Bundling::AddConnectionSetting(const std::map<std::string, std::string>& files) {
  const auto found = files.find("Setting/ConnectionSetting.json");
  const std::string setting = found == files.end() ? "{}" : found->second;
  bundles["connectionsetting"]["Setting/ConnectionSetting_bson.bytes"] = Engine::BsonFromJson(setting);
}

void Bundling::AddLooks() {
  Asset2BundleSc::Map map;
  auto& bundle = bundles[BundleOf(std::string(looks))];
  for (const auto& [path, bytes] : bundle) {
    const std::string name = path.substr(looks.size());
    map.Set(Package::Lower(name.substr(0, name.rfind('.'))), path);
  }
  // Added after the loop, or the map would list itself.
  bundle[shaderMapFile] = Bson(map);
}

// Between quotes stand paths, sprites by the names of their atlases, and looks.
std::set<std::string> Bundling::NamedIn(const std::string& path, std::string_view text) const {
  std::set<std::string> named;
  if (!path.ends_with(".xml") && !path.ends_with(".skin")) return named;
  // Drops what stands before a quote, then takes the word up to the next one: a="x/y" b="z" gives
  // x/y and z.
  for (Engine::TakePart(text, '"'); !text.empty(); Engine::TakePart(text, '"')) {
    const std::string word(Engine::TakePart(text, '"'));
    const std::string atlas = word.substr(0, word.find('/'));
    // "common/ok" is tried as it stands, as the atlas "common" in two folders and as a look; what
    // matches no file is passed over.
    for (const std::string& each :
         {word, "UI/Atlas/SpriteAtlas/" + atlas, "Atlas/" + atlas, std::string(looks) + word}) {
      const auto found = paths.find(Package::NameOf(each));
      if (found != paths.end()) named.insert(found->second);
    }
  }
  return named;
}

std::set<std::string> Bundling::NeedsOf(const std::string& bundle) const {
  std::set<std::string> needs;
  for (const auto& [path, bytes] : bundles.at(bundle)) {
    for (const std::string& named : NamedIn(path, bytes)) needs.insert(BundleOf(named));
  }
  needs.erase(bundle);
  return needs;
}

void Bundling::AddLists() {
  Asset2BundleSc lists;
  std::map<std::string, std::set<std::string>> direct;
  for (const auto& [bundle, files] : bundles) {
    direct[bundle] = NeedsOf(bundle);
    for (const auto& [path, bytes] : files) {
      if (path == shaderMapFile) continue;
      // Entry i of assets lies in entry i of bundles, so both must grow together.
      lists.assets.push_back(Package::Lower(path));
      lists.bundles.push_back(bundle);
    }
  }
  lists.bundleNames = {shaderBundleName};
  lists.bundleHashNames = {BundleOf(std::string(looks))};

  BundleManifest manifest;
  for (const auto& [bundle, needs] : direct) {
    std::vector<std::string> all(needs.begin(), needs.end());
    // The list grows while it is read, hence the index. If a needs b, and b needs a and c, then
    // {b} becomes {b, c}: a itself is left out, and the circle ends.
    for (size_t i = 0; i < all.size(); ++i) {
      for (const std::string& further : direct[all[i]]) {
        if (further != bundle && !std::ranges::count(all, further)) all.push_back(further);
      }
    }
    manifest.dependencies.Set(bundle, all);
  }
  // Put in only now, so the lists don't name their own bundles.
  bundles[BundleManifest::bundle] = {{BundleManifest::file, Engine::WriteJson(manifest)}};
  bundles[Asset2BundleSc::bundle] = {{Asset2BundleSc::file, Engine::WriteJson(lists)},
                                     {Asset2BundleSc::assetText, Bson(lists.ReadAsset())},
                                     {Asset2BundleSc::nameText, Bson(lists.ReadBundle())}};
}

}  // namespace Builder
