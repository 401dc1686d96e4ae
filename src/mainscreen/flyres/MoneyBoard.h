#pragma once

#include <cstdint>

#include "engine/motion/ClipPlayer.h"
#include "engine/scene/Nodes.h"
#include "engine/text/Label.h"
#include "engine/ui/Image.h"

namespace Nuvor::Game {

// A small board that drops in for money that is earned on a screen without counters, and goes when it has
// landed.
struct MoneyBoard {
  Engine::Ref<Engine::ClipPlayer> motion;
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Label> count;
  Engine::Ref<Engine::Object> place;  // of the icon, once the board hangs still
  uint32_t item = 0;

  static Engine::NodeList<MoneyBoard> Nodes() {
    return {{"", &MoneyBoard::motion},
            {"Plank/Icon", &MoneyBoard::icon},
            {"Plank/Count", &MoneyBoard::count},
            {"Place", &MoneyBoard::place}};
  }

  void Drop(uint32_t money, const Engine::Sprite& look);
  void Hear(uint32_t landed);  // any item
  void Rise();                 // once the player has read it
};

}  // namespace Nuvor::Game
