#pragma once

#include "building/camera/Camera2DMove.h"

namespace Nuvor::Game {

// On the building's camera: zooms, and follows what the player drags.
class Camera2DFollow final : public Engine::Component {
 public:
  // Half the height of the view, in units of the world.
  static constexpr float size_defaultVal = 9, size_MinVal = 8, size_MaxVal = 15.5f;
  // All that the widest window shows, in units of the world. Vehicles come and go beyond it.
  static constexpr float viewWidth = 40;

  void OnCreated() override;
  void OnFrame() override;
  void OnAfterFrame() override { ForcePos(); }

  // The house jumps for joy: it rises a little, and lands.
  void Hop();

  // At once, where the target is now.
  void ForcePos();

  Engine::Ref<Camera2DMove> Mover() const { return Owner().GetBelow<Camera2DMove>(); }

 private:
  void Zoom(float change);
  void Glide();

  float hop = 0;       // how high the house is now
  float wheelWay = 0;  // what the wheel still wants of Zoom
};

}  // namespace Nuvor::Game
