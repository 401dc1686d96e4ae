/*
 * Plays the particles and clips found below one object, and looks at each frame whether they are
 * over. Then the effect stops or is freed, as its flags say. Freeing either parks it with
 * EffectManager for another use or destroys it.
 */
#include "presentation/effects/Effect.h"

#include <algorithm>

#include "engine/base/MainThread.h"
#include "presentation/effects/EffectManager.h"

namespace Nuvor::Framework {

void Effect::OnCreated() {
  WorldEventAdaptor::OnCreated();
  particles = Owner().GetAllBelow<Engine::Particles>();
  clips = Owner().GetAllBelow<Engine::ClipPlayer>();
}

void Effect::OnFrame() {
  WorldEventAdaptor::OnFrame();
  if (!AutoStop || !IsOver()) return;
  if (AutoFree) {
    Free();
  } else {
    Stop();
  }
}

// Its screen has closed. What was to end by itself must not begin again when the screen comes back.
void Effect::OnDisabled() {
  WorldEventAdaptor::OnDisabled();
  // Stop switches off the object itself, and such an effect may be played again, so it is left
  // alone.
  if (!AutoStop || !AutoFree || !Owner().IsSwitchedOn() || IsEndless()) return;
  Engine::MainThread::Post([self = Engine::Ref(this)] {
    // By now it may have been destroyed or shown again, and then it must not be freed.
    if (self && !self->IsActive()) self->Free();
  });
}

bool Effect::IsEndless() const {
  return std::ranges::any_of(particles, [](const auto& cloud) { return cloud && cloud->loop; }) ||
         std::ranges::any_of(clips, [](const auto& clip) { return clip && clip->Loops(); });
}

bool Effect::IsOver() const {
  // Without this, an object with neither would count as over on its first frame.
  if (particles.empty() && clips.empty()) return false;
  const auto flies = [](const auto& cloud) { return cloud && cloud->IsPlaying(); };
  const auto moves = [](const auto& clip) {
    // A clip at 0.4 still moves; one at 1 does so only if it loops.
    return clip && clip->IsActive() && (clip->Time() < 1 || clip->Loops());
  };
  return std::ranges::none_of(particles, flies) && std::ranges::none_of(clips, moves);
}

void Effect::Play() {
  Owner().SetActive(true);
  for (const auto& cloud : particles) {
    if (cloud) cloud->Play();
  }
}

void Effect::Stop() { Owner().SetActive(false); }

void Effect::PlayAnimation(const std::string& stateName, float speed) {
  if (clips.empty() || !clips[0]) return;
  clips[0]->SetSpeed(speed);
  clips[0]->Play(stateName);
}

void Effect::QuickShow(bool show) {
  // A second hiding would otherwise store the zero scale as the one to come back to.
  if (isHidden != show) return;
  isHidden = !show;
  if (isHidden) shownScale = Owner().Scale();
  Owner().SetScale(isHidden ? Engine::Vector3(0) : shownScale);
}

void Effect::SetCanvas(const Engine::Canvas& canvas) {
  for (const auto& cloud : particles) {
    if (cloud) cloud->order = canvas.order;
  }
}

// One that waits comes back as it was made: shown, and with nobody listening.
void Effect::Free() {
  // Parking comes first, as it may be refused when enough of that path wait already.
  if (!Cache || !EffectManager::Park(*this)) return LoaderMgr::DestorySync(Owner());
  QuickShow(true);
  Stop();
  ClearEvent();
}

}  // namespace Nuvor::Framework
