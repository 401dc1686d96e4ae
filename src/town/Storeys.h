#pragma once

#include <vector>

#include "engine/render/Graphic.h"
#include "engine/scene/Object.h"

namespace Nuvor::Game {

// The first house of the present building, whose storeys fall into place one after the other. Only its
// pictures move: all that stands or sits there is where it was.
class Storeys {
 public:
  static constexpr float height = 3.6f;
  static constexpr float apart = 0.2f, fall = 0.3f;  // seconds

  void Take(const Engine::Object& scene);
  int Count() const { return count; }
  float Time() const { return apart * static_cast<float>(count) + fall; }
  // So many seconds after the first one began to fall.
  void Show(float seconds);
  // All of them have landed.
  void Rest();

 private:
  struct Part {
    Engine::Ref<Engine::Object> picture;
    float y = 0;
    int storey = 0;
  };

  void Take(const Engine::Object& part, const Engine::Object& house);

  std::vector<Part> parts;
  std::vector<float> heights;  // of the storeys above where they belong
  int count = 0;
};

}  // namespace Nuvor::Game
