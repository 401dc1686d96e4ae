#pragma once

#include <cstdint>

namespace Nuvor::Framework {

// Draws that are the same, in the same order, in every run: for content whose chance must be foreseeable. The
// rules of the game draw from Engine::Random::Play(). Main thread only.
class SRandom {
 public:
  static uint32_t Next();
  // From 0 up to, not including, max.
  static uint32_t Next(uint32_t max);
  static int32_t Next(int32_t max);

  // From min up to, not including, max; min when they are equal. Throws std::out_of_range when max is less.
  static uint32_t Range(uint32_t min, uint32_t max);
  static int32_t Range(int32_t min, int32_t max);

  static void SetRandomSeed(uint32_t seed) { state = seed; }

  static inline int32_t Count = 0;  // calls of the signed Range

 private:
  static inline uint64_t state = 1;
};

}  // namespace Nuvor::Framework
