/*
 * Turns wishes to open and close into one view that is created once and then reused. Open notes
 * the wish and the fill, and asks for the view if there is none; Take receives it, and Show fills
 * it, shows it and starts the ticker. While the view is being created, further calls only change
 * isWanted and fill, which Take and Show read when it arrives.
 */
#include "presentation/ui/Screen.h"

#include "engine/base/Guard.h"
#include "foundation/loop/TimerMgr.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/systems/ControllerManager.h"

namespace Nuvor::Framework {

using Engine::Ref;

ScreenOpener::~ScreenOpener() { TimerMgr::CancelTicker(ticker); }

void ScreenOpener::Open(Fill newFill) {
  isWanted = true;
  fill = std::move(newFill);
  if (isCreating) return;
  if (IsMade()) return Show();
  isCreating = true;
  untilMade = InputLock(true);
  // The view may arrive when this object is gone; the token tells.
  UIManager::CreateView(id, [this, token = life.Token()](Ref<View> made) {
    if (token.Lasts()) Take(made);
  });
}

void ScreenOpener::Take(Ref<View> made) {
  isCreating = false;
  untilMade = {};
  view = made;
  if (view) {
    if (created) Engine::Guarded([&] { created(*view); }, [&] { return view->ViewName(); });
    if (isWanted) Show();
    return;
  }
  // Comes before the calls below, so that they find the screen closed and can open it anew.
  isWanted = false;
  if (system && Game::ControllerManager::SystemIsOpened(*system))
    Game::ControllerManager::ExitSystem(*system);
  if (failed) failed();
}

void ScreenOpener::Show() {
  const Fill latest = std::exchange(fill, {});  // it may itself open the screen anew
  if (latest) Engine::Guarded([&] { latest(*view); }, [&] { return view->ViewName(); });
  // The fill may have closed the screen.
  if (!isWanted) return;
  if (!view->IsShowed()) {
    UIManager::ShowView(view->Uuid());
    if (view->HasBanner()) Game::NativeMgr::PlayBannerAd(true);
  }
  if (!eachSecond) return;
  Tick();
  // Opening an open screen comes here again, and two tickers must not run side by side.
  TimerMgr::CancelTicker(ticker);
  ticker = TimerMgr::StartTimeTick(
      0, {},
      [this, token = life.Token()] {
        if (token.Lasts()) Tick();
      },
      {}, INT32_MAX, 1);
}

// The game may have hidden the screen by itself.
void ScreenOpener::Tick() {
  if (!IsMade() || !view->IsShowed()) return TimerMgr::CancelTicker(ticker);
  Engine::Guarded([&] { eachSecond(*view); }, [&] { return view->ViewName(); });
}

void ScreenOpener::Close() {
  isWanted = false;
  if (!view || !view->IsShowed()) return;
  if (view->HasBanner()) Game::NativeMgr::PlayBannerAd(false);
  UIManager::HideView(view->Uuid());
}

}  // namespace Nuvor::Framework
