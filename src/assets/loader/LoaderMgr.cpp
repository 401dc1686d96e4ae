#include "assets/loader/LoaderMgr.h"

#include <array>
#include <deque>
#include <map>
#include <memory>

#include "assets/ext/EngineExtensions.h"
#include "assets/loader/ABundleHolder.h"
#include "assets/loader/ABundlePath.h"
#include "assets/loader/BundleCatalogue.h"
#include "assets/loader/InstancePool.h"
#include "assets/loader/ResourcesLoader.h"
#include "assets/patcher/VersionFiles.h"
#include "engine/base/Guard.h"
#include "engine/base/Request.h"
#include "engine/render/Atlas.h"
#include "engine/storage/Files.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/settings/DebugSetting.h"

namespace Nuvor::Framework {
namespace {

using Base::AssetFrom, Base::DebugSetting, Engine::Asset, Engine::Object, Engine::Ref, Engine::Template;
using FirmWare::ULogger;

constexpr size_t channelCount = 7, priorityCount = 9;
constexpr int patience = 50;  // fixed steps

// What is known of a path that somebody asked for.
struct AssetInfo {
  AssetFrom Form = AssetFrom::Resource;
  uint64_t reference = 0;        // loads that nobody has released
  uint64_t insRefence = 0;       // instances that live
  std::vector<std::any> loaded;  // a picture can also be asked for as a texture
  std::vector<ABundleLoader::Hold> holds;
};

struct Load {
  explicit Load(LoadRequest request) : request(std::move(request)) {}

  LoadRequest request;
  Engine::PendingEntry pending{"load of " + request.Name()};
};
using LoadQueue = std::deque<std::shared_ptr<Load>>;

struct State {
  std::array<std::array<LoadQueue, priorityCount>, channelCount> waiting;
  int heldBack = 0;  // fixed steps in a row
  std::map<std::string, AssetInfo, std::less<>> infos;
};

State& Now() {
  static auto& state = *new State;
  return state;
}

AssetInfo* InfoOf(const std::string& path) {
  const auto found = Now().infos.find(path);
  return found == Now().infos.end() ? nullptr : &found->second;
}

void Obtain(const std::string& path, AssetFrom from) {
  const uint64_t count = ++Now().infos.try_emplace(path, AssetInfo{.Form = from}).first->second.reference;
  if (DebugSetting::Instance().PrintAssetRefenceCount)
    ULogger::Dbg(0, "资源引用计数+1 ---> {0} ： {1}", count, path);
}

// What was released while it was being loaded isn't kept.
void Keep(const std::string& path, const std::any& asset) {
  AssetInfo* const info = InfoOf(path);
  if (!info || info->reference == 0 || !asset.has_value()) return;
  std::erase_if(info->loaded, [&](const std::any& other) { return other.type() == asset.type(); });
  info->loaded.push_back(asset);
}

bool IsLate(const LoadRequest& request) { return request.deadline <= TimerMgr::RealtimeSinceStartup(); }

void Answer(const LoadRequest& request, LocalCode code, const std::vector<std::any>& assets) {
  Engine::Guarded([&] { request.answer(code, assets); }, [&] { return "answer to " + request.Name(); });
}

void Cancel(const LoadRequest& request) {
  for (const std::string& path : request.paths) LoaderMgr::ReleaseAsset(path);
  if (request.scope.Lasts()) Answer(request, LocalCode::CANCELED, {});
}

void Finish(const Load& load, LocalCode code, const std::vector<std::any>& assets) {
  const LoadRequest& request = load.request;
  for (size_t i = 0; i < assets.size(); ++i) Keep(request.paths[i], assets[i]);
  if (!request.scope.Lasts()) return Cancel(request);
  if (IsLate(request)) return Answer(request, LocalCode::TIMEOUT, {});
  Answer(request, code, assets);
}

// The bundles stay open until the assets are released. False when no bundle holds the first of them.
bool HoldBundles(const LoadRequest& request) {
  for (const std::string& path : request.paths) {
    const std::string file =
        request.kind == LoadRequest::Kind::Scene ? ResourcesLoader::FindScene(path) : path;
    if (ABundleLoader::Hold hold = ABundleLoader::Open(file, request.resident))
      InfoOf(path)->holds.push_back(std::move(hold));
    else if (&path == &request.paths.front())
      return false;
  }
  return true;
}

void StartLoading(const std::shared_ptr<Load>& load) {
  const LoadRequest& request = load->request;
  const bool fromBundle = request.from == AssetFrom::Bundle;
  if (fromBundle && !HoldBundles(request)) return Finish(*load, LocalCode::PATH_NOT_FOUND, {});
  const auto finishOne = [load](LocalCode code, std::any asset) { Finish(*load, code, {std::move(asset)}); };
  const auto finishAll = [load](LocalCode code, const std::vector<std::any>& assets) {
    Finish(*load, code, assets);
  };
  const auto finishScene = [load](LocalCode code) { Finish(*load, code, {}); };
  const std::string& path = request.paths.empty() ? std::string() : request.paths.front();
  switch (request.kind) {
    case LoadRequest::Kind::Asset:
      return fromBundle ? ABundleLoader::LoadAsync(*request.type, path, finishOne)
                        : ResourcesLoader::LoadAsync(*request.type, path, finishOne);
    case LoadRequest::Kind::Batch:
      return fromBundle ? ABundleLoader::LoadAsync(*request.type, request.paths, finishAll)
                        : ResourcesLoader::LoadAsync(*request.type, request.paths, finishAll);
    case LoadRequest::Kind::Scene:
      return fromBundle ? ABundleLoader::LoadSceneAsync(path, finishScene)
                        : ResourcesLoader::LoadSceneAsync(path, finishScene);
  }
}

void Start(const std::shared_ptr<Load>& load) {
  if (!load->request.scope.Lasts() || IsLate(load->request)) return Finish(*load, LocalCode::TIMEOUT, {});
  const auto describe = [&] { return "load of " + load->request.Name(); };
  if (!Engine::Guarded([&] { StartLoading(load); }, describe)) Finish(*load, LocalCode::FAILED, {});
}

// A long frame is followed by a rest. A machine that never makes a shorter one must not wait for ever.
bool MayStart() {
  const bool wasLong = !(TimerMgr::PreFrameCoast() <= DebugSetting::Instance().frameTimeout);
  Now().heldBack = wasLong ? Now().heldBack + 1 : 0;
  return !wasLong || Now().heldBack > patience;
}

// Answers given meanwhile may add to the queues or clear them.
void CheckWaitingQueues(LoopAdaptor&) {
  if (!MayStart()) return;
  for (auto& channel : Now().waiting) {
    for (LoadQueue& queue : channel) {
      while (!queue.empty()) {
        const std::shared_ptr<Load> next = std::move(queue.front());
        queue.pop_front();
        Start(next);
      }
    }
  }
}

// On an instance: counts it down however it ends.
class InstanceRefenceMonitor final : public Engine::Component {
 public:
  std::string assetPath;  // empty once it is counted down

