/*
 * Drives the clouds through a ring of states: Away, Closing, Closed, Ready, Opening and Away
 * again. A request starts the closing, and the clip's events report when the screen is covered and
 * when it is free. Once covered, the waiting actions run, and the clouds stay until opening is
 * allowed, a journey has lasted long enough and the pictures are there or waited for long enough.
 * Without a view the same steps run with no clip between them.
 */
#include "presentation/scene/SceneSwitch.h"

#include <optional>
#include <utility>
#include <vector>

#include "engine/base/Guard.h"
#include "engine/render/StoredPicture.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/loop/TimerMgr.h"
#include "presentation/audio/MomentSounds.h"
#include "presentation/scene/UISceneSwitchView.h"
#include "presentation/ui/InputLock.h"
#include "presentation/ui/UIManager.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter, Framework::UIManager, Framework::View;

const SoundId windSound{53};

// Ready: still closed, while the pictures of the new place come.
enum class Clouds { Away, Closing, Closed, Ready, Opening };

// Somebody is on the way between the clouds.
struct Journey {
  std::string mark;
  Engine::Delegate<void()> arrived;
  // Ahead until the clouds cover the screen, then Riding for the shortest time. Only Riding holds
  // the clouds shut.
  enum class Part { Ahead, Riding, LongEnough } part = Part::Ahead;
};

struct State {
  Clouds clouds = Clouds::Away;
  bool mayOpen = false;
  Framework::InputLock lock;  // until they open
  std::optional<Journey> journey;
  MomentSounds wind;
  Engine::Ref<UISceneSwitchView> view;
  std::vector<Engine::Delegate<void()>> covered;  // what waits for the clouds
};

State& Now() {
  static auto& state = *new State;
  return state;
}

void End() {
  Now().clouds = Clouds::Away;
  Now().wind.Stop();
  if (Now().view && Now().view->IsShowed()) UIManager::HideView(Now().view->Uuid());
}

void ShowJourney(bool isShown) {
  if (!Now().view || !Now().view->journey) return;
  Now().view->journey->SetActive(isShown);
  // The journey is read only when showing, and BeginJourney is the one that shows, with a journey
  // set.
  if (isShown) Now().view->mark->sprite = Engine::Sprite(Now().journey->mark);
}

void OpenIfReady();

void BeginJourney() {
  constexpr double shortest = 1;  // seconds
  Now().journey->part = Journey::Part::Riding;
  ShowJourney(true);
  const auto arrive = [](Framework::TickInfoBase&) {
    // The journey may have ended before the timer does. Opening is tried again here, because a
    // permission that came during the ride was held back.
    if (Now().journey) Now().journey->part = Journey::Part::LongEnough;
    OpenIfReady();
  };
  Framework::TimerMgr::StartTimeTick(shortest, arrive, true);
}

void EndJourney() {
  ShowJourney(false);
  // Taken out of the state before the call, so that arrived may already set the next journey with
  // Travel.
  const std::optional<Journey> journey = std::exchange(Now().journey, {});
  if (journey) Engine::Guarded([&] { journey->arrived(); }, [] { return "the arrival"; });
}

void Open() {
  Engine::StoredPicture::SetCovered(false);
  EndJourney();
  Now().clouds = Clouds::Opening;
  // Without a view no clip will report its end, so the end comes at once.
  Now().view ? Now().view->clouds->Play("open") : End();
}

void WaitForPictures(int longest) {
  Framework::TimerMgr::StartFrameTick(2, [longest](Framework::TickInfoBase&) {
    // A new request to close has set the state back to Closed; this wait then lapses.
    if (Now().clouds != Clouds::Ready) return;
    // Begun with 30, it looks at most 31 times and then opens even if pictures are late.
    Engine::StoredPicture::AreLate() && longest > 0 ? WaitForPictures(longest - 1) : Open();
  });
}

void OpenIfReady() {
  const bool isRiding = Now().journey && Now().journey->part == Journey::Part::Riding;
  // Permission, covered screen and end of the ride can come in any order, so each of them calls
  // this and the last one gets through.
  if (!Now().mayOpen || Now().clouds != Clouds::Closed || isRiding) return;
  // Set before the wait, so that a second call stops at the check above.
  Now().clouds = Clouds::Ready;
  Now().lock = {};
  Now().view ? WaitForPictures(30) : Open();
}

void Cover() {
  Now().clouds = Clouds::Closed;
  if (Now().view) Engine::StoredPicture::SetCovered(true);
  if (Now().journey && Now().journey->part == Journey::Part::Ahead) BeginJourney();
  // The list is swapped out first: an action may ask for clouds again, which adds to the list and
  // enters Cover anew while this loop runs.
  for (const Engine::Delegate<void()>& action : std::exchange(Now().covered, {}))
    Engine::Guarded([&] { action(); }, [] { return "what happens behind the clouds"; });
  OpenIfReady();
}

// When there are no clouds, it goes on all the same.
void Show(Engine::Ref<View> made) {
  Now().view = made.As<UISceneSwitchView>();
  Now().view ? UIManager::ShowView(made->Uuid()) : Cover();
}

void Hear(Framework::Event& event) {
  const int32_t step = static_cast<SceneSwitchCloseAniFinishEvent&>(event).step;
  // A step counts only in the state that waits for it. A late report of the opening, heard when
  // the clouds close again, changes nothing.
  if (step == 1 && Now().clouds == Clouds::Closing) Cover();
  if (step == 3 && Now().clouds == Clouds::Opening) End();
}

}  // namespace

void SceneSwitch::Register() {
  Framework::GlobalAdaptor::loopAdaptor().onDestroy.Add([](Framework::LoopAdaptor&) {
    Engine::StoredPicture::SetCovered(false);
    Now() = {};
  });
  UIManager::RegisterView<UISceneSwitchView>(eVIEW_ID::SCENESWITCH_VIEW);
  EventEmitter::Register(typeid(SceneSwitchCloseAniFinishEvent), Framework::OnEvent::Make<&Hear>());
}

void SceneSwitch::DisplaySceneSwitchClose(Engine::Delegate<void()> covered) {
  const Clouds before = Now().clouds;
  Now().mayOpen = false;
  Now().covered.push_back(std::move(covered));
  // Already covered, so the action runs within this call. The lock of the first request still
  // holds.
  if (before == Clouds::Closed) return Cover();
  // Taken anew, since Ready and Opening have given it up.
  Now().lock = Framework::InputLock(false);
  if (before == Clouds::Ready) return Cover();
  Now().clouds = Clouds::Closing;
  // The clip is running already; the action just waits with the others.
  if (before == Clouds::Closing) return;
  Now().wind.Stop();
  Now().wind.Play(windSound);
  // Opening lasts only with a view, as Open goes straight to End without one.
  if (before == Clouds::Opening) return Now().view->clouds->Play();
  if (Now().view) return Show(Now().view);
  UIManager::CreateView(eVIEW_ID::SCENESWITCH_VIEW, &Show);
}

void SceneSwitch::SceneSwitchSetTriggerOpen() {
  Now().mayOpen = true;
  OpenIfReady();
}

void SceneSwitch::Travel(const std::string& mark, Engine::Delegate<void()> arrived) {
  // Only noted here; Cover begins the ride. A journey not yet ended is replaced, and its arrived
  // is never called.
  Now().journey = Journey{.mark = mark, .arrived = std::move(arrived)};
}

bool SceneSwitch::IsOpen() { return Now().clouds == Clouds::Away && !welcome; }

}  // namespace Nuvor::Game
