/*
 * Finds the bundle of an asset and reads assets, scenes and looks once that bundle has loaded.
 * Open takes a counted hold; the load methods look up the same record without counting it, wait
 * for the end of its load, and pass the request on to the engine or to ResourcesLoader. A hold
 * must therefore be taken before such a call and kept until the answer. Looks go another way:
 * PreloadShaderBundle stores their bundle in a variable of this file, and LoadShader gives nothing
 * until that has happened.
 */
#include "assets/loader/ABundleLoader.h"

#include <filesystem>
#include <optional>

#include "assets/loader/ABundleHolder.h"
#include "assets/loader/BundleCatalogue.h"
#include "assets/loader/ResourcesLoader.h"
#include "engine/base/Bson.h"
#include "engine/base/Guard.h"
#include "engine/base/Json.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Framework {
namespace {

using FirmWare::ULogger;
using Record = ABundleHolder::Record;

// Set once the preload has succeeded; its count is not given back, and the pointer doubles as the
// sign that looks can be loaded.
Record shaderBundle;
std::optional<Engine::OrderedMap<std::string, std::string>> shaderMap;  // small letters to file

std::string NameOf(const std::string& path) { return std::filesystem::path(path).filename().string(); }

// Logs an asset that no bundle holds. Callers for whom that is no error ask the catalogue
// directly.
std::string FindBundle(const std::string& path) {
  const std::string bundle = BundleCatalogue::FindBundle(path);
  if (bundle.empty()) ULogger::Error(0, "asset2bundle中没有记录路径:{0}", Engine::Package::Lower(path));
  return bundle;
}

// Calls when the load has ended. One that has answers in the next frame, too.
Engine::Routine WhenLoaded(Record record, std::function<void(const ABundleCache&)> call) {
  // The plain pointer stays valid during the wait because the routine owns `record` as its
  // parameter.
  const ABundleCache* const bundle = record.get();
  co_await Engine::Until([bundle] { return bundle->Loaded; });
  call(*record);
}

// What is held stands in the holder, unless an update has closed everything.
void WhenOpen(const std::string& path, std::function<void(const ABundleCache&)> call) {
  const Record record = ABundleHolder::GetBundle(BundleCatalogue::FindBundle(path), true, false);
  if (!record) return call({.Loaded = true, .Code = LocalCode::FAILED});
  Engine::Routines::Start(WhenLoaded(record, std::move(call)));
}

void ReadShaderMap(const ABundleCache& bundle) {
  const auto read = [&] {
    const std::string text = bundle.Bundle->Read(shaderMapFile).value_or("");
    // Assigned only after reading and parsing have gone through. If either throws, the map stays
    // unset and LoadShader builds the file name itself.
    shaderMap = Engine::ReadJson<Engine::OrderedMap<std::string, std::string>>(Engine::JsonFromBson(text));
  };
  Engine::Guarded(read, [] { return shaderMapFile; });
}

}  // namespace

ABundleLoader::Hold ABundleLoader::Open(const std::string& assetPath, bool resident) {
  const std::string bundle = FindBundle(assetPath);
  if (bundle.empty()) return nullptr;
  const Record record = ABundleHolder::Obtain(bundle, !resident);
  // The pointer doesn't own the record in the usual way: its deleter does, and calls Release when
  // the last copy of the hold goes. However often a hold is copied, it counts as one user.
  return Hold(record.get(), [record](ABundleCache*) { record->Release(); });
}

void ABundleLoader::CloseIdle(const std::string& assetPath) {
  const Record record = ABundleHolder::GetBundle(BundleCatalogue::FindBundle(assetPath), true, false);
  if (!record) return;
  if (!record->Loaded) return ULogger::Warn(0, "bundle加载中，不可卸载:{0}", assetPath);
  // At 0, Release closes the bundle unless it is kept. At any higher count it would take away the
  // count of somebody who still holds it, hence the check.
  if (record->RefCount == 0) record->Release();
}

void ABundleLoader::LoadAsync(const AssetType& type, const std::string& path,
                              std::function<void(LocalCode, std::any)> answer) {
  ULogger::Dbg(0, "开始加载资源,资源路径:{0},Bundle路径:{1}", NameOf(path),
               BundleCatalogue::FindBundle(path));
  // `type` is captured by reference and must outlive the load, as the static values from
  // AssetType::Of do.
  WhenOpen(path, [&type, path, answer = std::move(answer)](const ABundleCache& bundle) {
    if (!bundle.Bundle) return answer(bundle.Code, {});
    // The name is copied because the reference to the bundle is good only during this call, while
    // the asset arrives later.
    type.loadLater(path, [path, name = bundle.BundlePath, answer](std::any asset) {
      const bool found = asset.has_value();
      if (!found) ULogger::Error(0, "加载资源失败,资源路径:{0},Bundle路径:{1}", NameOf(path), name);
      answer(found ? LocalCode::SUCCESS : LocalCode::FAILED, std::move(asset));
    });
  });
}

