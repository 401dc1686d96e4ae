#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

#include "engine/base/Vector.h"

namespace Nuvor::Minigame002 {

enum class ModifyType { None, Add, Sub, Mul, Div };

// What one side of a gate does to a crowd.
struct Modification {
  ModifyType type = ModifyType::None;
  int32_t value = 0;

  // Written like "+5", "-5", "*4" or "/2".
  static Modification Parse(std::string_view side);
  int32_t Apply(int32_t count) const;
  // As players read it.
  std::string Text() const;
};

// A gate, and the geese behind it.
struct Level {
  int32_t enemies;
  std::string_view left, right;
};
constexpr std::array<Level, 4> cfg{{{1, "+5", "*4"}, {5, "+6", "/2"}, {10, "*5", "+10"}, {30, "*3", "+20"}}};

// Of a large crowd only so many are seen.
constexpr int32_t rowCount = 6, lineCount = 6;
constexpr int32_t mostSeen = rowCount * lineCount;

// Where somebody stands in a crowd of so many. Further rows follow towards the viewer (side -1) or away (1).
Engine::Vector3 PlaceInCrowd(int32_t number, int32_t count, float side);

// Over the middle of the row that is farthest from the viewer.
Engine::Vector3 PlaceOfLabel(int32_t count, float side);

// Seconds in which a fight takes one from each side.
float StepOfFight(int32_t crowd, int32_t enemies);

}  // namespace Nuvor::Minigame002
