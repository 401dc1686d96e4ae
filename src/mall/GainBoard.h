#pragma once

#include "engine/motion/ClipPlayer.h"
#include "engine/scene/Nodes.h"
#include "engine/text/Label.h"
#include "mall/GainWay.h"

namespace Nuvor::Game {

// A part of screens that cover the counters: a small board drops in, counts the stars and boxes that are
// earned there, and goes again.
struct GainBoard {
  Engine::Ref<Engine::ClipPlayer> motion;
  Engine::Ref<Engine::Object> star, box, starPlace, boxPlace;
  Engine::Ref<Engine::Label> stars, boxes;

  static Engine::NodeList<GainBoard> Nodes();

  // Just before something is earned: it shows what the player has until that lands.
  void Drop();
  void Hide();
  GainWay WayFrom(const Engine::Object& place) const;

 private:
  void Count();
};

}  // namespace Nuvor::Game
