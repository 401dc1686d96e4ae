#pragma once

#include <functional>

#include "engine/base/TypeName.h"
#include "presentation/ui/View.h"

namespace Nuvor::Framework {

// Makes, shows, hides and ends all screens, and keeps the player's taps away while one is prepared. Features
// open theirs by way of Screen, which leaves nothing to forget.
//
// Every screen has a number of its own. Hidden ones wait to be shown again, until the game enters a state
// that they don't belong to. What is refused is logged, changes nothing and gives FAILED.
class UIManager {
 public:
  using Done = View::Done;

  // Puts up the layers. Once, when the first scene stands.
  static void InitLayerParent();

  // Each number has one class. Screen does it; saying it again is no harm.
  template <class T>
  static void RegisterView(Game::eVIEW_ID id) {
    const View::Kind kind{std::string(Engine::ShortName<T>()), [] { return std::shared_ptr<View>(new T); },
                          [](View& view, const Engine::Object& root) { Bind(static_cast<T&>(view), root); }};
    if (Register(id, kind)) Engine::TemplateUses::Add<T>(View::PathOf(kind.name));
  }

  // Whether the game has this screen.
  static bool IsRegistered(Game::eVIEW_ID id);

  // A new screen with each call, loaded and hidden; none when that fails.
  static void CreateView(Game::eVIEW_ID id, std::function<void(Engine::Ref<View>)> callback = {});
  static void DestroyUI(uint64_t viewUuid);
  // Keeps those that belong to one of the states.
  static void DestroyUIWithout(Game::eCachePriority keep);

  // The callback comes when the screen has opened: SUCCESS, or CANCELED when it was hidden before. A recorded
  // one can be fallen back to.
  static void ShowView(uint64_t viewUuid, Done callback = {}, bool recordViewList = false);
  // With `fallbackLastView` the last one recorded opens instead.
  static void HideView(uint64_t viewUuid, Done callback = {}, bool fallbackLastView = false);
  // The one recorded last, 0 when there is none.
  static uint64_t LastView();
  // All that are open in a layer.
  static void HideViewWith(Game::eUILayerType type);

  // None when there is none. By the number of its kind or its class: the one made last.
  static Engine::Ref<View> GetView(uint64_t viewUuid);
  static Engine::Ref<View> GetView(Game::eVIEW_ID viewId);
  // That screen if it is a T, else the T made last.
  template <class T>
  static Engine::Ref<T> GetView(uint64_t viewUuid = 0) {
    if (viewUuid != 0) {
      if (const Engine::Ref<T> match = GetView(viewUuid).As<T>()) return match;
    }
    for (const Engine::Ref<View>& view : LastViews()) {
      if (const Engine::Ref<T> match = view.As<T>()) return match;
    }
    return nullptr;
  }

  // Keeps the player's taps away until the next UnlockInput, however often it was asked for. Whoever can hold
  // an InputLock does that instead: it ends with its owner, and frees nobody else's.
  static void LockInput(bool isShowLoading);
  static void UnlockInput();

  static Engine::Ref<Engine::Object> GetUILayerParent(Game::eUILayerType type);
  // Makes a layer invisible, and keeps the player's taps from it.
  static void SetUILayerActive(Game::eUILayerType type, bool active);
  // All layers behind this one.
  static void SetUILayerUnderActive(Game::eUILayerType type, bool active);
  // The main screen and all that open over it: out of the way of a scene that plays in the world.
  static void ShowScreens(bool areShown);

  // At the end of a run. The next one has screens of its own.
  static void Clear();

 private:
  static bool Register(Game::eVIEW_ID id, const View::Kind& kind);  // false: it is known already
  static std::vector<Engine::Ref<View>> LastViews();
};

}  // namespace Nuvor::Framework
