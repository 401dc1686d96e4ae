/*
 * Answers which bundle holds an asset, which one goes by a build name, and which others a bundle
 * needs. TryInit fetches the lists over several frames and offers a retry in a dialog, while
 * CheckInit opens the files on the spot and throws when that fails. Both end in Publish, which
 * gives the engine its table of bundled files and then stores the lists. The look-ups share these
 * lists until ClearInit drops them.
 */
#include "assets/loader/BundleCatalogue.h"

#include <map>
#include <optional>
#include <stdexcept>

#include "assets/loader/ABundlePath.h"
#include "assets/loader/AssetBundleLoader.h"
#include "assets/loadingscreen/StartTexts.h"
#include "assets/loadingscreen/SystemTips.h"
#include "engine/assets/BundledFiles.h"
#include "engine/assets/Package.h"
#include "engine/base/Bson.h"
#include "engine/base/Guard.h"
#include "engine/base/Json.h"
#include "engine/storage/Files.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/NativeMgr.h"

namespace Nuvor::Framework {
namespace {

using Engine::Package, Engine::Until, FirmWare::ULogger;
using Bundle = AssetBundleLoader::Bundle;

constexpr int mostRetries = 3;

// All or nothing: with half of it nothing would be found.
struct Lists {
  BundleManifest manifest;
  Asset2BundleSc::Map assets, names;
};

std::optional<Lists> present;
// Counts over the whole run; neither a success nor ClearInit sets it back.
int retries = 0;

std::string PathOf(const std::string& bundle) {
  return ABundlePath::GetAbsoluteUrl(bundle, ABundlePath::BundleRelativeRoot);
}

std::string TextIn(const Bundle& bundle, const char* file) {
  auto text = bundle ? bundle->Read(file) : std::nullopt;
  // Covers a bundle that is null as well as a file that can't be read from it, so callers may pass
  // on a failed bundle unchecked.
  if (!text) throw std::runtime_error(std::string(file) + " is missing or damaged");
  return std::move(*text);
}

// A file that lies openly in the package, and in no bundle that is here, stays as it is.
void Publish(Lists lists) {
  struct Place {
    std::string path;
    bool isHere = false;
  };
  std::map<std::string, Place> places;
  std::vector<Engine::BundledFiles::File> files;
  for (const auto& [asset, bundle] : lists.assets) {
    const auto [found, isNew] = places.try_emplace(bundle);
    Place& place = found->second;
    // The disk is asked only for the first asset of a bundle; a hundred assets in one bundle share
    // a single answer.
    if (isNew) place = {PathOf(bundle), Engine::Files::Exists(PathOf(bundle))};
    if (place.isHere || !Package::Exists(asset)) files.push_back({asset, place.path});
  }
  Engine::BundledFiles::Set(files);
  // Comes last, so that `present` has a value only when the engine's table has been set too.
  present = std::move(lists);
}

BundleManifest ReadManifest(const Bundle& bundle) {
  return Engine::ReadJson<BundleManifest>(TextIn(bundle, BundleManifest::file));
}

void ReadLists(const Bundle& manifest, const Bundle& assets) {
  const auto lists = Engine::ReadJson<Asset2BundleSc>(TextIn(assets, Asset2BundleSc::file));
  // Everything is read before Publish is entered. If one of the reads throws, neither the lists
  // nor the engine's table have changed.
  Publish({ReadManifest(manifest), lists.ReadAsset(), lists.ReadBundle()});
}

Engine::Routine LoadAssetData(std::function<void(LocalCode)> cb) {
  std::vector<Bundle> bundles;
  for (const char* name : {BundleManifest::bundle, Asset2BundleSc::bundle}) {
    const auto opening = AssetBundleLoader::Fetch(name);
    const auto* const request = opening.get();
    co_await Until([request] { return request->finish; });
    // A bundle that failed is added as null, so the manifest stays at 0 and the asset lists at 1.
    // TextIn then throws for it inside the guarded read.
    bundles.push_back(opening->bundle);
  }
  const auto read = [&] { ReadLists(bundles[0], bundles[1]); };
  cb(Engine::Guarded(read, [] { return "lists of the bundles"; }) ? LocalCode::SUCCESS : LocalCode::FAILED);
}

}  // namespace

void BundleCatalogue::TryInit(std::function<void()> onFinish) {
  if (present) return onFinish();
  ULogger::Dbg(0, "启动时间:{0} a2b初始化开始", TimerMgr::RealtimeSinceStartup());
  Engine::Routines::Start(LoadAssetData([onFinish = std::move(onFinish)](LocalCode code) {
    if (code == LocalCode::SUCCESS) return onFinish();
    // The first three failures see 0, 1 and 2 and offer another attempt. The fourth sees 3, and
    // its button ends the game.
    const bool isLast = retries >= mostRetries;
    const auto go = [onFinish, isLast] {
      if (isLast) return Game::NativeMgr::Exit(false);
      ++retries;
      TryInit(onFinish);
    };
    SystemTips::ShowTips(StartTexts::notice, StartTexts::noNetwork,
                         isLast ? StartTexts::restart : StartTexts::connectAgain, go);
  }));
}

void BundleCatalogue::CheckInit() {
  if (present) return;
  const std::string path = PathOf(BundleManifest::bundle);
  ULogger::Dbg(0, "mainfestURL的AssetBundle路径:{0}", path);
  const Bundle manifest = Engine::Bundle::Open(path);
  // This way neither waits for a download nor asks the player, so a missing manifest ends in an
  // exception that callers of the look-ups may meet.
  if (!manifest) {
    throw std::runtime_error("Main AssetBundles加载失败,File.Exists:" +
                             std::string(Engine::Files::Exists(path) ? "True" : "False"));
  }
  const Bundle assets = Engine::Bundle::Open(PathOf(Asset2BundleSc::bundle));
  // Here the two maps come from separate BSON files, not from the one JSON file that ReadLists
  // uses.
  const auto read = [&](const char* file) {
    return Engine::ReadJson<Asset2BundleSc::Map>(Engine::JsonFromBson(TextIn(assets, file)));
  };
  Publish({ReadManifest(manifest), read(Asset2BundleSc::assetText), read(Asset2BundleSc::nameText)});
}

void BundleCatalogue::ClearInit() {
  // The next FindBundle or FindNamed reads the lists again through CheckInit. References from
  // DependenciesOf are invalid from here on.
  present.reset();
  Engine::BundledFiles::Set({});
  ULogger::Dbg(0, "ABundleLoader已执行ClearInit");
}

std::string BundleCatalogue::FindBundle(const std::string& assetPath) {
  CheckInit();
  const std::string* const bundle =
      present->assets.Find(Package::Lower(Engine::BundledFiles::Find(assetPath)));
  return bundle ? *bundle : std::string();
}

std::string BundleCatalogue::FindNamed(const std::string& buildName) {
  CheckInit();
  const std::string* const bundle = present->names.Find(buildName);
  return bundle ? *bundle : std::string();
}

const std::vector<std::string>& BundleCatalogue::DependenciesOf(const std::string& bundle) {
  static const auto& none = *new std::vector<std::string>;
  // Doesn't load the lists by itself: without them, as for an unknown bundle, the answer is an
  // empty list.
  const auto* const found = present ? present->manifest.dependencies.Find(bundle) : nullptr;
  return found ? *found : none;
}

}  // namespace Nuvor::Framework
