/*
 * Plays the farewell to an old house, then hands control back through the stored callback. The
 * ticker and the skip button both lead to End, whichever comes first.
 */
#include "town/MovingOut.h"

#include <utility>

#include "engine/motion/Tween.h"
#include "foundation/KnownIds.h"
#include "foundation/loop/TimerMgr.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::TimerMgr;

static const SoundId lorry{52};
static constexpr double farewellTime = 1.2;  // seconds

void MovingOut::Init(UICityMapView& newView, MapWindow& newWindow) {
  view = newView;
  window = &newWindow;
  Framework::UIHelper::OnBack(view->skip, [this] {
    sounds.Stop();
    End();
  });
}

void MovingOut::Begin(const Engine::Ref<Engine::Object>& oldHouse, std::function<void()> newThen) {
  then = std::move(newThen);
  // The callback is stored before this, so without a house the caller goes on at once.
  if (!oldHouse) return End();
  constexpr float zoom = 1.9f, seconds = 0.5f, hop = 9;
  constexpr int hops = 3;
  sounds.Play(lorry);
  view->skip->Owner().SetActive(true);
  view->farewell->SetWorldPosition(oldHouse->WorldPosition());
  view->farewell->SetActive(true);
  window->StepNear(oldHouse->WorldPosition(), zoom, seconds);
  // The target is the house's own position: three hops on the spot, spread over the whole 1.2
  // seconds.
  Engine::JumpTo(oldHouse, oldHouse->Position(), hop, hops, static_cast<float>(farewellTime));
  end = TimerMgr::StartTimeTick(
      farewellTime, [this](Framework::TickInfoBase&) { End(); }, true);
}

void MovingOut::End() {
  TimerMgr::CancelTicker(end);
  // Emptied before the call, so a second End does nothing and a callback may start Begin anew.
  if (const auto call = std::exchange(then, {})) call();
}

}  // namespace Nuvor::Game
