/*
 * Draws repeatable numbers from a 64-bit state that moves on with each draw, and seeds the two
 * shared streams from the system's random source on first use.
 */
#include "engine/base/Random.h"

#include <random>

namespace Engine {
namespace {

uint64_t NewSeed() {
  std::random_device device;
  return uint64_t{device()} << 32 | device();
}

}  // namespace

Random& Random::Play() {
  static Random stream(NewSeed());
  return stream;
}

Random& Random::Show() {
  static Random stream(NewSeed());
  return stream;
}

// SplitMix64: any seed is a good one.
uint32_t Random::Next() {
  state += 0x9E3779B97F4A7C15;
  uint64_t mixed = state;
  mixed = (mixed ^ mixed >> 30) * 0xBF58476D1CE4E5B9;
  mixed = (mixed ^ mixed >> 27) * 0x94D049BB133111EB;
  return static_cast<uint32_t>((mixed ^ mixed >> 31) >> 32);
}

// Scales 32 random bits to the range: from 10 to 13 the count is 3, and a draw of 2^31 gives 3 *
// 2^31 >> 32 = 1, so 11. An empty range returns without a draw, leaving the stream where it was.
int32_t Random::Below(int32_t from, int32_t end) {
  if (end <= from) return from;
  const uint64_t count = static_cast<uint64_t>(int64_t{end} - from);
  return static_cast<int32_t>(from + static_cast<int64_t>(Next() * count >> 32));
}

int32_t Random::UpTo(int32_t from, int32_t last) {
  if (last <= from) return from;
  const uint64_t count = static_cast<uint64_t>(int64_t{last} - from) + 1;
  return static_cast<int32_t>(from + static_cast<int64_t>(Next() * count >> 32));
}

float Random::Real(float from, float last) {
  if (last <= from) return from;
  return static_cast<float>(from + (double{last} - from) * Next() / UINT32_MAX);
}

}  // namespace Engine
