#pragma once

#include "engine/scene/Nodes.h"
#include "engine/text/Label.h"

namespace Nuvor::Game {

// The pocket money, at the head of a screen with prices in money: nobody pays with any other.
class PocketPurse {
 public:
  Engine::Ref<Engine::Object> pill;
  Engine::Ref<Engine::Label> num;

  static Engine::NodeList<PocketPurse> Nodes() {
    return {{"", &PocketPurse::pill}, {"num", &PocketPurse::num}};
  }

  void Show() const;
};

}  // namespace Nuvor::Game
