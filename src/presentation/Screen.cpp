/*
 * Opens and closes one screen whose view is made asynchronously. Open notes the wish and, if there
 * is no view yet, locks the input until Take gets the result; Show then fills the view before it
 * appears. Calls made meanwhile only change isWanted and fill, so the last one counts.
 */
#include "presentation/Screen.h"

#include "core/ControllerManager.h"
#include "engine/base/Guard.h"

namespace Nuvor::Framework {

using Engine::Ref;

ScreenOpener::~ScreenOpener() {
  // Once the token has lapsed Take no longer runs, so the lock is released here.
  if (isCreating) UIManager::UnlockInput();
}

void ScreenOpener::Open(Fill newFill) {
  isWanted = true;
  fill = std::move(newFill);
  if (isCreating) return;
  if (IsMade()) return Show();
  isCreating = true;
  UIManager::LockInput(true);
  UIManager::CreateView(id, [this, token = life.Token()](Ref<View> made) {
    if (token.Lasts()) Take(made);
  });
}

void ScreenOpener::Take(Ref<View> made) {
  isCreating = false;
  UIManager::UnlockInput();
  view = made;
  if (view) {
    if (created) Engine::Guarded([&] { created(*view); }, [&] { return view->ViewName(); });
    if (isWanted) Show();
    return;
  }
  isWanted = false;
  if (system && Game::ControllerManager::SystemIsOpened(*system))
    Game::ControllerManager::ExitSystem(*system);
}

void ScreenOpener::Show() {
  const Fill latest = std::exchange(fill, {});  // it may itself open the screen anew
  if (latest) Engine::Guarded([&] { latest(*view); }, [&] { return view->ViewName(); });
  // Asked again, because the fill may have called Close.
  if (isWanted && !view->IsShowed()) UIManager::ShowView(view->Uuid());
}

void ScreenOpener::Close() {
  isWanted = false;
  if (view && view->IsShowed()) UIManager::HideView(view->Uuid());
}

}  // namespace Nuvor::Framework
