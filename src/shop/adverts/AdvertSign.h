#pragma once

#include "engine/scene/Component.h"

namespace Nuvor::Game {

// The picture before a button's text which says that an advert comes first. For players who are free of them
// it is gone, and the text stands in the middle.
class AdvertSign final : public Engine::Component {
 public:
  void OnCreated() override;
  void OnEnabled() override;

 private:
  float room = 0;  // by which it moves the text
};

}  // namespace Nuvor::Game
