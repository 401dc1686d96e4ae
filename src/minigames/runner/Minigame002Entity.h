#pragma once

#include "engine/render/Figure.h"
#include "engine/text/Label.h"

namespace Nuvor::Minigame002 {

// Somebody in a crowd: one of several who look different, none in step with the others.
class Minigame002Entity final : public Engine::Figure {
 public:
  std::vector<Engine::Asset<Engine::Skin>> skins;
  Engine::Ref<Engine::Object> loot;  // shown while it leaves

  void OnEnabled() override;
  void PlayOutOfStep(const std::string& clip);
  // Hops away to one side and is gone.
  void Leave(float side);

  static constexpr auto Fields() {
    return Figure::Fields() + Engine::FieldList(Engine::Field{"skins", 30, &Minigame002Entity::skins},
                                                Engine::Field{"loot", 31, &Minigame002Entity::loot});
  }
};

// Those of a crowd who are seen, in rows.
class Ranks {
 public:
  // -1 for those who stand on the viewer's side: there their rows follow. They leave to the left, the others
  // to the right.
  explicit Ranks(float side) : side(side) {}

  // Whoever is too many leaves; `make` gives who is missing. The label stands over those who are farthest
  // from the viewer.
  void SetCount(int32_t count, Engine::Label& label, Engine::FunctionRef<Engine::Ref<Engine::Object>()> make);
  void Play(const std::string& clip);

 private:
  const float side;
  std::vector<Engine::Ref<Minigame002Entity>> entities;
};

}  // namespace Nuvor::Minigame002
