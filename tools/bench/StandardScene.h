#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/Object.h"

namespace Engine {

class Atlas;

// The scene by which the engine's speed is judged: a busy house at the widest zoom behind the main screen.
// Needs the built package, and opens it.
class StandardScene {
 public:
  struct Parts {
    int rooms = 60, figures = 100, screenGraphics = 300, screenTexts = 60;
  };

  StandardScene() : StandardScene(Parts()) {}
  explicit StandardScene(const Parts& parts);
  ~StandardScene();

  // One step of walking, and a picture of it. Without a device nothing but the quads is made.
  void Frame(bool draws = true);

 private:
  void AddRooms(int count);
  void AddFigures(int count);
  void AddScreen(int graphics, int texts);

  std::vector<Asset<Atlas>> atlases;
  std::vector<Ref<Object>> walkers;
};

}  // namespace Engine
