/*
 * Keeps a shared list of the components that are enabled now, and works out the world rectangle of
 * each, from its own box or else around its position.
 */
#include "presentation/bubbles/HushesBubbles.h"

namespace Nuvor::Framework {

void HushesBubbles::OnEnabled() { shown.push_back(this); }
void HushesBubbles::OnDisabled() { std::erase(shown, this); }

Engine::Rectangle HushesBubbles::Place() const {
  if (const auto box = Owner().GetBox()) {
    const Engine::Rectangle local = box->Local();
    return {Owner().ToWorld(Engine::Vector3(local.low, 0)), Owner().ToWorld(Engine::Vector3(local.high, 0))};
  }
  const Engine::Vector2 middle(Owner().WorldPosition());
  // An area of 4 by 2 around (10, 5) reaches from (8, 4) to (12, 6).
  return {middle - area / 2.0f, middle + area / 2.0f};
}

}  // namespace Nuvor::Framework
