#pragma once

#include <cstdint>
#include <vector>

namespace Nuvor::Game {

// The sounds of something that the player may cut short: they end with it.
class MomentSounds {
 public:
  // By its row in the table.
  void Play(uint32_t id);
  // One that plays already, by its number.
  void Add(uint64_t sound);
  void Stop();

 private:
  std::vector<uint64_t> playing;
};

}  // namespace Nuvor::Game
