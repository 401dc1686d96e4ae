#pragma once

#include <functional>
#include <vector>

namespace Nuvor::Game {

class FloorCamera;
class SceneRooms;

// All that goes on in the building's scene, in a table: in its order the parts begin, go on, and end.
class SceneParts {
 public:
  SceneParts(FloorCamera& camera, SceneRooms& rooms);

  // The scene is loaded.
  void Begin() const;
  // `isFurnished`: everything stands, and people can speak.
  void EachFrame(bool isFurnished);
  // It is left.
  void End() const;

 private:
  using Action = std::function<void()>;
  struct Part {
    Action begin, eachFrame, eachFrameFurnished, eachSecond, end;
  };
  void Call(Action Part::*action) const;

  std::vector<Part> parts;
  double lastSecond = 0;
};

}  // namespace Nuvor::Game
