#pragma once

#include "engine/assets/Asset.h"
#include "engine/scene/Object.h"

namespace Engine {

class Atlas;

// The running engine with the scene by which its speed is judged: a busy house at the widest zoom behind the
// main screen. Needs the built package.
class StandardScene {
 public:
  struct Parts {
    int rooms = 60, figures = 100, screenGraphics = 300, screenTexts = 60;
    bool draws = true;  // else there is no device, and frames end with the quads
  };

  StandardScene() : StandardScene(Parts()) {}
  explicit StandardScene(const Parts& parts);
  ~StandardScene();

  Ref<Object> AddFigure(int number);

 private:
  void AddRooms(int count);
  void AddScreen(int graphics, int texts);
  void AddEffects();

  std::vector<Asset<Atlas>> atlases;
  std::string dataFolder;
};

}  // namespace Engine
