/*
 * Keeps one cover in the scene switched on while anybody holds a lock. All locks share one state:
 * the cover, and weak references to the holds, so that the list itself keeps no lock alive. A new
 * lock, an end, the death of a hold and a new cover all go through Refresh, which drops finished
 * holds and sets the cover and the loading sign by those that are left.
 */
#include "presentation/ui/InputLock.h"

#include <algorithm>
#include <utility>
#include <vector>

#include "engine/motion/Tween.h"
#include "engine/scene/Nodes.h"
#include "engine/ui/Group.h"

namespace Nuvor::Framework {

using Engine::Object, Engine::Ref;

struct InputLock::Hold {
  explicit Hold(bool isShowLoading) : isShowLoading(isShowLoading) {}
  ~Hold();

  const bool isShowLoading;
  bool isOver = false;
};

namespace {

// What takes the taps.
struct Cover {
  Ref<Object> root, loading;
  Ref<Engine::Group> content;

  static Engine::NodeList<Cover> Nodes() {
    return {{"", &Cover::root}, {"loading", &Cover::loading}, {"Content", &Cover::content}};
  }
};

struct State {
  Cover cover;
  std::vector<std::weak_ptr<InputLock::Hold>> holds;
  bool isLoadingShown = false;
};

// Never destroyed, because locks that live until the program exits still call Refresh from their
// destructors.
State& Now() {
  static auto& state = *new State;
  return state;
}

// A short wait needs no veil: it would only flash.
void ShowLoading(bool isShown) {
  constexpr float patience = 0.3f, fading = 0.1f;  // seconds
  // Only a change counts: a second loading lock must not start the patience anew.
  if (isShown == std::exchange(Now().isLoadingShown, isShown)) return;
  const Cover cover = Now().cover;
  Engine::Tweens::StopAll(cover.content);
  cover.content->alpha = 0;
  cover.loading->SetActive(false);
  if (!isShown) return;
  Engine::Tweens::Start(
      cover.content, fading, [=](float part) { cover.content->alpha = part; },
      [=] { cover.loading->SetActive(true); })
      .After(patience)
      .InRunTime();
}

void Refresh() {
  const Cover& cover = Now().cover;
  // A dying hold is already expired when its destructor comes here, so it is dropped, too, and the
  // lock() calls that follow find only living ones.
  std::erase_if(Now().holds, [](const auto& hold) { return hold.expired() || hold.lock()->isOver; });
  if (!cover.root) return;
  cover.root->SetActive(!Now().holds.empty());
  ShowLoading(std::ranges::any_of(Now().holds, [](const auto& hold) { return hold.lock()->isShowLoading; }));
}

// What they wait for may never come.
void EndAll() {
  for (const auto& hold : Now().holds) hold.lock()->isOver = true;
  Refresh();
}

}  // namespace

InputLock::Hold::~Hold() { Refresh(); }

InputLock::InputLock(bool isShowLoading) : hold(std::make_shared<Hold>(isShowLoading)) {
  constexpr float longest = 60;  // seconds
  Now().holds.push_back(hold);
  Refresh();
  const Ref<Object> root = Now().cover.root;
  if (!root) return;
  root->MoveToEnd();
  // Without this, the timer of an earlier lock would end the new one before its minute is over.
  Engine::Tweens::StopAll(root);
  Engine::Tweens::Start(root, longest, [](float) {}).InRunTime().OnEnd(&EndAll);
}

void InputLock::End() const {
  if (!hold) return;
  hold->isOver = true;
  Refresh();
}

InputLock::operator bool() const { return hold && !hold->isOver; }

bool InputLock::IsAnyHeld() { return !Now().holds.empty(); }

void InputLock::SetCover(const Ref<Object>& root) {
  Engine::Bind(Now().cover, *root);
  Now().cover.content->alpha = 0;
  Now().cover.loading->SetActive(false);
  Engine::TurnBy(Now().cover.loading, 360, 2).Times(Engine::Tween::endless).InRunTime();
  // Locks made before there was a cover take effect now.
  Refresh();
}

void InputLock::Clear() { Now() = {}; }

}  // namespace Nuvor::Framework
