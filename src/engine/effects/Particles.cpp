/*
 * Simulates and draws clouds of small sprites. Enabled components stand in one shared list, which
 * StepAll walks with the game time. Step ages and moves what flies, drops what has outlived its
 * life and lets SendOut add particles for the time that passed. DrawContent reads the same
 * particles and derives size and colour from the part of their life that is over.
 */
#include "engine/effects/Particles.h"

#include <algorithm>
#include <cmath>
#include <glm/trigonometric.hpp>

#include "engine/base/Clock.h"
#include "engine/base/Guard.h"
#include "engine/base/Random.h"
#include "engine/render/Light.h"
#include "engine/render/Painter.h"
#include "engine/scene/Object.h"

namespace Engine {
namespace {

std::vector<Ref<Particles>>& Active() {
  static auto& active = *new std::vector<Ref<Particles>>;
  return active;
}

float Between(Vector2 range) { return Random::Show().Real(range.x, range.y); }

// Blends linearly between keys, which must be sorted by x; outside of them the nearest key holds.
// With keys (0, 1) and (1, 3), place 0.25 gives 1 + 2 * 0.25 = 1.5.
float Along(const std::vector<Vector2>& keys, float place) {
  if (keys.empty()) return 1;
  const auto after = std::ranges::find_if(keys, [=](Vector2 key) { return key.x >= place; });
  if (after == keys.begin()) return after->y;
  const Vector2 before = *(after - 1);
  if (after == keys.end()) return before.y;
  return before.y + (after->y - before.y) * (place - before.x) / (after->x - before.x);
}

}  // namespace

void Particles::OnEnabled() {
  Active().emplace_back(this);
  if (autoPlay) Play();
}

// Leaves a hole, because the list may be walked right now.
void Particles::OnDisabled() {
  std::ranges::replace(Active(), Ref<Particles>(this), Ref<Particles>());
  Clear();
}

void Particles::Play() {
  sending = true;
  time = 0;
  owed = 0;
}

void Particles::Clear() {
  sending = false;
  flying.clear();
}

void Particles::StepAll() {
  std::vector<Ref<Particles>>& active = Active();
  // Clouds that are enabled during the walk are appended and wait for the next turn.
  const size_t count = active.size();
  for (size_t i = 0; i < count; ++i) {
    if (const Ref<Particles> cloud = active[i]) {
      Guarded([&] { cloud->Step(static_cast<float>(Clock::gameTime)); }, [&] { return cloud->Describe(); });
    }
  }
  std::erase(active, nullptr);
}

void Particles::Step(float seconds) {
  if (seconds <= 0) return;
  for (Particle& one : flying) {
    one.age += seconds;
    one.way += gravity * seconds;
    one.at += Vector3(one.way * seconds, 0);
    one.angle += one.spin * seconds;
  }
  std::erase_if(flying, [](const Particle& one) { return one.age >= one.life; });
  if (!sending) return;
  const float before = time;
  time += seconds;
  // Sends up to the end of the round, and a loop then sends the rest from the start of the next.
  // With a duration of 1, a step of 0.3 from 0.9 covers 0.9 to 1 and then 0 to 0.2.
  SendOut(before, std::min(time, duration));
  if (time < duration) return;
  if (loop && duration > 0) {
    time = std::fmod(time, duration);
    SendOut(0, time);
  } else {
    sending = false;
  }
}

void Particles::SendOut(float from, float to) {
  for (const Vector2 burst : bursts) {
    // A burst later than 0 belongs to the span that ends on it, not to the one that begins there,
    // so neighbouring steps don't both send it.
    if (burst.x > to || burst.x < from || (burst.x == from && from > 0)) continue;
    for (int i = 0; i < static_cast<int>(burst.y); ++i) Add();
  }
  // Fractions carry over: a rate of 30 and a step of 0.05 seconds owe 1.5, so one is sent and 0.5
  // waits.
  owed += rate * (to - from);
  for (; owed >= 1; --owed) Add();
}

void Particles::Add() {
  const float way = glm::radians(direction + Between({-spread, spread})), fast = Between(speed);
  Particle one{.at = Vector3(Between({-area.x, area.x}), Between({-area.y, area.y}), 0),
               .way = Vector2(std::cos(way), std::sin(way)) * fast,
               .angle = Between(angle),
               .spin = Between(spin),
               .size = Between(height),
               .age = 0,
               .life = Between(life),
               .sprite = sprites.empty() ? 0 : Random::Show().Below(0, static_cast<int>(sprites.size()))};
  // Fixed in world space from here on, which is why DrawContent leaves out the object's own
  // transform for it.
  if (inWorld) one.at = Owner().ToWorld(one.at);
  flying.push_back(one);
}

bool Particles::IsOnScreen() const {
  for (Ref<Object> above = Owner().Parent(); above; above = above->Parent()) {
    if (const Ref<DrawBlock> block = above->Get<DrawBlock>()) return block->IsOnScreen();
  }
  return false;
}

void Particles::DrawContent(Painter& painter) {
  if (sprites.empty()) return;
  const Affine outside = painter.Space();
  const Affine& world = Owner().World();
  // What stays behind keeps the size that the object gives it.
  const float scale = inWorld ? std::abs(Owner().WorldScale().x) : 1;
  const Affine space = inWorld ? outside : outside * world;
  for (const Particle& one : flying) {
    // The list may have become shorter since the particle took its number, as after SetSprite, so
    // the number wraps around.
    const Sprite& sprite = sprites[static_cast<size_t>(one.sprite) % sprites.size()];
    const Vector2 native = sprite.Size();
    if (native.y <= 0) continue;
    const float part = one.age / one.life, height = one.size * Along(growth, part) * scale;
    // The height is given and the width follows in proportion: a picture of 40 by 20 at height 1
    // gets the half size (1, 0.5).
    const Vector2 half = native * (height / native.y / 2);
    painter.SetSpace(space * Affine::From(one.at, {0, 0, one.angle}, Vector3(1)));
    const Color color = colors.At(part);
    sprite.Draw(painter, {-half, half}, isLit ? Light::Shine(color) : color);
  }
  painter.SetSpace(outside);
}

void RegisterEffectClasses() {
  Classes::Add<Particles>("Particles", {Op<&Particles::Play>("Play"), Op<&Particles::Stop>("Stop")});
}

}  // namespace Engine
