#pragma once

#include "engine/base/Delegate.h"
#include "engine/motion/Ease.h"
#include "engine/ui/ScrollView.h"

namespace Nuvor::Game {

// The part of the map that the player sees. It never reaches beyond the map's edges. Places are those of the
// world.
class MapWindow {
 public:
  void Init(Engine::Ref<Engine::ScrollView> newScroll) { scroll = newScroll; }
  // On windows wider than the map, it becomes larger.
  void Fit();

  // The whole of it.
  bool Shows(const Engine::Object& target) const;
  void SetCenter(const Engine::Object& target);

  struct Way {
    float seconds = 0.2f;
    Engine::Ease ease = Engine::Ease::OutQuad;
    float below = 0;  // how far below the middle the place comes to lie
  };
  void MoveToCenter(Engine::Vector3 place, const Way& way, Engine::Delegate<void()> arrived = {});
  // The map grows around a place, until StepBack.
  void StepNear(Engine::Vector3 place, float zoom, float seconds);
  void StepBack();

 private:
  Engine::Vector2 FromCenter(Engine::Vector3 place) const;
  Engine::Vector2 PositionFor(Engine::Vector3 place, float below = 0) const;
  // The nearest position of the map at which it fills the window.
  Engine::Vector2 Within(Engine::Vector2 position) const;

  Engine::Ref<Engine::ScrollView> scroll;
  bool isNear = false;
};

}  // namespace Nuvor::Game
