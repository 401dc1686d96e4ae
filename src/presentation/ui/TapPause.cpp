/*
 * Lets a button ignore taps for a while, by moving a deadline. Begin sets `until`, a swallowed tap
 * may push it back, a tap elsewhere may pull it forward, and OnFrame wakes the button once it has
 * passed. UIHelper asks Swallows before it runs a button's action, and Greys before it colours the
 * button.
 */
#include "presentation/ui/TapPause.h"

#include <algorithm>
#include <glm/geometric.hpp>
#include <utility>

#include "engine/app/Input.h"
#include "engine/base/Clock.h"
#include "engine/text/Label.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/PointerDispatcher.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Framework {

using Engine::Clock;

Engine::Ref<TapPause> TapPause::Of(const Engine::Ref<FirmWare::EventAdaptor>& button) {
  if (!button) return nullptr;
  const Engine::Ref<TapPause> pause = button->Owner().GetOrAdd<TapPause>();
  const auto hear = FirmWare::EventAdaptor::PointerList::Handler::Make<&TapPause::HearPress>(pause);
  button->onPointerDown.RemoveAll(hear);
  button->onPointerDown.Add(hear);
  return pause;
}

void TapPause::Begin(Length newLength) {
  const double now = Clock::runTime;
  const bool wasAsleep = std::exchange(isAsleep, true);
  if (!wasAsleep || newLength.rest > length.rest) length = newLength;
  begun = now;
  // From `never` when awake, so that a deadline left by an early Wake doesn't count; a running
  // sleep can only get longer here.
  until = std::max(wasAsleep ? until : never, now + newLength.atLeast);
  if (!wasAsleep) ShowGrey();
}

bool TapPause::Swallows() {
  const double now = tapped = Clock::runTime;
  tappedAt = Engine::Input::Position();
  if (!isAsleep && Engine::PointerDispatcher::HasTappedSince(enabled)) Begin(unread);
  if (!isAsleep) return false;
  // `another` begun at 10 and tapped at 10.8 lasts until 12, by its rest of 1.2. `unread` would
  // last until 11.45: atMost caps the rest at 11, but not the hammering.
  until = std::max({until, std::min(now + length.rest, begun + length.atMost), now + length.hammering});
  Stir();
  return true;
}

bool TapPause::HasFinger() const {
  constexpr float nearby = 40;  // logical units
  return Clock::runTime - tapped < unread.atLeast &&
         glm::distance(Engine::Input::Position(), tappedAt) < nearby * Engine::Canvas::PixelsPerUnit();
}

bool TapPause::Greys(bool hasReason) {
  isGreyAnyway = hasReason;
  return isAsleep || hasReason;
}

void TapPause::ShowGrey() const {
  // SetGrey asks Greys in turn, which puts in the sleep. With another reason the button is grey
  // already, and passing false would erase that reason.
  if (!isGreyAnyway) UIHelper::SetGrey(Owner().Get<FirmWare::EventAdaptor>(), false);
}

// Once at a time: the next begins from the size that a text has by then.
void TapPause::Stir() {
  constexpr float seconds = 0.12f;
  if (stirring.IsRunning()) return;
  Owner().EachBelow<Engine::Label>([this](Engine::Label& text) {
    stirring = Engine::PunchScale(text.Owner(), Engine::Vector3(0.15f), 1, seconds);
  });
}

void TapPause::OnEnabled() {
  enabled = Clock::runTime;
  if (HasFinger()) Begin(unread);
}

void TapPause::OnFrame() {
  if (Engine::Input::WentDown()) fingerDown = Clock::runTime;
  if (Engine::Input::WentUp() && pressed < fingerDown) HearOtherTap();
  if (isAsleep && Clock::runTime >= until) Wake();
}

void TapPause::Wake() {
  if (std::exchange(isAsleep, false)) ShowGrey();
}

// Lessons lie over the button that they ask for, and pass the tap on as the finger is lifted.
void TapPause::HearPress() {
  pressed = Clock::runTime;
  if (!Engine::Input::WentUp() || Engine::Input::IsDown()) return;
  Wake();
  enabled = never;
}

void TapPause::HearOtherTap() {
  if (Engine::Canvas::Covers(Owner(), Engine::Input::Position())) return Begin(unread);
  // `unread` begun at 10 then ends at 10.5 instead of 11. A tap elsewhere at 10.7 wakes it in the
  // same frame, as OnFrame checks the deadline afterwards.
  until = std::min(until, begun + expected.atLeast);
}

}  // namespace Nuvor::Framework
