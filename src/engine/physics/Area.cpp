#include "engine/physics/Area.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>

#include "engine/base/Guard.h"

namespace Engine {
namespace {

std::vector<Area*>& Active() {
  static auto& active = *new std::vector<Area*>;
  return active;
}

}  // namespace

void Area::OnEnabled() { Active().push_back(this); }

// Whoever is inside is forgotten, so that the zone reports everybody anew when it is switched on again.
void Area::OnDisabled() {
  std::erase(Active(), this);
  inside.clear();
}

Vector3 Area::Low() const {
  const Affine& world = Owner().World();
  return world.Point(Vector3(shift, 0)) - Vector3(HalfSize(), 0);
}

Vector3 Area::High() const {
  const Affine& world = Owner().World();
  return world.Point(Vector3(shift, 0)) + Vector3(HalfSize(), 0);
}

bool Area::Contains(Vector3 point) const { return Closest(point) == point; }
Vector3 Area::Closest(Vector3 point) const { return glm::clamp(point, Low(), High()); }

bool Area::Overlaps(const Area& other) const {
  const Vector2 low(Low()), high(High()), otherLow(other.Low()), otherHigh(other.High());
  return low.x <= otherHigh.x && otherLow.x <= high.x && low.y <= otherHigh.y && otherLow.y <= high.y;
}

// The box around the turned rectangle.
Vector2 BoxArea::HalfSize() const {
  const Affine& world = Owner().World();
  return Vector2(std::abs(world.x.x) * area.x + std::abs(world.y.x) * area.y,
                 std::abs(world.x.y) * area.x + std::abs(world.y.y) * area.y) *
         0.5f;
}

bool BoxArea::Covers(Vector2 point) const {
  const Vector3 local = Owner().ToLocal(Vector3(point, Owner().WorldPosition().z));
  return std::abs(local.x - shift.x) <= area.x / 2 && std::abs(local.y - shift.y) <= area.y / 2;
}

Vector2 CircleArea::HalfSize() const { return Vector2(std::abs(Owner().WorldScale().x) * radius); }

bool CircleArea::Covers(Vector2 point) const {
  const Vector2 way = point - Vector2(Owner().World().Point(Vector3(shift, 0)));
  const float reach = HalfSize().x;
  return way.x * way.x + way.y * way.y <= reach * reach;
}

std::vector<Ref<Area>> Areas::At(Vector2 point) {
  std::vector<Ref<Area>> found;
  for (Area* const area : Active()) {
    if (area->Covers(point)) found.emplace_back(area);
  }
  std::ranges::stable_sort(found, {}, [](const Ref<Area>& area) { return area->Owner().WorldPosition().z; });
  return found;
}

void Areas::UpdateZones() {
  std::vector<Ref<Area>> zones, movers;
  for (Area* const area : Active()) {
    if (area->zone) zones.emplace_back(area);
    if (area->moves && !area->Owner().IsDestroyed()) movers.emplace_back(area);
  }
  for (const Ref<Area>& zone : zones) {
    const auto tell = [&](const Event<Ref<Area>, int32_t>& event, const Area::Guest& guest) {
      Guarded([&] { event.Raise(guest.area, guest.id); }, [&] { return zone ? zone->Describe() : "zone"; });
    };
    if (!zone) continue;
    for (const Area::Guest& guest : std::vector(zone->inside)) {
      if (!zone) break;
      const bool stays = guest.area && guest.area->IsActive() && guest.area->moves &&
                         zone->Overlaps(*guest.area) && !guest.area->Owner().IsDestroyed();
      if (stays) continue;
      std::erase_if(zone->inside, [&](const Area::Guest& one) { return one.id == guest.id; });
      tell(zone->onLeave, guest);
    }
    for (const Ref<Area>& mover : movers) {
      if (!zone || !zone->IsActive()) break;
      if (!mover || mover == zone || !zone->Overlaps(*mover)) continue;
      const int32_t id = mover->Owner().Id();
      if (std::ranges::find(zone->inside, id, &Area::Guest::id) != zone->inside.end()) continue;
      zone->inside.push_back({mover, id});
      tell(zone->onEnter, {mover, id});
    }
  }
}

void RegisterPhysicsClasses() {
  Classes::Add<BoxArea, Area>("BoxArea");
  Classes::Add<CircleArea, Area>("CircleArea");
}

}  // namespace Engine
