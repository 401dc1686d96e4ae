#pragma once

#include "core/Model.h"

namespace Nuvor::Game {

// What the player has learnt. Nobody teaches yet, so the tables let every lesson be skipped.
class GuideModel : public Model {
 public:
  using Model::Model;
  void RegisterProcessors() override { LoadGuideData(); }

 private:
  void LoadGuideData();
};

}  // namespace Nuvor::Game
