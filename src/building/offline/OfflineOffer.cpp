/*
 * Shows the offer that OfflineIncome makes and carries out what the player decides. Begin, the end
 * of a pause and a request to open it again lead to Show, while the minute's event goes to the
 * income without opening anything. Three ways lead out of the window: put the offer off, take it
 * once, or take it threefold after an advert. Before either kind of taking, HasNoRoom asks about a
 * full purse, and the offer stays as it was until that is answered.
 */
#include "building/offline/OfflineOffer.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/ShopShelf.h"
#include "core/events/ClockEvents.h"
#include "core/events/FloorEvents.h"
#include "core/events/ShopEvents.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/FullPurse.h"
#include "engine/base/TextFormat.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/loop/GlobalAdaptor.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "shop/SalesBanner.h"
#include "shop/ShopModel.h"

namespace Nuvor::Game {

using namespace Framework;

namespace {

const TextId limitText{203};
const ShelfId nightManagersShelf{1003};

void OpenShop() {
  if (ControllerManager::SystemIsOpened(SystemEntry::Shop)) return;
  GoToShelf(nightManagersShelf);
}

// Who has all of them needs no way there.
bool IsAnyManagerForSale() {
  const auto* const shelf = Table<Tables::tShopFrame>::FindItemByID(nightManagersShelf);
  // Without this shelf in the table there is nothing to sell.
  return shelf && std::ranges::any_of(shelf->content, [](uint32_t id) {
           const auto* const item = Table<Tables::tShopItem>::FindItemByID(id);
           return item && The<ShopModel>().IsOfUse(*item);
         });
}

}  // namespace

void OfflineOffer::Register() {
  EventEmitter::Register<&OfflineOffer::OnOpenAgain>(this);
  EventEmitter::Register<&OfflineOffer::OnPurchase>(this);
  EventEmitter::Register<&OfflineOffer::OnTime>(this);
  GlobalAdaptor::loopAdaptor().onApplicationPause.Add(
      Engine::Delegate<void(bool)>::Make<&OfflineOffer::OnPause>(this));
}

void OfflineOffer::Begin() {
  if (income.Start()) Show();
}

void OfflineOffer::OnPause(bool isPaused) {
  // Called when a pause begins, too; an absence is judged at its end.
  if (!isPaused && income.Resume()) Show();
}

void OfflineOffer::OnTime(UpdateTimeEvent&) { income.UpdateTime(); }

void OfflineOffer::InitView(UIOfflineView& view) {
  UIHelper::OnClick(view.btnBanner, [] { OpenShop(); });
  UIHelper::OnBack(view.btnQuit, [this] { Postpone(); });
  UIHelper::OnClick(view.btnGetReward, [this] { Take(1); });
  UIHelper::AnswerEnter(view.btnGetReward);
  threefold.Init(view.btnGetReward3, view.btnShare);
}

void OfflineOffer::Show() {
  threefold.ReportShown();
  screen.Open([this](UIOfflineView& view) {
    SalesBanner::Show(view.btnBanner, SalesBanner::IsOpen(SystemEntry::Shop) && IsAnyManagerForSale());
    view.rewardNum->SetText("+" + LanguageUtility::Number(income.Reward()));
    ShowTime(view);
  });
}

void OfflineOffer::ShowTime(UIOfflineView& view) const {
  view.offLineTxt->SetText(LanguageUtility::Duration(income.SecondsAway()));
  view.offLineSld->SetValue(static_cast<float>(income.ShareOfLimit()));
  // Hours may be broken: 2.5 become 9000 seconds.
  const auto limit = static_cast<int64_t>(OfflineIncome::LimitHours() * 3600);
  view.offLineLimit->SetText(LanguageUtility::ToWords(limitText, LanguageUtility::Duration(limit)));
}

void OfflineOffer::Close() { screen.Close(); }

void OfflineOffer::Postpone() {
  // The reward stays with the income, so Show can offer it again.
  income.Postpone();
  Close();
}

void OfflineOffer::Take(uint32_t times) {
  if (HasNoRoom()) return;
  income.Take(times);
  Close();
}

bool OfflineOffer::HasNoRoom() {
  // Asks nothing when there is no reward; if the callback runs, the offer is gone without payment.
  return income.Reward() > 0 && FullPurse::AsksFirst([this] {
           income.GiveUp();
           Close();
         });
}

// Nobody watches an advert for cash that has no room.
AdvertButtons::Reward OfflineOffer::PromiseThreefold() {
  if (HasNoRoom()) return {};
  // The amount is kept now, since by the time the advert ends income.Reward() may be 0.
  return [this, worth = income.Reward()] { TakeThreefold(worth); };
}

// Whoever has taken it once before the advert's answer came gets the rest.
void OfflineOffer::TakeThreefold(uint32_t worth) {
  if (income.Reward() > 0) return Take(3);
  // An offer of 100 taken once has paid 100; this adds 200, which makes the threefold 300.
  BagController::AddItem(EAddWay::OffLine, BagController::id_SOURCE_CASH, worth * 2);
}

void OfflineOffer::OnOpenAgain(OpenOfflineViewEvent&) { Show(); }

// What was bought may let the house earn for longer.
void OfflineOffer::OnPurchase(ShopPurchaseResultEvent& event) {
  // A result of 0 is success; the reward stays as offered while limit and share are drawn anew.
  if (event.result == 0 && screen) ShowTime(*screen);
}

}  // namespace Nuvor::Game
