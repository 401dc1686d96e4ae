/*
 * Turns key presses into events each frame, and flushes the preferences when disabled. Escape and
 * Back in the same frame raise OnEscape once.
 */
#include "foundation/loop/GlobalAdaptor.h"

#include "engine/app/Input.h"
#include "engine/storage/Preferences.h"

namespace Nuvor::Framework {

void GlobalAdaptor::OnFrame() {
  if (Engine::Input::WentDown(Engine::Key::Escape) || Engine::Input::WentDown(Engine::Key::Back)) {
    OnEscape.Raise();
  }
  if (Engine::Input::WentDown(Engine::Key::Enter)) OnEnter.Raise();
}

void GlobalAdaptor::OnDisabled() { Engine::Preferences::Flush(); }

}  // namespace Nuvor::Framework
