#pragma once

#include <array>

#include "engine/base/Vector.h"

namespace Nuvor::Framework {

// Figures for MathExtensions. "3d" ones lie on the ground, in x and z.

struct Line {
  Engine::Vector2 Start{0, 0}, End{0, 0};
};

struct Line3D {
  Engine::Vector3 Start{0, 0, 0}, End{0, 0, 0};
};

struct Circle {
  Engine::Vector2 Center{0, 0};
  float Radius = 0;

  // Any point of it, all with the same chance.
  Engine::Vector2 GetInnerPoint() const;
};

struct Ring3d {
  Engine::Vector3 Center{0, 0, 0};
  float RadiusIn = 0, RadiusOut = 0;

  Engine::Vector3 GetInnerPoint() const;
};

struct Circle3d {
  Engine::Vector3 Center{0, 0, 0};
  float Radius = 0;

  // `avoid`: share of the radius around the centre where it never lies.
  Engine::Vector3 GetInnerPoint(float avoid = 0) const {
    return Ring3d{Center, Radius * avoid, Radius}.GetInnerPoint();
  }
};

struct Fan {
  Engine::Vector2 Center{0, 0}, Forward{0, 1};
  float Radius = 0;
  float Angle = 0;  // degrees from edge to edge

  std::array<Line, 2> GetEdges() const;
};

struct Square {
  Engine::Vector2 Center{0, 0}, Forward{0, 1};
  float Length = 0, Width = 0;  // across Forward, and along it
};

}  // namespace Nuvor::Framework
