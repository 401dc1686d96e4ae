#pragma once

#include "engine/text/Label.h"
#include "minigames/runner/Minigame002Entity.h"

namespace Nuvor::Minigame002 {

class Minigame002EntityManager;

// Geese who wait for the crowd. They want its bread.
class Minigame002EnemyGroup final : public Engine::Component {
 public:
  Engine::Ref<Engine::Label> CountTxt;
  Engine::Ref<Minigame002EntityManager> entityManager;

  int32_t Count() const { return count; }
  void SetCount(int32_t value);
  // Nobody is left to stop them.
  void Celebrate() { geese.Play("happy"); }

  void OnFixedStep() override;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"CountTxt", 1, &Minigame002EnemyGroup::CountTxt});
  }

 private:
  Ranks geese{1};
  int32_t count = 0;
};

}  // namespace Nuvor::Minigame002
