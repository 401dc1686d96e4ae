#pragma once

#include <string>
#include <vector>

#include "engine/base/Ref.h"

namespace Engine {

class Camera;

// Everything that is to be seen, in its order. For each camera: graphics and blocks of the world by order,
// then farther ones first, then as they stand in the tree. Over that the blocks of the screen by their order.
//
// Cameras with perspective show graphics also where they lean away, like a road on the ground. What reaches
// behind the camera isn't drawn, so a long road consists of pieces.
class DrawList {
 public:
  // Draws one picture of all that is active now. Whoever opened the device shows it afterwards.
  static void Draw();

  // Active cameras of the world, the lowest first.
  static const std::vector<Camera*>& Cameras();

  // Of the picture drawn last.
  static int DrawCalls();

  // Saves the next picture as a PNG file, drawn or not shown at all.
  static void Screenshot(std::string file);
};

}  // namespace Engine
