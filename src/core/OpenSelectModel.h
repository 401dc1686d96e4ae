#pragma once

#include <string>

#include "core/Model.h"

namespace Nuvor::Game {

// Whom the player plays: 0 a man, 1 a woman.
class OpenSelectModel : public Model {
 public:
  using Model::Model;

  void SetBossInfo(int32_t id, const std::string& bossName);
  bool IsSelectBoss() const;  // has been chosen
  // The boss's figure, "Model/character/{0}.prefab" and "Model/figure/{0}".
  std::string GetBossPrefabName() const;
};

}  // namespace Nuvor::Game
