#pragma once

#include "core/Model.h"

namespace Nuvor::Game {

// What the main screen knows of the player.
class HostModel : public Model {
 public:
  using Model::Model;

  bool HadClickBtnFrog = false;  // in this run
};

}  // namespace Nuvor::Game
