#pragma once

#include "engine/base/Delegate.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Object.h"

namespace Nuvor::Game {

// Money on its way to the purse: it bursts, fans out, and lands one by one on its counter, whose icon swells
// each time.
class Payoff {
 public:
  struct Flight {
    Engine::Sprite icon;
    int32_t amount = 0;
    size_t notes = 0;
    Engine::Vector2 goal{0, 0};                 // from where it bursts
    Engine::Ref<Engine::Object> counter, mark;  // and its icon; may be none
    Engine::Delegate<void()> onFirst, onLast;   // has landed
  };
  // The object is a copy of the template's pattern, and stands where it shall burst.
  static void Begin(const Engine::Ref<Engine::Object>& swarm, const Flight& flight);

  // Fewer notes for little money, and small ones for very little.
  static size_t NotesFor(uint32_t item, int32_t amount);
  static constexpr size_t fewest = 5, few = 8, many = 12, most = 15;

  // One of them after so many seconds.
  struct Note {
    Engine::Vector2 place{0, 0};
    float size = 0, angle = 0;
    bool hasLanded = false;
  };
  static Note At(size_t index, size_t notes, float size, Engine::Vector2 middle, Engine::Vector2 goal,
                 double seconds);
  static double SecondsFor(size_t notes);
};

}  // namespace Nuvor::Game
