#pragma once

#include <functional>
#include <string>

#include "engine/scene/Component.h"

namespace Nuvor::Framework {

// Starts the game from the first scene, which must also hold "#EventSystem", and reports how far new players
// get.
class Main final : public Engine::Component {
 public:
  // Where the start leads, in this order.
  struct Stations {
    std::function<void(std::function<void()> onFinish)> firmWare;  // makes assets ready, then calls onFinish
    std::function<void()> game;
    std::function<void(const std::string& event)> newUserEvent;
  };
  // To be called before the first scene is made.
  static void SetStations(Stations stations);

  void OnStarted() override;
  void OnFrame() override;

 private:
  static void StartFramework();

  double timer = 0;
  size_t reported = 0;
};

}  // namespace Nuvor::Framework
