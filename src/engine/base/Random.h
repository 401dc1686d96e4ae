#pragma once

#include <cstddef>
#include <cstdint>

namespace Engine {

// A stream of random numbers that is the same on every machine for the same seed. Equal or reversed bounds
// always give the first one.
class Random {
 public:
  explicit Random(uint64_t seed) : state(seed) {}

  // What the game decides by chance. Drawing never uses it, so that pictures don't change play.
  static Random& Play();
  // Particles, shakes and the like.
  static Random& Show();

  // Starts the stream again.
  void Seed(uint64_t seed) { state = seed; }

  int32_t Below(int32_t from, int32_t end);    // from <= n < end
  int32_t UpTo(int32_t from, int32_t last);    // from <= n <= last
  float Real(float from = 0, float last = 1);  // from <= n <= last
  // Each is as likely as the others; there must be one.
  template <class List>
  const auto& AnyOf(const List& list) {
    return list[static_cast<size_t>(Below(0, static_cast<int32_t>(list.size())))];
  }

 private:
  uint32_t Next();

  uint64_t state;
};

}  // namespace Engine
