#pragma once

#include "engine/text/Label.h"
#include "minigames/runner/CrowdRules.h"

namespace Nuvor::Minigame002 {

class Minigame002EntityManager;
class Minigame002PlayerControl;

// A gate with two sides. The crowd takes the one that it runs through.
class Minigame002Door final : public Engine::Component {
 public:
  Engine::Ref<Engine::Label> LeftTxt, RightTxt;
  Engine::Ref<Minigame002EntityManager> entityManager;
  Engine::Ref<Minigame002PlayerControl> playerControl;

  void Show(const Level& level);

  void OnAfterFrame() override;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"LeftTxt", 1, &Minigame002Door::LeftTxt},
                             Engine::Field{"RightTxt", 2, &Minigame002Door::RightTxt});
  }

 private:
  Modification left, right;
  bool isPassed = false;
};

}  // namespace Nuvor::Minigame002
