#include "presentation/atlas/AtlasMgr.h"

#include <map>

#include "assets/loader/LoaderMgr.h"
#include "engine/base/Contains.h"
#include "engine/render/Atlas.h"
#include "foundation/log/ULogger.h"

namespace Nuvor::Framework {
namespace {

using Atlases = std::vector<Engine::Asset<Engine::Atlas>>;
using FirmWare::ULogger;

struct ViewAtlases {
  int32_t views = 0;
  std::vector<std::string> paths;
  Atlases atlases;  // empty until they have come
};

struct State {
  std::vector<std::string> commonPaths;
  Atlases common;
  std::map<std::string, ViewAtlases> ofViews;  // by the class of the view
};

State& Now() {
  static auto& state = *new State;
  return state;
}

std::vector<std::string> PathsOf(const std::vector<std::string>& names) {
  std::vector<std::string> paths;
  for (const std::string& name : names) paths.push_back("UI/Atlas/SpriteAtlas/" + name + ".spriteatlas");
  return paths;
}

void Load(const std::vector<std::string>& paths, bool resident,
          std::function<void(LocalCode, Atlases)> answer) {
  const auto drop = [answer](LocalCode code, Atlases atlases) {
    const size_t missing = std::erase(atlases, nullptr);
    if (code == LocalCode::SUCCESS && missing > 0) code = LocalCode::INVALID_RES_NAME;
    answer(code, std::move(atlases));
  };
  LoaderMgr::LoadAsync<Engine::Atlas>(paths, Base::LoadingSetting::Instance().GetLoadUi(),
                                      LoaderMgr::Channel::UI, LoaderMgr::Priority::UI, resident, drop);
}

Engine::Sprite FindIn(const Atlases& atlases, const std::string& spriteName) {
  for (const auto& atlas : atlases) {
    if (const Engine::Sprite found = atlas->Find(spriteName)) return found;
  }
  return {};
}

Engine::Sprite Find(const std::string& uiName, const std::string& spriteName) {
  if (const Engine::Sprite found = FindIn(Now().common, spriteName)) return found;
  const auto view = Now().ofViews.find(uiName);
  return view == Now().ofViews.end() ? Engine::Sprite() : FindIn(view->second.atlases, spriteName);
}

}  // namespace

void AtlasMgr::LoadCommonAtlas(Done callback, std::vector<std::string> commonAtlasNames) {
  std::vector<std::string>& known = Now().commonPaths;
  std::vector<std::string> paths = PathsOf(commonAtlasNames);
  std::erase_if(paths, [&](const std::string& path) { return Engine::Contains(known, path); });
  known.insert(known.end(), paths.begin(), paths.end());
  Load(paths, true, [callback = std::move(callback)](LocalCode code, const Atlases& atlases) {
    Now().common.insert(Now().common.end(), atlases.begin(), atlases.end());
    if (callback) callback(code);
  });
}

void AtlasMgr::LoadUIPrivateAtlas(const std::string& uiName, const std::vector<std::string>& atlasNames,
                                  Done onFinsh) {
  if (atlasNames.empty()) return onFinsh(LocalCode::SUCCESS);
  ViewAtlases& view = Now().ofViews[uiName];
  ++view.views;
  view.paths = PathsOf(atlasNames);
  Load(view.paths, false, [uiName, onFinsh = std::move(onFinsh)](LocalCode code, Atlases atlases) {
    const auto found = Now().ofViews.find(uiName);
    if (found != Now().ofViews.end()) found->second.atlases = std::move(atlases);
    onFinsh(code);
  });
}

void AtlasMgr::UnLoadUIPrivateAtlas(const std::string& uiName) {
  const auto found = Now().ofViews.find(uiName);
  if (found == Now().ofViews.end()) return;
  for (const std::string& path : found->second.paths) LoaderMgr::ReleaseAsset(path);
  if (--found->second.views == 0) Now().ofViews.erase(found);
}

Engine::Sprite AtlasMgr::GetSprite(const std::string& uiName, const std::string& spriteName) {
  const Engine::Sprite found = Find(uiName, spriteName);
  if (!found)
    ULogger::Error(0, "{0}尝试取Sprite {1} 失败,在私有图集与公共图集中均未找到资源,返回NULL", uiName,
                   spriteName);
  return found;
}

bool AtlasMgr::ContainsSprite(const std::string& uiName, const std::string& spriteName) {
  return static_cast<bool>(Find(uiName, spriteName));
}

void AtlasMgr::Clear() { Now() = {}; }

// Atlases of the interface and of the scene lie in folders of their own. What shows a sprite keeps its atlas.
void AtlasMgr::EngineRequestAtlas(const std::string& name) {
  const std::string inInterface = "UI/Atlas/SpriteAtlas/" + name;
  Engine::Assets::LoadLater<Engine::Atlas>(
      Engine::Assets::Exists(inInterface) ? inInterface : "Atlas/" + name, {});
}

}  // namespace Nuvor::Framework
