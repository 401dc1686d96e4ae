/*
 * Takes a message through its states: one second of rising and brightening, two of standing, one
 * of fading while it rises on, then Hide, when its owner may take it away. Step counts `time` down
 * and changes the state; the way itself is left to tweens.
 */
#include "core/tips/TipItem.h"

#include <algorithm>

#include "engine/motion/Tween.h"

namespace Nuvor::Game {
namespace {

constexpr float toShow = 1, sustain = 2;  // seconds
constexpr float framesToFade = 30;        // whatever their length
constexpr float leavingWay = 200;

}  // namespace

void TipItem::Init(const TipParam& param) {
  Content->SetText(param.Content);
  Group->alpha = param.Alpha;
  // From an alpha of 0.4 each frame adds 0.02, which makes 1 after 30 frames.
  brightening = (1 - param.Alpha) / framesToFade;
  time = toShow;
  RiseBy(-Root->Position().y);
}

bool TipItem::Repeat(const TipParam& param) {
  // Relies on the order of State: a message that fades or is gone can't be revived.
  if (state > State::Sustain || Content->Text() != param.Content) return false;
  if (state == State::Sustain) time = sustain;
  return true;
}

void TipItem::Step(float seconds) {
  time -= seconds;
  if (state == State::ToShow) Fade(brightening);
  if (state == State::ToHide) Fade(-1 / framesToFade);
  if (time > 0 || state == State::Hide) return;
  if (state == State::ToShow) {
    state = State::Sustain;
    time = sustain;
  } else if (state == State::Sustain) {
    state = State::ToHide;
    time = toShow;
    RiseBy(leavingWay);
  } else {
    state = State::Hide;
    Engine::Tweens::StopAll(Root);
  }
}

void TipItem::Enforce2Move(float way) {
  if (state == State::Sustain) RiseBy(way);
}

void TipItem::Enforce2Hide() {
  // Keeps `time`, so the rest of the stay becomes the time to fade.
  if (state == State::Sustain) state = State::ToHide;
}

void TipItem::Fade(float change) { Group->alpha = std::clamp(Group->alpha + change, 0.0f, 1.0f); }

void TipItem::RiseBy(float way) {
  Engine::Tweens::StopAll(Root);
  Engine::MoveBy(Root, {0, way, 0}, toShow).InRunTime();
}

}  // namespace Nuvor::Game
