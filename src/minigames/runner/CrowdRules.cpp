/*
 * Holds the arithmetic of the runner, without any state: what a gate does to a count, where each
 * member of a crowd stands, and how fast a fight goes. Modification::Parse turns one side of a
 * Level into a type and a value, which Apply and Text then use.
 */
#include "minigames/runner/CrowdRules.h"

#include <algorithm>

#include "engine/base/AttributeValue.h"
#include "engine/base/ToInt.h"

namespace Nuvor::Minigame002 {
namespace {

constexpr std::string_view signs = "+-*/";
constexpr std::string_view shownSigns[] = {"+", "−", "×", "÷"};

}  // namespace

Modification Modification::Parse(std::string_view side) {
  const size_t sign = side.find_first_of(signs);
  if (sign == std::string_view::npos) return {};
  // The order of signs must match ModifyType after None: "*4" finds index 2, plus 1 is Mul.
  Modification modification{static_cast<ModifyType>(signs.find(side[sign]) + 1)};
  Engine::ReadAttribute(side.substr(sign + 1), modification.value);
  return modification;
}

int32_t Modification::Apply(int32_t count) const {
  switch (type) {
    case ModifyType::Add:
      return count + value;
    case ModifyType::Sub:
      return count - value;
    case ModifyType::Mul:
      return count * value;
    case ModifyType::Div:
      // Whole division, so 7 / 2 leaves 3; a zero divisor leaves the count alone.
      return value == 0 ? count : count / value;
    case ModifyType::None:
      break;
  }
  return count;
}

std::string Modification::Text() const {
  if (type == ModifyType::None) return {};
  return std::string(shownSigns[static_cast<size_t>(type) - 1]) + std::to_string(value);
}

Engine::Vector3 PlaceInCrowd(int32_t number, int32_t count, float side) {
  constexpr float interval = 0.8f;
  const int32_t column = count > rowCount ? number % rowCount - rowCount / 2 : number - count / 2;
  const int32_t line = count > rowCount ? number / rowCount : 0;
  return {static_cast<float>(column) * interval, 0, static_cast<float>(line) * interval * side};
}

Engine::Vector3 PlaceOfLabel(int32_t count, float side) {
  constexpr float height = 1.7f;
  // At least 1, so that an empty crowd still gives its label a place.
  const int32_t seen = std::clamp(count, 1, mostSeen), inRow = std::min(seen, rowCount);
  const Engine::Vector3 left = PlaceInCrowd(0, count, side), right = PlaceInCrowd(inRow - 1, count, side);
  const float depth = side > 0 ? PlaceInCrowd(seen - 1, count, side).z : 0;
  return {(left.x + right.x) / 2, height, depth};
}

float StepOfFight(int32_t crowd, int32_t enemies) {
  // The smaller side sets the pace: 30 against 40 takes 0.1 seconds a pair, about 3 seconds in
  // all.
  return std::min(0.3f, 3.0f / static_cast<float>(std::max(1, std::min(crowd, enemies))));
}

}  // namespace Nuvor::Minigame002
