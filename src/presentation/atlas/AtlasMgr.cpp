/*
 * Loads sprite atlases in two groups, the common ones and those of view classes, and finds sprites
 * in them by bare name. A load first notes the names in its group, and when it ends only atlases
 * that are still wanted enter the loaded map. A lookup walks the names of a group and takes each
 * atlas from that map. An unload withdraws the names first, so an atlas that another group still
 * names stays. Requests of the engine itself go a separate way and leave this state alone.
 */
#include "presentation/atlas/AtlasMgr.h"

#include <algorithm>
#include <map>

#include "assets/loader/LoaderMgr.h"
#include "engine/base/Contains.h"
#include "engine/render/Atlas.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Framework {
namespace {

using FirmWare::ULogger;

struct ViewAtlases {
  // Counts the loads of the class that haven't been unloaded yet; the entry goes when it reaches
  // 0.
  int32_t views = 0;
  std::vector<std::string> names;
};

struct State {
  std::map<std::string, Engine::Asset<Engine::Atlas>> loaded;  // by name
  std::vector<std::string> common;
  std::map<std::string, ViewAtlases, std::less<>> ofViews;  // by the class of the view
};

State& Now() {
  // Never deleted, so it can still be used while other static objects are destroyed.
  static auto& state = *new State;
  return state;
}

// Loading and releasing both take their paths from here, so that they name the same asset.
std::string PathOf(const std::string& name) { return "UI/Atlas/SpriteAtlas/" + name + ".spriteatlas"; }

bool IsWanted(const std::string& name) {
  const auto wants = [&](const auto& view) { return Engine::Contains(view.second.names, name); };
  return Engine::Contains(Now().common, name) || std::ranges::any_of(Now().ofViews, wants);
}

void Load(const std::vector<std::string>& names, bool resident, AtlasMgr::Done done) {
  std::vector<std::string> paths;
  std::ranges::transform(names, std::back_inserter(paths), &PathOf);
  const auto keep = [names, done = std::move(done)](
                        LocalCode code, const std::vector<Engine::Asset<Engine::Atlas>>& atlases) {
    for (size_t i = 0; i < atlases.size(); ++i) {
      // One missing atlas turns a success into INVALID_RES_NAME, but the others are still kept. A
      // failure reported by the loader stays as it is.
      if (!atlases[i] && code == LocalCode::SUCCESS) code = LocalCode::INVALID_RES_NAME;
      // The last view that wanted the atlas may have gone while it was being loaded.
      if (!atlases[i] || !IsWanted(names[i])) continue;
      // When two view classes load the same atlas, the first one stays and the second isn't
      // logged.
      if (Now().loaded.try_emplace(names[i], atlases[i]).second)
        ULogger::Dbg(0, "图集: {0} 被加载", names[i]);
    }
    done(code);
  };
  LoaderMgr::LoadAsync<Engine::Atlas>(paths, Base::LoadingSetting::Instance().GetLoadUi(),
                                      LoaderMgr::Channel::UI, LoaderMgr::Priority::UI, resident, keep);
}

Engine::Sprite FindIn(const std::vector<std::string>& names, std::string_view spriteName) {
  for (const std::string& name : names) {
    const auto atlas = Now().loaded.find(name);
    if (atlas == Now().loaded.end()) {
      // The search goes on after this, as a later atlas may still have the sprite.
      ULogger::Error(0, "从图集{0}中取Sprite{1},但Atlas并未加载.", name, spriteName);
    } else if (const Engine::Sprite found = atlas->second->Find(spriteName)) {
      return found;
    }
  }
  return {};
}

Engine::Sprite Find(std::string_view uiName, std::string_view spriteName) {
  if (const Engine::Sprite found = FindIn(Now().common, spriteName)) return found;
  const auto view = Now().ofViews.find(uiName);
  return view == Now().ofViews.end() ? Engine::Sprite() : FindIn(view->second.names, spriteName);
}

}  // namespace

