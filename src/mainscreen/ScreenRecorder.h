#pragma once

#include <string>

#include "mainscreen/UIHostView.h"

namespace Nuvor::Game {

// Films the player's game for a video app and shares the film. The first one shared each day earns cash.
class ScreenRecorder : public Engine::Referable {
 public:
  // For each screen that is made. Only the video app's platform has the button.
  void Init(UIHostView& newView);
  // Every frame; a film ends by itself after a minute.
  void Update(double frameTime);

 private:
  enum class State { Idle, Asking, Recording };

  void Click();
  void ShowState();

  void OnStarted(int32_t code, const std::string& message);
  void OnStopped(int32_t code, const std::string& videoPath);
  void OnShared(int32_t code, const std::string& message);

  Engine::Ref<UIHostView> view;
  State state = State::Idle;
  double length = 0;
};

}  // namespace Nuvor::Game
