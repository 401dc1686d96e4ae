#pragma once

#include "engine/base/Record.h"
#include "engine/base/Vector.h"

namespace Engine {

// Where something lies in a larger rectangle.
enum class Alignment { TopLeft, Top, TopRight, Left, Center, Right, BottomLeft, Bottom, BottomRight };
constexpr auto NamesOf(Alignment) {
  return Names<Alignment>({{"topLeft", Alignment::TopLeft},
                           {"top", Alignment::Top},
                           {"topRight", Alignment::TopRight},
                           {"left", Alignment::Left},
                           {"center", Alignment::Center},
                           {"right", Alignment::Right},
                           {"bottomLeft", Alignment::BottomLeft},
                           {"bottom", Alignment::Bottom},
                           {"bottomRight", Alignment::BottomRight}});
}

// How much of the free room lies at the left of it and above it: 0 0 for TopLeft, 1 1 for BottomRight.
inline Vector2 RoomBefore(Alignment align) {
  const int place = static_cast<int>(align);
  return Vector2(place % 3, place / 3) / 2.0f;
}

}  // namespace Engine