void AtlasMgr::LoadCommonAtlas(Done callback, std::vector<std::string> commonAtlasNames) {
  ULogger::Dbg(0, "启动时间，开始加载公共图集 {0}", TimerMgr::RealtimeSinceStartup());
  std::vector<std::string>& common = Now().common;
  // Only new names are loaded: with A and B noted, a call for B and C loads C alone.
  std::erase_if(commonAtlasNames, [&](const std::string& name) { return Engine::Contains(common, name); });
  common.insert(common.end(), commonAtlasNames.begin(), commonAtlasNames.end());
  Load(commonAtlasNames, true, [callback = std::move(callback)](LocalCode code) {
    ULogger::Dbg(0, "启动时间，加载公共图集完成 {0}", TimerMgr::RealtimeSinceStartup());
    if (code == LocalCode::SUCCESS && !Now().common.empty()) {
      ULogger::Dbg(0, "公共图集加载完成,图集数量:{0},最后一个图集标签:{1}", Now().common.size(),
                   Now().common.back());
    }
    if (callback) callback(code);
  });
}

void AtlasMgr::LoadUIPrivateAtlas(const std::string& uiName, const std::vector<std::string>& atlasNames,
                                  Done onFinsh) {
  // The callback is called unchecked here and after the load, so it must hold a function. Without
  // atlases no entry is made, and the unload then finds nothing to do.
  if (atlasNames.empty()) return onFinsh(LocalCode::SUCCESS);
  ViewAtlases& view = Now().ofViews[uiName];
  ++view.views;
  // The unload releases the list that stands here then, so each load for a class should bring the
  // same names.
  view.names = atlasNames;
  Load(atlasNames, false, std::move(onFinsh));
}

void AtlasMgr::UnLoadUIPrivateAtlas(const std::string& uiName) {
  const auto found = Now().ofViews.find(uiName);
  if (found == Now().ofViews.end()) return;
  // Copied, because erasing the entry destroys the list that the loop below needs.
  const std::vector<std::string> names = found->second.names;
  // Must come before the loop, or IsWanted would still find this view's names. With two views of a
  // class the first unload leaves 1 and the atlases stay; the second erases the entry.
  if (--found->second.views == 0) Now().ofViews.erase(found);
  for (const std::string& name : names) {
    LoaderMgr::ReleaseAsset(PathOf(name));
    if (!IsWanted(name) && Now().loaded.erase(name) > 0) ULogger::Dbg(0, "图集:{0} 被卸载", name);
  }
}

Engine::Sprite AtlasMgr::GetSprite(std::string_view uiName, std::string_view spriteName) {
  const Engine::Sprite found = Find(uiName, spriteName);
  if (found) return found;
  if (uiName.empty()) {
    ULogger::Error(0, "尝试取Sprite {0} 失败,在公共图集中未找到资源,返回NULL", spriteName);
  } else {
    ULogger::Error(0, "{0}尝试取Sprite {1} 失败,在私有图集与公共图集中均未找到资源,返回NULL", uiName,
                   spriteName);
  }
  return {};
}

bool AtlasMgr::ContainsSprite(std::string_view uiName, std::string_view spriteName) {
  // A miss isn't logged here, but FindIn still logs an atlas that isn't loaded.
  return static_cast<bool>(Find(uiName, spriteName));
}

// A load that ends after this finds none of its names wanted and keeps nothing.
void AtlasMgr::Clear() { Now() = {}; }

// Atlases of the interface and of the scene lie in folders of their own. What shows a sprite keeps its atlas.
void AtlasMgr::EngineRequestAtlas(const std::string& name) {
  using Atlas = Engine::Atlas;
  const std::string inInterface = "UI/Atlas/SpriteAtlas/" + name;
  if (Engine::Assets::Exists(inInterface)) {
    Engine::Assets::LoadLater<Atlas>(inInterface, {});
    return;
  }
  ULogger::Dbg(0, "开始加载场景图集" + name);
  // The atlas isn't entered in the loaded map, so GetSprite doesn't find its sprites by this.
  Engine::Assets::LoadLater<Atlas>("Atlas/" + name,
                                   [name](Engine::Outcome, const Engine::Asset<Atlas>& atlas) {
                                     if (atlas) ULogger::Dbg(0, "场景图集: {0} 被加载", name);
                                   });
}

}  // namespace Nuvor::Framework
