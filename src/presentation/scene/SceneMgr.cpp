/*
 * Loads a scene and its data assets side by side, then looks for the root object over the
 * following frames and reports how it went. All steps share one state. Clearing renews the scope
 * in it, so a load that is still under way finds its token ended and unloads the scene it brought.
 */
#include "presentation/scene/SceneMgr.h"

#include "engine/base/Routine.h"
#include "engine/scene/Scene.h"
#include "foundation/log/ULogger.h"
#include "foundation/loop/AsyncHelper.h"
#include "foundation/loop/TimerMgr.h"

namespace Nuvor::Framework {
namespace {

using Engine::Object, Engine::Ref, Engine::Scene;
using FirmWare::ULogger;

constexpr double rootDeadline = 5;

struct State {
  std::string name;
  Engine::Scope wish;  // for this scene; the same one may be wanted again before it has come
  Ref<Scene> scene;
  Ref<Object> root;
  Engine::Event<> onSceneChanged;
};

State& Now() {
  static auto& state = *new State;
  return state;
}

Base::AssetFrom Source() { return Base::LoadingSetting::Instance().GetLoadScene(); }

void LoadDatas(const std::vector<std::string>& paths, TaskDone done) {
  if (paths.empty()) return done(LocalCode::SUCCESS);
  // Each path is released whatever the code was; the caller gets only the code, not the assets.
  const auto release = [paths, done](LocalCode code, const std::vector<Engine::Asset<Engine::Bytes>>&) {
    for (const std::string& path : paths) LoaderMgr::ReleaseAsset(path);
    done(code);
  };
  LoaderMgr::LoadAsync<Engine::Bytes>(paths, Source(), LoaderMgr::Channel::Scene,
                                      LoaderMgr::Priority::SCENE_DATA, false, release);
}

// Seconds that have passed, from when, till now.
void LogSpan(const char* line, double start) {
  const double now = TimerMgr::RealtimeSinceStartup();
  ULogger::Dbg(0, line, now - start, start, now);
}

// Only among the roots of this scene: the one before may not be gone yet.
Engine::Routine FindRoot(Ref<Scene> scene, TaskDone done) {
  // Looks at once, then each frame until the root is there, the scene is gone or the time is up:
  // begun at second 10, it gives up at 15. Scene and callback are taken by value, because the
  // coroutine runs on after its caller has returned.
  const double start = TimerMgr::RealtimeSinceStartup(), deadline = start + rootDeadline;
  const auto find = [&] { return scene ? scene->FindRoot("@Scene_Root") : nullptr; };
  while (!find() && scene && TimerMgr::RealtimeSinceStartup() < deadline) co_await Engine::NextFrame();
  // Asked again, since the loop can end for three reasons and doesn't tell which.
  const Ref<Object> root = find();
  if (!root) {
    ULogger::Error(0, "无法在场景{0}中找到SceneRoot", Now().name);
    done(LocalCode::FAILED);
    co_return;
  }
  // Whatever place and size the scene gave its root, it starts from the origin at scale 1.
  root->SetPosition(Engine::Vector3(0));
  root->SetScale(1);
  Now().root = root;
  LogSpan("sceneRoot get: {0}:{1}-{2}", start);
  done(LocalCode::SUCCESS);
}

void LoadSceneAsset(const std::string& name, TaskDone done) {
  const double start = TimerMgr::RealtimeSinceStartup();
  // The token is taken when the load begins, not when it answers. That is how the answer can tell
  // that the scene was cleared in between, even if one of the same name is wanted now.
  LoaderMgr::LoadSceneAsync(name, Source(), false, [start, wish = Now().wish.Token(), done](LocalCode code) {
    if (code != LocalCode::SUCCESS) return done(LocalCode::FAILED);
    const Ref<Scene> scene = Scene::Current();
    if (!wish.Lasts()) {  // cleared meanwhile
      scene->Unload();
      return done(LocalCode::CANCELED);
    }
    Now().scene = scene;
    Engine::Routines::Start(FindRoot(scene, [start, done](LocalCode found) {
      LogSpan("scene takes {0}:{1}-{2}", start);
      done(found);
    }));
  });
}

}  // namespace

void SceneMgr::LoadScene(const std::string& sceneName, const std::vector<std::string>& sceneDatas, MatQuality,
                         LoaderMgr::ClearFlag clearFlag, std::function<void(LocalCode)> onLoadDone) {
  // Has to come first: it empties the name and renews the scope. Done after the lines below, it
  // would wipe the new name and cancel the new load.
  ClearScene();
  LoaderMgr::ClearCache(clearFlag);
  Now().name = sceneName;
  const double start = TimerMgr::RealtimeSinceStartup();
  const auto finish = [start, onLoadDone = std::move(onLoadDone)](LocalCode code) {
    LogSpan("scene finish in:{0}:{1}-{2}", start);
    // Listeners hear of success only, while onLoadDone is called with any code.
    if (code == LocalCode::SUCCESS) Now().onSceneChanged.Raise();
    if (onLoadDone) onLoadDone(code);
  };
  AsyncHelper::Parallel({[sceneDatas](TaskDone done) { LoadDatas(sceneDatas, done); },
                         [sceneName](TaskDone done) { LoadSceneAsset(sceneName, done); }},
                        finish, false);
}

void SceneMgr::ClearScene() {
  if (const Ref<Scene> scene = Now().scene) scene->Unload();
  Now().name.clear();
  // Ends the tokens given out so far, and with them the loads that haven't answered.
  Now().wish.Renew();
  LoaderMgr::ClearCache(LoaderMgr::ClearFlag::GC);
}

const std::string& SceneMgr::CurSceneName() { return Now().name; }
Ref<Object> SceneMgr::CurSceneRoot() { return Now().root; }
Engine::Event<>& SceneMgr::OnSceneChanged() { return Now().onSceneChanged; }
// A fresh state also drops the listeners of onSceneChanged.
void SceneMgr::Clear() { Now() = {}; }

}  // namespace Nuvor::Framework
