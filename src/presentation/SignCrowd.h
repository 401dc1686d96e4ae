#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "presentation/BubbleMsg.h"

namespace Nuvor::Framework {

// Where people stand close together, of signs that would cover each other only the first one shows, until its
// owner has gone on.
class SignCrowd final : public Engine::Component {
 public:
  // For somebody whose bubble hangs on a canvas of his own, as long as there is the bubble.
  void Join(const Engine::Ref<BubbleMsg>& bubble);

  void OnAfterFrame() override;

 private:
  std::vector<Engine::Ref<BubbleMsg>> people;
  std::vector<BubbleMsg*> signs;
  std::vector<Engine::Vector2> taken;
};

}  // namespace Nuvor::Framework
