/*
 * Listens for CallGuardEvent between OnInit and OnRelease, inside the base's own set-up and
 * release, and hurries at each call.
 */
#include "people/figures/EntityGuard.h"

#include "foundation/events/EventEmitter.h"

namespace Nuvor::Game {

void EntityGuard::OnInit() {
  Stroller::OnInit();
  Framework::EventEmitter::Register<&EntityGuard::OnCall>(this);
}

void EntityGuard::OnRelease() {
  Framework::EventEmitter::Unregister<&EntityGuard::OnCall>(this);
  Stroller::OnRelease();
}

}  // namespace Nuvor::Game
