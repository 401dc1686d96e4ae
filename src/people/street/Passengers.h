#pragma once

#include <deque>

#include "engine/scene/Object.h"

namespace Nuvor::Game {

class Commuter;

// Who waits for a vehicle, or sits in it.
class Passengers {
 public:
  void Add(Commuter& person);
  bool IsEmpty() const { return waiting.empty(); }
  void Clear() { waiting.clear(); }

  // The vehicle is there. The next one gets out, at this door; or he may come out of the house now, and is
  // waited for until he is in.
  void ServeNext(const Engine::Ref<Engine::Object>& door);
  // Another vehicle takes them.
  std::deque<Engine::Ref<Commuter>> TakeAll() { return std::exchange(waiting, {}); }

 private:
  std::deque<Engine::Ref<Commuter>> waiting;
};

}  // namespace Nuvor::Game
