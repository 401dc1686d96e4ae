/*
 * Lets a component play a sound through the mixer and tells when it is over. Each Play takes a new
 * number, and its end is queued with that number and a time. Once a frame TellEnds takes the due
 * entries and raises the event for those whose number is still the source's present one. Stop only
 * has to reset the number, as stale loads and ends then no longer match.
 */
#include "engine/audio/SoundSource.h"

#include <algorithm>
#include <glm/geometric.hpp>
#include <utility>
#include <vector>

#include "engine/audio/Mixer.h"
#include "engine/audio/SoundListener.h"
#include "engine/base/Clock.h"
#include "engine/base/Guard.h"
#include "engine/scene/Object.h"

namespace Engine {
namespace {

uint64_t lastPlay = 0;

struct End {
  Ref<SoundSource> source;
  uint64_t play;
  double time;
  int32_t knownSince;  // frame
  Outcome outcome;
};
std::vector<End> ends;  // also of plays that were stopped since

std::vector<End> TakeDue() {
  std::vector<End> due;
  std::erase_if(ends, [&](const End& end) {
    // An end is held back during the frame that queued it, even when its time has come, so a
    // handler is never called from within Play.
    const bool isDue = end.time <= Clock::runTime && end.knownSince != Clock::frameNumber;
    if (isDue) due.push_back(end);
    return isDue;
  });
  // Handlers hear of ends in order of time; those with equal times keep the order in which they
  // were queued.
  std::ranges::stable_sort(due, {}, &End::time);
  return due;
}

}  // namespace

void SoundSource::SetSound(Asset<Sound> value) {
  Stop();
  path = value.Path();
  sound = std::move(value);
}

void SoundSource::SetPath(std::string value) {
  Stop();
  path = std::move(value);
  sound = nullptr;
}

void SoundSource::SetVolume(float value) {
  volume = value;
  Balance();
}

void SoundSource::SetPan(float value) {
  pan = value;
  Balance();
}

void SoundSource::SetReach(float nearDistance, float farDistance, float share) {
  near = nearDistance;
  far = farDistance;
  placedShare = share;
  Balance();
}

void SoundSource::Play() {
  Stop();
  // The number must come after Stop, which sets it to 0.
  play = ++lastPlay;
  if (!IsActive()) return EndAt(Clock::runTime, Outcome::Failed);
  if (sound) return Begin();
  Assets::LoadLater<Sound>(path, [self = Ref<SoundSource>(this), play = play](Outcome, Asset<Sound> loaded) {
    // By the time loading is done the source may be gone, stopped or playing anew. Then the number
    // differs and the result is dropped.
    if (!self || self->play != play) return;
    self->sound = std::move(loaded);
    self->Begin();
  });
}

void SoundSource::Begin() {
  if (!sound) return EndAt(Clock::runTime, Outcome::Failed);
  voice = Mixer::Start(sound, repeats, Loudness(), pan);
  // The end is reckoned from the sound's length, not asked of the mixer, so a sound that got no
  // voice still ends on time. One that repeats queues no end.
  if (!repeats) EndAt(Clock::runTime + sound->Seconds(), Outcome::Ready);
}

void SoundSource::EndAt(double time, Outcome outcome) {
  ends.push_back({this, play, time, Clock::frameNumber, outcome});
}

void SoundSource::Stop() {
  play = 0;
  Mixer::Stop(std::exchange(voice, Mixer::unheard));
}

void SoundSource::TellEnds() {
  Mixer::DropFinished();
  // The due entries were moved to a list of their own, because a handler may call Play, which can
  // add to the queue during this loop.
  for (const End& end : TakeDue()) {
    if (!end.source || end.source->play != end.play) continue;
    // Stopping comes before the event; afterwards it would cut off what the handler has just
    // started.
    end.source->Stop();
    Guarded([&] { end.source->ended.Raise(end.outcome); },
            [&] { return end.source ? end.source->Describe() : "end of a sound"; });
  }
}

void SoundSource::OnAfterFrame() {
  if (placedShare > 0) Balance();
}

// Depth only sorts pictures, so distances are those in the plane.
float SoundSource::Loudness() const {
  const Ref<SoundListener> listener = SoundListener::Active();
  if (placedShare <= 0 || !listener) return volume;
  const Vector3 way = Owner().WorldPosition() - listener->Owner().WorldPosition();
  const float distance = glm::length(Vector2(way));
  // With near 2, far 10 and distance 4 this is (10 - 4) / 8 = 0.75. A share of 0.5 then leaves 1 -
  // 0.5 * 0.25 = 0.875 of the volume.
  const float reached = distance <= near ? 1 : std::max(0.f, (far - distance) / (far - near));
  return volume * (1 - placedShare * (1 - reached));
}

void SoundSource::Balance() const { Mixer::Balance(voice, Loudness(), pan); }

}  // namespace Engine
