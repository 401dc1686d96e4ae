#pragma once

#include "engine/effects/Particles.h"

namespace Nuvor::Framework {

// Lets several particle systems show one picture, as of the item that flies.
class ParticleSet final : public Engine::Component {
 public:
  std::vector<Engine::Ref<Engine::Particles>> particlesImage;

  void SetParticle(const Engine::Sprite& sprite) {
    for (const Engine::Ref<Engine::Particles>& particles : particlesImage) particles->SetSprite(sprite);
  }

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"particlesImage", 1, &ParticleSet::particlesImage});
  }
};

}  // namespace Nuvor::Framework
