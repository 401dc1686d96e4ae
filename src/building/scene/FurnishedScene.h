#pragma once

#include <string>

#include "engine/scene/Object.h"

namespace Nuvor::Game {

// A building's scene by itself, with all that play adds to it bit by bit: decoration, marks of the rooms,
// furniture in every place. For pictures and checks.
class FurnishedScene {
 public:
  // In the current scene. Gives its "@Scene_Root", or none when there is no such building.
  static Engine::Ref<Engine::Object> Make(const std::string& sceneName, int furnitureLevel);

  // Somebody at each desk and in each place of the other rooms.
  static void AddPeople(Engine::Object& root);
};

}  // namespace Nuvor::Game
