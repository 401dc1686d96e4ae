#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "presentation/bubbles/BubbleMsg.h"

namespace Nuvor::Framework {

// Where people stand close together, no bubble covers another one: who has begun goes on, and words come
// before signs. The others show theirs when there is room. What HushesBubbles comes before all of them.
class BubbleCrowd final : public Engine::Component {
 public:
  // For somebody whose bubble hangs on a canvas of his own, as long as there is the bubble.
  void Join(const Engine::Ref<BubbleMsg>& bubble);

  void OnAfterFrame() override;

 private:
  struct Claim {
    BubbleMsg* bubble;
    Engine::Rectangle place;
    int rank;
  };
  std::vector<Engine::Ref<BubbleMsg>> people;
  std::vector<Claim> claims;
  std::vector<Engine::Rectangle> signs;  // that stay free
};

}  // namespace Nuvor::Framework
