#pragma once

#include "engine/render/Picture.h"
#include "engine/scene/Component.h"

namespace Nuvor::Game {

// Sits on its perch, where the template has put it, and flies down to the pavement now and then to see
// whether there is a crumb; up again when somebody comes near. Sleeps at night.
class Pigeon final : public Engine::Component {
 public:
  void OnCreated() override;
  void OnFrame() override;

 private:
  enum class Deed { Sit, Land, Peck, Leave };

  void Begin(Deed next, float seconds);
  void Fly();
  void Walk();
  void Show(const Engine::Sprite& sprite);
  bool IsDisturbed() const;

  Engine::Sprite stands{"traffic/pigeon-stand"}, steps{"traffic/pigeon-step"}, pecks{"traffic/pigeon-peck"},
      sleeps{"traffic/pigeon-sleep"}, flies{"traffic/pigeon-fly"}, glides{"traffic/pigeon-glide"};
  Engine::Ref<Engine::Picture> picture;
  Engine::Ref<Engine::Object> snores;
  Engine::Vector3 perch{0, 0, 0}, ground{0, 0, 0};
  Deed deed = Deed::Sit;
  float length = 0, passed = 0;  // seconds
  int32_t step = -1;             // of its walk
};

}  // namespace Nuvor::Game
