#pragma once

#include <vector>

#include "engine/base/FunctionRef.h"
#include "engine/scene/Object.h"

namespace Nuvor::Game {

// The lamps around the lucky wheel. At rest they count the turns up to the next bonus.
class WheelLights : public Engine::Referable {
 public:
  // `pattern`: a dark lamp and a lit one, which turn about the middle of the wheel.
  void Build(const Engine::Ref<Engine::Object>& pattern, int32_t count);

  // Ends any game of lights. Before the first turn they blink slowly.
  void Count(int32_t turns);
  // Every other one in turn, while the wheel turns.
  void Blink();
  // Pairs that run around, before a bonus.
  void Chase();

  // Whether a lamp is lit at a step of these games.
  static bool IsBlinking(int32_t lamp, int32_t step, int32_t /*count*/) { return (lamp + 1) % 2 == step % 2; }
  static bool IsChasing(int32_t lamp, int32_t step, int32_t count);

  // As they are.
  void Stop();

 private:
  void Play(double delay, double interval, bool (*isLit)(int32_t lamp, int32_t step, int32_t count));
  void Show(Engine::FunctionRef<bool(int32_t lamp)> isLit) const;

  std::vector<Engine::Ref<Engine::Object>> lit;
  int64_t ticker = 0;
};

}  // namespace Nuvor::Game
