/*
 * Lays a lock over each cell that isn't open yet and sells the next one. Show places the locks by
 * the model's count of open cells, Tap brings up the price at the first of them, and the price
 * button's callback unlocks a cell and calls Show again. Init has to come first, since everything
 * else draws on its view.
 */
#include "merge/BoardLocks.h"

#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "foundation/KnownIds.h"
#include "merge/BoardTiles.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

namespace {

PriceButton::Price PriceOfCell() {
  return {static_cast<uint32_t>(tGlobal::NumberOf(Setting::CellPrice, 0)),
          static_cast<uint32_t>(tGlobal::NumberOf(Setting::CellPrice, 1))};
}

Engine::Sprite IconOf(const UIComposeView& view, uint32_t item) {
  const auto* const row = Table<Tables::tItem>::FindItemByID(item);
  return row ? view.GetSprite(row->icon) : Engine::Sprite();
}

}  // namespace

void BoardLocks::Init(UIComposeView& newView) {
  view = newView;
  price.Init(view->UnlockRoot, view->unlockNum, [this] {
    if (The<ComposeModel>().UnlockCeil()) Show();
  });
}

void BoardLocks::Show() {
  const int32_t open = The<ComposeModel>().UnlockCeils();
  // The handler keeps the lock's place in the row, not its cell, so it stays right when more cells
  // open. With 20 open, lock 0 lies on cell 20 and lock 3 on cell 23; after a purchase lock 0 lies
  // on 21.
  view->locks.Resize(static_cast<size_t>(ComposeModel::TotalCeils - open),
                     [this](size_t i, UIComposeView::Lock& lock) {
                       Framework::UIHelper::OnSwitch(lock.button, [this, i] { Tap(i); });
                     });
  for (size_t i = 0; i < view->locks.Count(); ++i) {
    view->locks.ObjectOf(i)->GetBox()->SetPosition(BoardTiles::PlaceOf(open + static_cast<int32_t>(i)));
    UIComposeView::Lock& lock = view->locks[i];
    lock.icon->sprite = view->GetSprite(i == 0 ? "compose_icon_lock" : "compose_icon_lock02");
    lock.icon->Owner().GetBox()->SetPosition({0, i == 0 ? 14.0f : 2.0f});
    lock.priceTag->SetActive(i == 0);
    if (i != 0) continue;
    lock.priceIcon->sprite = IconOf(*view, PriceOfCell().item);
    lock.price->SetText(Framework::LanguageUtility::Number(PriceOfCell().count));
  }
  // The price was placed at the cell that was next before, so it can't stay up.
  HidePrice();
}

void BoardLocks::Tap(size_t place) {
  // Only the first lock is for sale. A second tap on it, or a tap on another, closes the price.
  if (place != 0 || view->UnlockRoot->Owner().IsSwitchedOn()) return HidePrice();
  view->unlockIcon->sprite = IconOf(*view, PriceOfCell().item);
  price.Show(PriceOfCell());
  constexpr Engine::Vector2 above{-10, 72};
  view->UnlockRoot->Owner().GetBox()->SetPosition(BoardTiles::PlaceOf(The<ComposeModel>().UnlockCeils()) +
                                                  above);
  view->UnlockRoot->Owner().SetActive(true);
}

}  // namespace Nuvor::Game
