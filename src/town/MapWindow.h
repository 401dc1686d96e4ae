#pragma once

#include "engine/base/Delegate.h"
#include "engine/ui/ScrollView.h"

namespace Nuvor::Game {

// The part of the map that the player sees. It never reaches beyond the map's edges.
class MapWindow {
 public:
  void Init(Engine::Ref<Engine::ScrollView> newScroll) { scroll = newScroll; }
  // On windows wider than the map, it becomes larger.
  void Fit();

  bool Shows(const Engine::Object& target) const;
  void SetCenter(const Engine::Object& target);
  void MoveToCenter(const Engine::Object& target, Engine::Delegate<void()> arrived);

 private:
  Engine::Vector2 FromCenter(const Engine::Object& target) const;
  Engine::Vector2 PositionFor(const Engine::Object& target) const;
  // The nearest position of the map at which it fills the window.
  Engine::Vector2 Within(Engine::Vector2 position) const;

  Engine::Ref<Engine::ScrollView> scroll;
};

}  // namespace Nuvor::Game
