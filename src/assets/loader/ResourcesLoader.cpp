/*
 * Loads assets from plain files through the loader function of their AssetType and turns a missing
 * one into a code and a log line. Batches and scenes are built on the load of a single asset: a
 * batch collects its answers in shared state, and a scene is a template whose objects are made in
 * a new scene.
 */
#include "assets/loader/ResourcesLoader.h"

#include <filesystem>
#include <memory>

#include "engine/scene/Scene.h"
#include "engine/scene/Template.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Framework {
namespace {

using Engine::Template;
using FirmWare::ULogger;

void LogMissing(const std::string& path) { ULogger::Error(0, ">>>>asset_path = {0} load failed.", path); }

std::string NameOf(const std::string& path) { return std::filesystem::path(path).stem().string(); }

}  // namespace

void ResourcesLoader::LoadAsync(const AssetType& type, const std::string& path,
                                std::function<void(LocalCode, std::any)> answer) {
  type.loadLater(path, [path, answer = std::move(answer)](std::any asset) {
    const bool found = asset.has_value();
    if (!found) LogMissing(path);
    answer(found ? LocalCode::SUCCESS : LocalCode::INVALID_RES_NAME, std::move(asset));
  });
}

void ResourcesLoader::LoadAsync(const AssetType& type, const std::vector<std::string>& paths,
                                std::function<void(LocalCode, std::vector<std::any>)> answer) {
  // With no paths no load would ever count down to the answer, so it is given here, within the
  // call.
  if (paths.empty()) return answer(LocalCode::SUCCESS, {});
  struct Batch {
    std::vector<std::any> assets;
    size_t open;
    std::function<void(LocalCode, std::vector<std::any>)> answer;
  };
  // `open` starts at the full count before the first load, so answers that come within the loop
  // can't end the batch early. With three paths it goes 3, 2, 1, 0, and the last to arrive sends
  // all.
  const auto batch =
      std::make_shared<Batch>(Batch{std::vector<std::any>(paths.size()), paths.size(), std::move(answer)});
  for (size_t i = 0; i < paths.size(); ++i) {
    LoadAsync(type, paths[i], [batch, i](LocalCode, std::any asset) {
      // Stored by index, not by arrival: the result keeps the order of the paths, and a path given
      // twice fills two places.
      batch->assets[i] = std::move(asset);
      if (--batch->open == 0) batch->answer(LocalCode::SUCCESS, std::move(batch->assets));
    });
  }
}

std::string ResourcesLoader::FindScene(const std::string& path) {
  // An exact path wins. Otherwise the first file in the package's list with the same bare name, in
  // any case, and a template's ending is taken.
  if (Engine::Assets::Exists(path)) return path;
  for (const std::string& file : Engine::Package::List("")) {
    const std::string ending = std::filesystem::path(file).extension().string();
    // The substr drops the dot, as Accepts is asked without it; for a file without an ending it
    // starts at 0 and stays in range.
    if (Engine::Package::Lower(NameOf(file)) == Engine::Package::Lower(NameOf(path)) &&
        Engine::AssetKind<Template>::Accepts(ending.substr(!ending.empty()))) {
      return file;
    }
  }
  // Nothing fits: the path goes back unchanged, and the load that follows fails and logs it.
  return path;
}

void ResourcesLoader::LoadSceneAsync(const std::string& path, std::function<void(LocalCode)> answer) {
  const double start = TimerMgr::RealtimeSinceStartup();
  const auto makeScene = [path, start, answer = std::move(answer)](LocalCode code, const std::any& asset) {
    if (code == LocalCode::SUCCESS) {
      // Named after the path asked for, not the file found, so the caller's upper and lower case
      // stay. After a failure no scene is made.
      Engine::Scene::Create(NameOf(path));
      AssetType::Unpack<Template>(asset)->MakeAll();
      const double now = TimerMgr::RealtimeSinceStartup();
      ULogger::Dbg(0, "scene load elapsed time {0}s, start:{1} end:{2}", now - start, start, now);
    }
    answer(code);
  };
  LoadAsync(AssetType::Of<Template>(), FindScene(path), makeScene);
}

}  // namespace Nuvor::Framework
