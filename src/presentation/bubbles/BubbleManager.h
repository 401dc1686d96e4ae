#pragma once

#include "presentation/bubbles/BubbleMsg.h"

namespace Nuvor::Framework {

// Lends bubbles to people, and takes them back.
class BubbleManager {
 public:
  // `ready` is called once there are bubbles: who is to have one comes after that.
  static void Init(std::function<void()> ready = {});
  static bool IsBubbleInitFinish();

  // Over a figure: on the screen, or at the middle of a canvas that belongs to the figure. None while there
  // are no bubbles.
  static Engine::Ref<BubbleMsg> Alloc(Engine::Ref<Engine::Object> target,
                                      Engine::Ref<Engine::Object> parentNode = {});
  // One that went with its figure needs no Free.
  static void Free(Engine::Ref<BubbleMsg> bubble);
};

}  // namespace Nuvor::Framework
