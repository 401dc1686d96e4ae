/*
 * Keeps a list of the enabled areas and answers from it which ones lie under a point and who walks
 * into or out of a zone. UpdateZones first notes the zones and the outlines of all movers, then
 * lets each zone tell who left and after that who came. Each zone remembers its guests in `inside`
 * between the calls. Handlers may change or destroy areas at any point, so the walks hold Refs and
 * test them again after each call.
 */
#include "engine/physics/Area.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>

#include "engine/base/Guard.h"

namespace Engine {
namespace {

// Plain pointers: an area must pass through OnDisabled before it is gone.
std::vector<Area*>& Active() {
  static auto& active = *new std::vector<Area*>;
  return active;
}

// Edges count: a box that ends at x = 2 touches one that begins there.
bool Touch(const Rectangle& one, const Rectangle& other) {
  return one.low.x <= other.high.x && other.low.x <= one.high.x && one.low.y <= other.high.y &&
         other.low.y <= one.high.y;
}

}  // namespace

void Area::OnEnabled() { Active().push_back(this); }

// Whoever is inside is forgotten, so that the zone reports everybody anew when it is switched on again.
void Area::OnDisabled() {
  std::erase(Active(), this);
  inside.clear();
}

// The half size has no depth, so Low and High share one z, and Contains holds only for points at
// exactly that z.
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

Rectangle Area::Outline() const { return {Vector2(Low()), Vector2(High())}; }
// Compares the upright boxes and not the shapes: circles of radius 1 at (0, 0) and (1.9, 1.9)
// overlap here, though they don't meet.
bool Area::Overlaps(const Area& other) const { return Touch(Outline(), other.Outline()); }

// The box around the turned rectangle.
Vector2 BoxArea::HalfSize() const {
  // Adds up what both sides contribute to each axis. An area of 4 by 2 turned by 90 degrees gives
  // a box of 2 by 4, so half sizes of 1 and 2.
  const Affine& world = Owner().World();
  return Vector2(std::abs(world.x.x) * area.x + std::abs(world.y.x) * area.y,
                 std::abs(world.x.y) * area.x + std::abs(world.y.y) * area.y) *
         0.5f;
}

bool BoxArea::Covers(Vector2 point) const {
  // Measured in the object's own space, where the rectangle is upright again.
  const Vector3 local = Owner().ToLocal(Vector3(point, Owner().WorldPosition().z));
  return std::abs(local.x - shift.x) <= area.x / 2 && std::abs(local.y - shift.y) <= area.y / 2;
}

// Only the x scale counts, so the circle stays round under an uneven scale.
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
  // Lowest z first; areas at the same z stay in the order in which they were enabled.
  std::ranges::stable_sort(found, {}, [](const Ref<Area>& area) { return area->Owner().WorldPosition().z; });
  return found;
}

bool Area::MayEnter() const { return moves && IsActive() && !Owner().IsDestroyed(); }

void Area::Tell(const Event<Ref<Area>, int32_t>& event, const Guest& guest) {
  Guarded([&] { event.Raise(guest.area, guest.id); },
          [self = Ref(this)] { return self ? self->Describe() : "zone"; });
}

// What is told here may move, switch off or destroy anything, this zone included.
void Area::TellWhoLeft() {
  const Ref<Area> self(this);
  for (size_t i = 0; self && i < inside.size();) {
    // A copy, since the entry is erased before the handler hears of it. The index then stays,
    // because the next guest has moved up into its place.
    const Guest guest = inside[i];
    if (guest.area && guest.area->MayEnter() && Overlaps(*guest.area)) {
      ++i;
      continue;
    }
    inside.erase(inside.begin() + static_cast<std::ptrdiff_t>(i));
    Tell(onLeave, guest);
  }
}

void Area::TellWhoCame(const std::vector<Mover>& movers) {
  const Ref<Area> self(this);
  const Rectangle outline = Outline();
  for (const Mover& mover : movers) {
    if (!self || !IsActive()) return;
    // The noted outlines sort out most pairs cheaply. Overlaps further down asks again with
    // present places, as a handler may have moved something since.
    if (!Touch(outline, mover.outline) || !mover.area || mover.area == self) continue;
    const int32_t id = mover.area->Owner().Id();
    // Guests are known by their object's number, so two moving areas of one object enter only
    // once.
    if (std::ranges::find(inside, id, &Guest::id) != inside.end()) continue;
    if (!mover.area->MayEnter() || !Overlaps(*mover.area)) continue;
    // Entered before it is told, so that a handler that switches the zone off also clears this
    // guest.
    inside.push_back({mover.area, id});
    Tell(onEnter, {mover.area, id});
  }
}

void Areas::UpdateZones() {
  // Kept, so that frames take no memory.
  static auto& zones = *new std::vector<Ref<Area>>;
  static auto& movers = *new std::vector<Area::Mover>;
  zones.clear();
  movers.clear();
  // Handlers may enable or disable areas and so change the list, which is why none is called
  // during this walk.
  for (Area* const area : Active()) {
    if (area->zone) zones.emplace_back(area);
    if (area->MayEnter()) movers.push_back({area, area->Outline()});
  }
  for (const Ref<Area>& zone : zones) {
    if (zone) zone->TellWhoLeft();
    if (zone) zone->TellWhoCame(movers);
  }
}

void RegisterPhysicsClasses() {
  Classes::Add<BoxArea, Area>("BoxArea");
  Classes::Add<CircleArea, Area>("CircleArea");
}

}  // namespace Engine
