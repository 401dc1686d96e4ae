#pragma once

#include "engine/base/Record.h"
#include "engine/base/Vector.h"
#include "engine/scene/Component.h"

namespace Nuvor::Game {

// A vehicle on the street, where all drive to the left. It lets those in the next lane pass before it pulls
// out, and slows down behind others in its own, but never stops there: nobody waits for ever.
class KeepsDistance final : public Engine::Component {
 public:
  float length = 2.3f;

  // False where whoever appeared would stand in others or just before them.
  static bool IsRoomAt(Engine::Vector3 place);

  void OnEnabled() override;
  void OnDisabled() override;
  void OnFrame() override;

  static constexpr auto Fields() {
    return Engine::FieldList(Engine::Field{"length", 1, &KeepsDistance::length});
  }

 private:
  float PaceBehind(const KeepsDistance& other) const;
  void SetPace(float pace) const;

  Engine::Vector3 at, way;  // way: since the frame before
  bool pullsOut = false;
};

}  // namespace Nuvor::Game