void ABundleLoader::LoadAsync(const AssetType& type, const std::vector<std::string>& paths,
                              std::function<void(LocalCode, std::vector<std::any>)> answer) {
  if (paths.empty()) return answer(LocalCode::SUCCESS, {});
  // Only the bundle of the first path is waited for, so the others should lie in the same bundle
  // or in ones already open.
  WhenOpen(paths.front(), [&type, paths, answer = std::move(answer)](const ABundleCache& bundle) {
    // The answer keeps one empty place per path, so that three paths give three places and the
    // indices still match.
    if (!bundle.Bundle) return answer(bundle.Code, std::vector<std::any>(paths.size()));
    ResourcesLoader::LoadAsync(type, paths, answer);
  });
}

void ABundleLoader::LoadSceneAsync(const std::string& path, std::function<void(LocalCode)> answer) {
  const double start = TimerMgr::RealtimeSinceStartup();
  // The bundle is found by what FindScene returns, but the scene is loaded by the path as given.
  // The log shows the time the wait took, then its start and end.
  WhenOpen(ResourcesLoader::FindScene(path), [=, answer = std::move(answer)](const ABundleCache& bundle) {
    if (!bundle.Bundle) return answer(bundle.Code);
    const double now = TimerMgr::RealtimeSinceStartup();
    ULogger::Dbg(0, "scene assetbundle load {0}:{1}-{2}", now - start, start, now);
    ResourcesLoader::LoadSceneAsync(path, answer);
  });
}

bool ABundleLoader::MayLoadSync(const std::string& path) {
  const std::string bundle = FindBundle(path);
  if (bundle.empty()) return false;
  // A record in the holder counts as open even while it is loading or after its load has failed.
  const bool isOpen = ABundleHolder::GetBundle(bundle, true, false) != nullptr;
  if (isOpen)
    ULogger::Error(0, "asset {0} in bundle {1} Cant load it sync! please use async to load", path, bundle);
  return !isOpen;
}

void ABundleLoader::Prewarm(const std::string& path, std::function<void(LocalCode)> done) {
  const std::string bundle = FindBundle(path);
  if (bundle.empty()) return done(LocalCode::PATH_NOT_FOUND);
  // A bundle that is already there is counted, with its DontCache unchanged. Only one that is new
  // to the holder is opened as kept.
  const Record present = ABundleHolder::GetBundle(bundle, true, true);
  const Record record = present ? present : ABundleHolder::Obtain(bundle, false);
  Engine::Routines::Start(WhenLoaded(record, [record, done = std::move(done)](const ABundleCache& opened) {
    // Gives back the count that protected the bundle during the wait.
    record->Release();
    done(opened.Code);
  }));
}

void ABundleLoader::PreloadShaderBundle(std::function<void(LocalCode)> finish) {
  if (shaderBundle) return finish(LocalCode::SUCCESS);
  const std::string name = BundleCatalogue::FindNamed(shaderBundleName);
  if (name.empty()) {
    ULogger::Error(0, "{0} load faild", shaderBundleName);
    return finish(LocalCode::FAILED);
  }
  const Record record = ABundleHolder::Obtain(name, false);
  Engine::Routines::Start(
      WhenLoaded(record, [record, finish = std::move(finish)](const ABundleCache& bundle) {
        if (bundle.Bundle) {
          shaderBundle = record;
          ReadShaderMap(bundle);
          return finish(LocalCode::SUCCESS);
        }
        ULogger::Error(0, "{0} load faild", bundle.BundlePath);
        // The record stays in the holder after this, so a later preload gets the same failure
        // without another fetch.
        record->Release();
        finish(LocalCode::FAILED);
      }));
}

Engine::Asset<Engine::Look> ABundleLoader::LoadShader(const std::string& name) {
  if (!shaderBundle) {
    ULogger::Error(0, "Shader Bundle is Not loaded!");
    return {};
  }
  const std::string* const file = shaderMap ? shaderMap->Find(Engine::Package::Lower(name)) : nullptr;
  // Without an entry in the map, "Glow" becomes "UI/Look/Glow", with its letters unchanged; only
  // the search in the map uses small letters.
  auto look = Engine::Assets::Load<Engine::Look>(file ? *file : "UI/Look/" + name);
  if (!look) {
    ULogger::Error(0, "Can`t Find Shader {0} In Package,And ShaderMap Is Notfound this Map Info.", name);
  }
  return look;
}

void ABundleLoader::ClearInit() {
  ABundleHolder::ClearCache();
  // ClearCache passes over kept bundles, and this is one of them. The pointer may be cleared only
  // afterwards, since Free is given a reference to the name inside the record.
  if (shaderBundle) ABundleHolder::Free(shaderBundle->BundlePath);
  shaderBundle = nullptr;
  shaderMap.reset();
  BundleCatalogue::ClearInit();
}

}  // namespace Nuvor::Framework
