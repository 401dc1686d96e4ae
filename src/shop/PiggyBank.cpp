/*
 * Keeps the piggy bank: its screen, its purchase and its growth. The saved rank selects both the
 * amount needed and the pack that is sold, from two lists in the settings. A successful purchase
 * of the present pack empties the bank and raises the rank, after which Target and Pack speak of
 * the next bank.
 */
#include "shop/PiggyBank.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/save/BaseData.h"
#include "core/tables/GlobalTable.h"
#include "engine/base/TextFormat.h"
#include "foundation/events/EventEmitter.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

static uint32_t OfRank(Setting setting) {
  // A negative rank counts as 0; rank 2 reads the third entry of either list.
  return static_cast<uint32_t>(
      tGlobal::NumberOf(setting, static_cast<size_t>(std::max(The<BaseData>().PiggyRank, 0))));
}

uint32_t PiggyBank::Target() { return OfRank(Setting::PiggyNeeds); }
uint32_t PiggyBank::Pack() { return OfRank(Setting::PiggyPacks); }
bool PiggyBank::IsFull() { return The<BaseData>().IsNowPiggyBankCanGet(); }
bool PiggyBank::IsPack(uint32_t shopItem) {
  // Looks through the packs of every rank, so one that isn't on sale at the present rank is still
  // known as a piggy bank.
  return std::ranges::count(tGlobal::ListOf(Setting::PiggyPacks), static_cast<int32_t>(shopItem)) > 0;
}

void PiggyBank::Register() {
  EventEmitter::Register<&PiggyBank::Open>(this);
  EventEmitter::Register<&PiggyBank::OnPurchase>(this);
}

void PiggyBank::Init(UIPiggyBankView& view) {
  UIHelper::OnButton(view.btn_get, [] {
    // Fullness and pack are read at the tap, not when the button was connected, as both change
    // while the game runs.
    if (IsFull()) The<ShopModel>().BuyShopItem(Pack(), true);
  });
  UIHelper::OnClose(view.btn_quit, [this] {
    screen.Close();
    EventEmitter::Emit(PiggyCloseEvent());
  });
}

void PiggyBank::Open(OpenPiggyBankEvent&) {
  screen.Open([](UIPiggyBankView& view) { Show(view); });
}

void PiggyBank::Show(UIPiggyBankView& view) {
  const auto target = static_cast<float>(Target()), eaten = The<BaseData>().PiggyBankCurrent;
  view.tx_progress->SetText(Engine::Format("{0}/{1}", eaten, target));
  // A target of 0 would divide by zero, so the bar then stays empty.
  view.sld_prog->SetValue(target > 0 ? eaten / target : 0);
  view.tx_num->SetText(LanguageUtility::Number(The<ShopModel>().GetShopItemValue(Pack()).GetFirstNumValue()));
  view.tx_btnTxt->SetText(The<ShopModel>().GetIapPriceString(Pack()));
  UIHelper::SetUsable(view.btn_get, IsFull());
}

// Emptied before anybody shows it again, whoever has bought it.
void PiggyBank::OnPurchase(ShopPurchaseResultEvent& event) {
  // Compared before the rank goes up, because afterwards Pack names the next one.
  if (event.result == 0 && event.itemId == Pack()) {
    The<BaseData>().SetPiggyBankCurrent(true);
    The<BaseData>().PiggyRankUp();
  }
  // Drawn last, so that an open screen shows the emptied bank with its new target and price.
  if (screen) Show(*screen);
}

}  // namespace Nuvor::Game