  void OnStarted() override { started = true; }
  // One that never came to life keeps its template loaded.
  void OnDestroyed() override {
    if (started) CountDown();
  }

  void CountDown() {
    const std::string path = std::exchange(assetPath, {});
    AssetInfo* const info = InfoOf(path);
    if (!info) return;
    const bool print = DebugSetting::Instance().PrintInstanceRefenceCount;
    --info->insRefence;
    if (print) ULogger::Dbg(0, "实例化引用计数-1 ---> {0} ： {1}", info->insRefence, path);
    if (info->insRefence > 0) return;
    if (print) ULogger::Dbg(0, "实例化引用计数清零 ： {0}", path);
    info->reference = 1;  // each instance may have had a load of its own
    LoaderMgr::ReleaseAsset(path);
  }

 private:
  bool started = false;
};

}  // namespace

void LoaderMgr::Start() {
  EngineExtensions::SetPauseGame(false);  // the run before may have ended in a pause
  LoopAdaptor& hub = GlobalAdaptor::loopAdaptor();
  hub.fixedUpdate.Add(Engine::Delegate<void(LoopAdaptor&)>::Make<&CheckWaitingQueues>());
  hub.onDestroy.Add([](LoopAdaptor&) {
    InstancePool::Clear();
    Now() = {};
    ClearCache(ClearFlag::All);
  });
}

// True also when there are none.
static bool ReadLists() {
  return !ABundlePath::AssetExists(BundleManifest::bundle, ABundlePath::BundleRelativeRoot) ||
         Engine::Guarded([] { BundleCatalogue::CheckInit(); }, [] { return "lists of the bundles"; });
}

// The loading screen is always the package's own, so that no update can keep players from the next one. Who
// is on it doesn't go on into the game: the pictures may be others now.
static void ForgetOldVersion() {
  if (!Engine::Files::Exists(ABundlePath::PatcherFolder() + "/" + ABundlePath::BundleRelativeRoot)) return;
  Engine::Assets::Forget();
  Engine::Atlas::Forget();
}

void LoaderMgr::Init(Code callback) {
  // The package has lists of its own, and a damaged update can be fetched again.
  if (!ReadLists()) {
    VersionFiles::Discard();
    ReadLists();
  }
  const auto finish = [callback = std::move(callback)] {
    ForgetOldVersion();
    callback(LocalCode::SUCCESS);
  };
  // The bundles of an update also lie over the plain files of the package.
  Base::LoadingSetting::Instance().IsAllResources() ? finish() : BundleCatalogue::TryInit(finish);
}

void LoaderMgr::RefreshBundleMeta() { ABundleLoader::ClearInit(); }

void LoaderMgr::Add(LoadRequest request, Channel channel, Priority prio) {
  if (request.kind == LoadRequest::Kind::Asset && request.paths.front().empty()) {
    return request.answer(LocalCode::PATH_NOT_FOUND, {});
  }
  for (const std::string& path : request.paths) Obtain(path, request.from);
  if (request.kind == LoadRequest::Kind::Asset) {
    for (const std::any& asset : InfoOf(request.paths.front())->loaded) {
      if (request.type->holds(asset)) return request.answer(LocalCode::SUCCESS, {asset});
    }
  }
  Now().waiting[static_cast<size_t>(channel)][static_cast<size_t>(prio)].push_back(
      std::make_shared<Load>(std::move(request)));
}

void LoaderMgr::LoadSceneAsync(const std::string& sceneName, AssetFrom assetFrom, bool resident,
                               Code onLoadFinishCallBack) {
  const auto answer = [answer = std::move(onLoadFinishCallBack)](LocalCode code,
                                                                 const std::vector<std::any>&) {
    if (answer) answer(code);
  };
  Add({LoadRequest::Kind::Scene, {sceneName}, nullptr, assetFrom, resident, {}, never, answer},
      Channel::Scene, Priority::SCENE_DATA);
}

Ref<Object> LoaderMgr::InstanceSync(const Asset<Template>& prefab, Ref<Object> parent) {
  const Ref<Object> instance = prefab->Make(parent);
  AssetInfo* const info = InfoOf(prefab.Path());
  if (!info || !instance) return instance;
  instance->Add<InstanceRefenceMonitor>()->assetPath = prefab.Path();
  ++info->insRefence;
  if (DebugSetting::Instance().PrintInstanceRefenceCount) {
    ULogger::Dbg(0, "实例化引用计数+1 ---> {0} ： {1}", info->insRefence, prefab.Path());
  }
  return instance;
}

void LoaderMgr::DestorySync(Ref<Object> instanceObj, float delay) {
  if (!instanceObj) return;
  if (const auto monitor = instanceObj->Get<InstanceRefenceMonitor>()) monitor->CountDown();
  if (delay > 0) {
    instanceObj->DestroyAfter(delay);
  } else {
    instanceObj->Destroy();
  }
}

void LoaderMgr::ReleaseAsset(const std::string& assetPath) {
  AssetInfo* const info = InfoOf(assetPath);
  if (!info || info->reference == 0) return;
  const bool print = DebugSetting::Instance().PrintAssetRefenceCount;
  --info->reference;
  if (print) ULogger::Dbg(0, "资源引用计数-1 ---> {0} ： {1}", info->reference, assetPath);
  if (info->reference > 0) return;
  if (print) ULogger::Dbg(0, "资源引用计数清零： {0}", assetPath);
  info->loaded.clear();
  // A load that was cancelled has opened no bundle, but may close one that nobody needs.
  if (info->Form == AssetFrom::Bundle && info->holds.empty()) ABundleLoader::CloseIdle(assetPath);
  info->holds.clear();
}

void LoaderMgr::ClearLoadingQueue(const std::vector<bool>& excluded, Channel channel) {
  auto& queues = Now().waiting[static_cast<size_t>(channel)];
  for (size_t i = 0; i < queues.size(); ++i) {
    if (i < excluded.size() && excluded[i]) continue;
    for (const auto& load : std::exchange(queues[i], {})) Cancel(load->request);
  }
}

// Memory is given back at once, so there is no garbage to collect.
void LoaderMgr::ClearCache(ClearFlag clearFlag) {
  if (clearFlag == ClearFlag::UnuseAssets || clearFlag == ClearFlag::All) Engine::Assets::DropUnused();
}

std::string LoaderMgr::PrintAssetRefCount(int32_t type) {
  if (type == 0) return ABundleHolder::Print();
  std::string text;
  for (const auto& [path, info] : Now().infos) {
    const uint64_t count = type == 1 ? info.reference : type == 2 ? info.insRefence : 0;
    if (count > 0) text += Engine::Format("{0} {1}\n", count, path);
  }
  return text;
}

Asset<Engine::Look> LoaderMgr::FindShader(const std::string& shaderName) {
  if (Base::LoadingSetting::Instance().GetLoadShader() == AssetFrom::Bundle)
    return ABundleLoader::LoadShader(shaderName);
  return Engine::Assets::Load<Engine::Look>("UI/Look/" + shaderName);
}

void LoaderMgr::PreloadShaderBundle(Code finishCallback) {
  if (Base::LoadingSetting::Instance().GetLoadShader() == AssetFrom::Bundle)
    return ABundleLoader::PreloadShaderBundle(std::move(finishCallback));
  finishCallback(LocalCode::SUCCESS);
}

}  // namespace Nuvor::Framework
