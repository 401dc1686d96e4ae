/*
 * Lets the pictures of a house drop into place storey by storey. Take counts the storeys, then
 * collects the pictures with their resting heights; Show computes an offset per storey for a given
 * time and adds it to those heights; Rest puts them back and forgets them. Take must come first,
 * and again after Rest.
 */
#include "town/Storeys.h"

#include <algorithm>
#include <cmath>

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref, Engine::Vector3;

constexpr float raised = 0.9f;   // units between storeys that haven't fallen yet
constexpr float halfWidth = 12;  // of a house, with all that belongs to it

// Falls, and hops three times.
float Bounced(float part) {
  constexpr struct {
    float end, middle, floor;
  } arcs[] = {{1, 0, 0}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}, {2.75f, 2.625f, 0.984375f}};
  // Stretches part from 0..1 to 0..2.75, the end of the last arc. At 0.5 the time is 1.375, in the
  // second arc: 0.125 squared plus 0.75 gives about 0.766. Neighbouring arcs meet at 1, the
  // ground.
  const float time = part * std::end(arcs)[-1].end;
  for (const auto& arc : arcs) {
    if (time < arc.end) return (time - arc.middle) * (time - arc.middle) + arc.floor;
  }
  return 1;
}

// What lies below another picture moves with it.
bool IsFirst(const Object& picture, const Object& root) {
  // The walk stops below the root, so a picture on the root itself doesn't count. A nested picture
  // moved on its own would get the offset twice.
  for (const Object* above = picture.RawParent(); above && above != &root; above = above->RawParent()) {
    if (above->Get<Engine::Graphic>()) return false;
  }
  return true;
}

}  // namespace

void Storeys::Take(const Object& scene) {
  parts.clear();
  count = 0;
  const Ref<Object> house = scene.Find("StaticScene/Houses/House1");
  if (!house) return;
  while (house->Find("Core" + std::to_string(count + 1))) ++count;
  for (const char* const path :
       {"StaticScene/Houses/House1", "StaticScene/Rooms", "StaticScene/Struct/Floor1", "Person"}) {
    if (const Ref<Object> part = scene.Find(path)) Take(*part, *house);
  }
}

void Storeys::Take(const Object& part, const Object& house) {
  for (const Ref<Engine::Graphic>& graphic : part.GetAllBelow<Engine::Graphic>()) {
    Object& picture = graphic->Owner();
    const Vector3 place = picture.WorldPosition() - house.WorldPosition();
    if (picture.GetBox() || std::abs(place.x) > halfWidth || !IsFirst(picture, part)) continue;
    // The 0.1 forgives pictures set slightly low: 3.55 above the house still gives storey 1.
    const int storey = static_cast<int>(std::floor((place.y + 0.1f) / height));
    if (storey < 0) continue;
    // What lies above the top storey, such as a roof, falls with it.
    parts.push_back({&picture, picture.Position().y, std::min(storey, count - 1)});
  }
}

// Whoever waits above rides on all that is still open below.
void Storeys::Show(float seconds) {
  heights.resize(static_cast<size_t>(count));
  float sum = 0;
  for (int storey = 0; storey < count; ++storey) {
    // Storey 2 starts after 0.4 seconds, so at 0.55 it is half through its fall. The clamp holds
    // it up before and down after.
    const float part = (seconds - apart * static_cast<float>(storey)) / fall;
    // Offsets add up from below: at 0 seconds three storeys hang 0.9, 1.8 and 2.7 too high.
    sum += raised * (1 - Bounced(std::clamp(part, 0.0f, 1.0f)));
    heights[static_cast<size_t>(storey)] = sum;
  }
  for (const Part& part : parts) {
    if (!part.picture) continue;
    const Vector3 place = part.picture->Position();
    // Counted from the stored height, not the present one, so repeated calls don't pile up. x and
    // z stay as they are now.
    part.picture->SetPosition({place.x, part.y + heights[static_cast<size_t>(part.storey)], place.z});
  }
}

void Storeys::Rest() {
  for (const Part& part : parts) {
    if (!part.picture) continue;
    const Vector3 place = part.picture->Position();
    // Restores the exact height, even if the last Show came before the end of the fall.
    part.picture->SetPosition({place.x, part.y, place.z});
  }
  parts.clear();
}

}  // namespace Nuvor::Game
