/*
 * A linear congruential generator whose one 64-bit state moves on a step with each draw, so a
 * result depends on the seed and on how many draws came before it.
 */
#include "foundation/ext/SRandom.h"

#include <stdexcept>

#include "engine/base/TextFormat.h"

namespace Nuvor::Framework {
namespace {

template <class Number>
void Check(const char* parameter, Number min, Number max) {
  if (max >= min) return;
  throw std::out_of_range(
      Engine::Format("'{0}' cannot be greater than {1}. Parameter: {2}", min, max, parameter));
}

}  // namespace

uint32_t SRandom::Next() {
  state = state * 1103515245 + 12345;
  return static_cast<uint32_t>(state >> 16);
}

uint32_t SRandom::Next(uint32_t max) {
  // Drawn even when max is 0, so an empty range moves the state on as well.
  const uint32_t draw = Next();
  return max == 0 ? 0 : draw % max;
}

int32_t SRandom::Next(int32_t max) {
  const int64_t draw = Next();
  return max == 0 ? 0 : static_cast<int32_t>(draw % max);
}

uint32_t SRandom::Range(uint32_t min, uint32_t max) {
  Check("minValue", min, max);
  return min + Next(max - min);
}

int32_t SRandom::Range(int32_t min, int32_t max) {
  ++Count;
  Check("min", min, max);
  const uint32_t start = static_cast<uint32_t>(min);  // the distance always fits without a sign
  // From -5 to 5 the distance is 10, and the sum wraps back into -5 to 4.
  return static_cast<int32_t>(start + Next(static_cast<uint32_t>(max) - start));
}

}  // namespace Nuvor::Framework
