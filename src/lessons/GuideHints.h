#pragma once

#include <vector>

#include "core/tables/GuideTables.h"
#include "engine/base/Scope.h"
#include "presentation/effects/Effect.h"

namespace Nuvor::Game {

// The hands and the like of a step. One of them may show how to drag: it presses, moves to the goal, lets go,
// and begins again.
class GuideHints {
 public:
  // They hang below `root`; `area` is where the player has to tap.
  void Show(const Tables::tGuideLogic& logic, const Engine::Ref<Engine::Object>& root,
            const Engine::Ref<Engine::Object>& area);
  // The area has moved.
  void Place();
  void Clear();

  // The player drags himself; he wasn't successful.
  void Rest();
  void GoOn();

 private:
  void Take(size_t place, const Engine::Ref<Framework::Effect>& effect);
  void Hear(const std::string& cue);
  Engine::Ref<Framework::Effect> Moving() const;
  void PutBack(size_t place);
  Engine::Vector2 LocalPlace(Engine::Vector2 point, uint32_t kind) const;

  const Tables::tGuideLogic* step = nullptr;
  Engine::Ref<Engine::Object> root, area;
  std::vector<Engine::Ref<Framework::Effect>>
      effects;  // at the places of their ids; none until they have come
  Engine::Scope visit;
};

}  // namespace Nuvor::Game
