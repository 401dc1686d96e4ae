#pragma once

#include <string>
#include <vector>

#include "engine/base/Event.h"
#include "engine/base/Vector.h"
#include "engine/scene/Object.h"

namespace Engine {

// A flat area of the world that can be tapped and walked through. Nothing is ever pushed.
class Area : public Component {
 public:
  bool zone = false;   // tells who enters and leaves
  bool moves = false;  // is told of by zones
  Vector2 shift{0, 0};

  // The other area, and its object's number, which outlives it. An area that is moved away, switched off or
  // destroyed inside a zone still leaves it.
  Event<Ref<Area>, int32_t> onEnter, onLeave;

  // The pointer went down on the area; and up again, wherever it is by now.
  Event<> onPress, onRelease;

  // The upright box around the area as it lies in the world now.
  Vector3 Low() const;
  Vector3 High() const;
  // Of the box, in all three coordinates.
  bool Contains(Vector3 point) const;
  Vector3 Closest(Vector3 point) const;
  // Of the area's own shape, seen from the front.
  virtual bool Covers(Vector2 point) const = 0;
  bool Overlaps(const Area& other) const;

  void OnEnabled() override;
  void OnDisabled() override;

  static constexpr auto Fields() {
    return FieldList(Field{"zone", 1, &Area::zone}, Field{"moves", 2, &Area::moves},
                     Field{"shift", 3, &Area::shift});
  }

 protected:
  virtual Vector2 HalfSize() const = 0;  // in the world

 private:
  friend class Areas;
  struct Guest {
    Ref<Area> area;
    int32_t id;
  };
  // Where it lay when this frame's comparison began.
  struct Mover {
    Ref<Area> area;
    Rectangle outline;
  };

  Rectangle Outline() const;
  bool MayEnter() const;
  void TellWhoLeft();
  void TellWhoCame(const std::vector<Mover>& movers);
  void Tell(const Event<Ref<Area>, int32_t>& event, const Guest& guest);

  std::vector<Guest> inside;
};

class BoxArea : public Area {
 public:
  Vector2 area{1, 1};  // width and height

  bool Covers(Vector2 point) const override;

  static constexpr auto Fields() { return Area::Fields() + FieldList(Field{"area", 4, &BoxArea::area}); }

 protected:
  Vector2 HalfSize() const override;
};

class CircleArea : public Area {
 public:
  float radius = 0.5f;

  bool Covers(Vector2 point) const override;

  static constexpr auto Fields() {
    return Area::Fields() + FieldList(Field{"radius", 4, &CircleArea::radius});
  }

 protected:
  Vector2 HalfSize() const override;
};

class Areas {
 public:
  // Active areas at a place of the world, the nearest to the viewer first.
  static std::vector<Ref<Area>> At(Vector2 point);

  // For the main loop: compares who is inside the zones with who was.
  static void UpdateZones();
};

void RegisterPhysicsClasses();

}  // namespace Engine
