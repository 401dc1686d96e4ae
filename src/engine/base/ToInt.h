#pragma once

#include <cmath>
#include <concepts>
#include <limits>

namespace Engine {

// The whole part of a number; beyond what the type can hold, the nearest value that it can.
template <std::integral Integer>
Integer ToInt(double number) {
  using Limits = std::numeric_limits<Integer>;
  if (std::isnan(number)) return 0;
  if (number >= static_cast<double>(Limits::max())) return Limits::max();
  if (number <= static_cast<double>(Limits::min())) return Limits::min();
  return static_cast<Integer>(number);
}

}  // namespace Engine
