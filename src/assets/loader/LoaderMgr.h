#pragma once

#include <any>
#include <functional>
#include <limits>
#include <string>
#include <vector>

#include "assets/loader/ABundleLoader.h"
#include "assets/loader/LoadRequest.h"
#include "engine/render/Look.h"
#include "engine/scene/Object.h"
#include "engine/scene/Template.h"

namespace Nuvor::Framework {

// Through which the game gets all that it shows and plays.
//
// Loads wait in queues by channel and priority. They start 50 times a second, unless the frame before was
// longer than DebugSetting::frameTimeout, and each is answered exactly once: within the call when the asset
// is there already or no path was given, else later. When the scope has ended by then, the answer is dropped
// and its references are released.
//
// Each load counts one reference to its path, also when it fails, and ReleaseAsset takes one away; the end of
// the last instance of a template takes all. At 0 the loader lets go of the asset, and whoever still shows it
// keeps it alive. Main thread only.
class LoaderMgr {
 public:
  enum class Channel { Generic, Scene, Data, Effect, Appearence, UI, Sound };
  // Smaller ones are served first.
  enum class Priority {
    CODE,
    HIGHT_PRIORITY,
    SCENE_DATA = HIGHT_PRIORITY,
    TABLE,
    UI,
    HERO,
    MONSTER,
    ENTITY,
    LOW_PRIORITY,
    MUSIC = LOW_PRIORITY,
    EFFECT
  };
  enum class ClearFlag { None, GC, UnuseAssets, All };

  using Code = std::function<void(LocalCode)>;
  template <class T>
  using Answer = std::function<void(LocalCode, Engine::Asset<T>)>;
  template <class T>
  using BatchAnswer = std::function<void(LocalCode, std::vector<Engine::Asset<T>>)>;

  // In the opened application, once the foundation stands. Everything ends with the application.
  static void Start();

  // Calls back when assets can be loaded: at once when they are plain files, else when the lists of the
  // bundles are read.
  static void Init(Code callback);
  // Forgets those lists: an update has brought others. Init comes next.
  static void RefreshBundleMeta();

  // `resident` keeps the asset's bundle open for the rest of the run. `timeout` is a point in time on
  // TimerMgr::RealtimeSinceStartup, not a length.
  template <class T>
  static void LoadAsync(const std::string& assetPath, Base::AssetFrom assetFrom, Channel channel,
                        Priority prio, bool resident, Answer<T> onLoadFinishCallBack,
                        Engine::ScopeToken scope = {}, double timeout = never) {
    const auto answer = [answer = std::move(onLoadFinishCallBack)](LocalCode code,
                                                                   const std::vector<std::any>& assets) {
      if (answer) answer(code, assets.empty() ? Engine::Asset<T>() : AssetType::Unpack<T>(assets[0]));
    };
    Add({LoadRequest::Kind::Asset,
         {assetPath},
         &AssetType::Of<T>(),
         assetFrom,
         resident,
         scope,
         timeout,
         answer},
        channel, prio);
  }

  // Several of one kind. SUCCESS also when some are missing: their places are empty.
  template <class T>
  static void LoadAsync(const std::vector<std::string>& assetPaths, Base::AssetFrom assetFrom,
                        Channel channel, Priority prio, bool resident, BatchAnswer<T> onLoadFinishCallBack,
                        Engine::ScopeToken scope = {}, double timeout = never) {
    const auto answer = [answer = std::move(onLoadFinishCallBack)](LocalCode code,
                                                                   const std::vector<std::any>& loaded) {
      std::vector<Engine::Asset<T>> assets;
      for (const std::any& asset : loaded) assets.push_back(AssetType::Unpack<T>(asset));
      if (answer) answer(code, std::move(assets));
    };
    Add({LoadRequest::Kind::Batch, assetPaths, &AssetType::Of<T>(), assetFrom, resident, scope, timeout,
         answer},
        channel, prio);
  }

  // Makes a scene beside the present ones; Engine::Scene::Find gives it by its file's bare name.
  static void LoadSceneAsync(const std::string& sceneName, Base::AssetFrom assetFrom, bool resident,
                             Code onLoadFinishCallBack);

  // At once, without queue and count. None when it can't be loaded, or lies in a bundle that is open.
  template <class T>
  static Engine::Asset<T> LoadSync(const std::string& assetPath, Base::AssetFrom assetFrom) {
    if (assetFrom == Base::AssetFrom::Bundle && !ABundleLoader::MayLoadSync(assetPath)) return {};
    return Engine::Assets::Load<T>(assetPath);
  }

  // A copy under a parent, or as a root of the current scene; counted when the loader knows the template.
  static Engine::Ref<Engine::Object> InstanceSync(const Engine::Asset<Engine::Template>& prefab,
                                                  Engine::Ref<Engine::Object> parent = {});
  // At the end of the frame, or after so many seconds. Ends that come about in other ways are counted, too.
  static void DestorySync(Engine::Ref<Engine::Object> instanceObj, float delay = 0);

  static void ReleaseAsset(const std::string& assetPath);

  // Answers CANCELED to all loads of a channel, whoever asked for them, that haven't started; `excluded`
  // names priorities to spare.
  static void ClearLoadingQueue(const std::vector<bool>& excluded, Channel channel);

  static void ClearCache(ClearFlag clearFlag);
  // For developers: what is in use, and how often. Type 0: bundles, 1: assets, 2: instances of templates.
  static std::string PrintAssetRefCount(int32_t type);

  static Engine::Asset<Engine::Look> FindShader(const std::string& shaderName);
  static void PreloadShaderBundle(Code finishCallback);

 private:
  static constexpr double never = std::numeric_limits<double>::infinity();

  static void Add(LoadRequest request, Channel channel, Priority prio);
};

}  // namespace Nuvor::Framework
