#include "merge/BoardLocks.h"

#include "core/GamePlayer.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "core/wallet/BagController.h"
#include "foundation/KnownIds.h"
#include "merge/BoardTiles.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::UIHelper;

namespace {

struct Price {
  uint32_t item, count;
  static Price OfCell() {
    return {static_cast<uint32_t>(tGlobal::NumberOf(Setting::CellPrice, 0)),
            static_cast<uint32_t>(tGlobal::NumberOf(Setting::CellPrice, 1))};
  }
  void ShowOn(const UIComposeView& view, Engine::Image& icon, Engine::Label& number) const {
    if (const auto* const row = Table<Tables::tItem>::FindItemByID(item))
      icon.sprite = view.GetSprite(row->icon);
    number.SetText(Framework::LanguageUtility::Number(count));
  }
};

const TextId noDiamondsText{1610};

}  // namespace

void BoardLocks::Init(UIComposeView& newView) {
  view = newView;
  UIHelper::OnButton(view->UnlockRoot, [this] { Buy(); });
}

void BoardLocks::Show() {
  const int32_t open = The<ComposeModel>().UnlockCeils();
  view->locks.Resize(static_cast<size_t>(ComposeModel::TotalCeils - open),
                     [this](size_t i, UIComposeView::Lock& lock) {
                       lock.button->onPointerClick.Add([this, i] { Tap(i); });
                     });
  for (size_t i = 0; i < view->locks.Count(); ++i) {
    view->locks.ObjectOf(i)->GetBox()->SetPosition(BoardTiles::PlaceOf(open + static_cast<int32_t>(i)));
    UIComposeView::Lock& lock = view->locks[i];
    lock.icon->sprite = view->GetSprite(i == 0 ? "compose_icon_lock" : "compose_icon_lock02");
    lock.icon->Owner().GetBox()->SetPosition({0, i == 0 ? 14.0f : 2.0f});
    lock.priceTag->SetActive(i == 0);
    if (i == 0) Price::OfCell().ShowOn(*view, *lock.priceIcon, *lock.price);
  }
  HidePrice();
}

void BoardLocks::Tap(size_t place) {
  if (place != 0 || view->UnlockRoot->Owner().IsSwitchedOn()) return HidePrice();
  const Price price = Price::OfCell();
  price.ShowOn(*view, *view->unlockIcon, *view->unlockNum);
  view->unlockGround->sprite = view->GetSprite(
      BagController::IsEnough(price.item, price.count) ? "compose_btn_unLock" : "compose_btn_unLock02");
  constexpr Engine::Vector2 above{-10, 72};
  view->UnlockRoot->Owner().GetBox()->SetPosition(BoardTiles::PlaceOf(The<ComposeModel>().UnlockCeils()) +
                                                  above);
  view->UnlockRoot->Owner().SetActive(true);
}

void BoardLocks::Buy() {
  if (!The<ComposeModel>().UnlockCeil()) return Tips::ShowTips(noDiamondsText);
  Show();
}

}  // namespace Nuvor::Game
