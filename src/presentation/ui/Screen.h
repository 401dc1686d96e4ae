#pragma once

#include <optional>

#include "foundation/systems/SystemEntry.h"
#include "presentation/ui/InputLock.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Framework {

// What Screen does whatever the class of its screen.
class ScreenOpener {
 public:
  // Whether the player sees it, or is about to.
  bool IsOpen() const { return isWanted && (isCreating || IsMade()); }
  void Close();

  // Called when the screen can't be made, after its system was exited.
  void OnFailed(std::function<void()> tell) { failed = std::move(tell); }

  ScreenOpener(const ScreenOpener&) = delete;

 protected:
  using Fill = std::function<void(View&)>;

  ScreenOpener(Game::eVIEW_ID id, std::optional<Game::SystemEntry> system, Fill created)
      : id(id), system(system), created(std::move(created)) {}
  ~ScreenOpener();

  void Open(Fill newFill);
  // False again when the game has thrown it away.
  bool IsMade() const { return view && view->IsInit(); }
  Engine::Ref<View> view;
  Fill eachSecond;

 private:
  void Take(Engine::Ref<View> made);
  void Show();
  void Tick();

  const Game::eVIEW_ID id;
  const std::optional<Game::SystemEntry> system;
  const Fill created;
  std::function<void()> failed;

  bool isWanted = false, isCreating = false;
  InputLock untilMade;
  Fill fill;  // of the latest opening, until it shows
  Engine::Scope life;
  int64_t ticker = 0;
};

// A feature's own screen, known to UIManager from then on. It is made when it is first opened, kept while it
// is closed, and made again when the game has thrown it away. Taps are held back while it is being made.
// However fast it is opened and closed, the latest wish holds; and when it can't be made, its system is
// exited, so that the player can try again.
//
//   Screen<UITaskView> screen{eVIEW_ID::TASK_VIEW, SystemEntry::Task, [this](UITaskView& view) {
//     view.btnClose->onPointerClick.Add(...);
//   }};
//   screen.Open([this](UITaskView& view) { view.title->SetText(...); });
template <class T>
class Screen : public ScreenOpener {
 public:
  // `created` is called once for each screen that is made, before it is first filled.
  explicit Screen(Game::eVIEW_ID id, std::optional<Game::SystemEntry> system = {},
                  std::function<void(T&)> created = {})
      : ScreenOpener(id, system, Cast(std::move(created))) {
    UIManager::RegisterView<T>(id);
  }

  // `fill` is called just before the screen shows, or at once when it is open already.
  void Open(std::function<void(T&)> fill = {}) { ScreenOpener::Open(Cast(std::move(fill))); }

  // Called whenever the screen opens, after it was filled, and then once a second until it closes: for
  // countdowns and whatever else changes by itself.
  void EachSecond(std::function<void(T&)> show) { eachSecond = Cast(std::move(show)); }

  // Whether it is open and made by now, so that what it shows can be changed.
  explicit operator bool() const { return IsOpen() && IsMade(); }
  T* operator->() const { return static_cast<T*>(&*view); }
  T& operator*() const { return *operator->(); }

 private:
  static Fill Cast(std::function<void(T&)> call) {
    if (!call) return {};
    return [call = std::move(call)](View& view) { call(static_cast<T&>(view)); };
  }
};

}  // namespace Nuvor::Framework
