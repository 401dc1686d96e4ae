/*
 * Shows the packs of the gift center in an order that depends on what the player can do with them
 * now. BagsInOrder filters and sorts the table, Show stores the result in bags, and the list
 * callbacks set up in Init read from there. Purchases, closing of related screens and the change
 * of the minute all end in Redraw, which builds the order afresh. A jump leaves its target in
 * jumpIndex for the next Show to scroll to and clear. A switch for moving figures slides on its
 * own while the rest is redrawn.
 */
#include "shop/GiftCenterController.h"

#include <algorithm>
#include <tuple>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/SDKStartUpModel.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/systems/ControllerManager.h"
#include "presentation/badges/BadgeEvents.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/GameExtension.h"
#include "presentation/ui/UIHelper.h"
#include "shop/ShopModel.h"
#include "shop/adverts/NativeExtension.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter, Framework::UIHelper;
using Tables::tGiftBag;

const TextId onText{808}, offText{809};
constexpr uint32_t pageNumber = 5;  // in the reports

// Null when the table has no such item. BagsInOrder leaves those bags out, which is why the other
// callers dereference the result without a test.
const Tables::tShopItem* ItemOf(const tGiftBag& bag) {
  return Table<Tables::tShopItem>::FindItemByID(bag.item);
}

bool FiguresMove() { return GamePlayer::MainPlayer()->SDKStartUpModel->SDKStartUpData->ShowFigureAnimation; }

// A full piggy bank waits, too, though it costs something.
bool WaitsForPlayer(const tGiftBag& bag) {
  return OfferState::Of(*ItemOf(bag)).waits || (PiggyBank::IsPack(bag.item) && PiggyBank::IsFull());
}

}  // namespace

std::vector<const tGiftBag*> GiftCenterController::BagsInOrder() {
  std::vector<const tGiftBag*> shown;
  for (const tGiftBag& bag : Table<tGiftBag>::TableValues()) {
    // Keeps bags without a shop item away from the ranking below and from the cards, both of which
    // dereference it.
    if (bag.show != 0 && ItemOf(bag)) shown.push_back(&bag);
  }
  const std::vector<int32_t>& order = tGlobal::ListOf(Setting::GiftBags);
  // Tuples compare from left to right and false sorts before true, hence the negations: waiting
  // packs lead, then those that are enabled, then the order from the settings. With the list {7,
  // 3}, an unlisted bag 9 gets -1, 7 gets 0 and 3 gets 1, so among equals the order is 9, 7, 3.
  const auto rank = [&](const tGiftBag* bag) {
    const auto found = std::ranges::find(order, static_cast<int32_t>(bag->id));
    const auto position = found == order.end() ? -1 : found - order.begin();
    return std::tuple(!WaitsForPlayer(*bag), !The<ShopModel>().CheckShopItemEnable(bag->item), position);
  };
  // Stable, so bags of equal rank, such as several unlisted ones, keep their order in the table.
  std::ranges::stable_sort(shown, {}, rank);
  return shown;
}

void GiftCenterController::OnRegisterPersistentEvent() {
  bank.Register();  // it is emptied before it is shown again
  bundles.Register();
  EventEmitter::Register<&GiftCenterController::OnJump>(this);
  EventEmitter::Register<&GiftCenterController::OnPurchase>(this);
  EventEmitter::Register<&GiftCenterController::OnMonthCard>(this);
  EventEmitter::Register<&GiftCenterController::OnFund>(this);
  EventEmitter::Register<&GiftCenterController::OnPiggyBank>(this);
  // Handed to each card as it is filled, so it is set here, before the screen can be opened.
  place = {.explainQuiet = [this] { screen->go_noAdInfo->SetActive(true); },
           .quietPage = 12,
           .monthCardPage = 16,
           .fundPage = 17,
           .bankPage = 18,
           .packPages = {{1014, 14}, {1015, 15}, {10004, 13}}};
  // The month card counts the hours to its next gift, and the day may end.
  screen.EachSecond([this](UIGiftCenterView&) {
    // Tested each second, but the costly sorting and filling wait for a new minute.
    if (Framework::DateTimeExtensions::IsNewMinute(shownMinute)) Redraw();
  });
}

void GiftCenterController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  screen.Open([this](UIGiftCenterView& view) {
    GameExtension::BgRawImageUpdate(*view.ground, 0);
    view.go_noAdInfo->SetActive(false);
    Show(view);
    NativeExtension::PageOpenDot(pageNumber);
  });
}

void GiftCenterController::OnExited() {
  Controller::OnExited();
  screen.Close();
  // Counted on leaving, so the badge takes in what was bought or claimed during the visit.
  EventEmitter::Emit(GiftCenterRedPointEvent{.count = The<ShopModel>().CountInGiftCenter()});
}

// The pack is looked up in the present order: if it lies third, jumpIndex becomes 2. A pack that
// isn't shown falls back to the index in the event. The index is set before the screen is opened
// or redrawn, because Show is what uses it.
void GiftCenterController::OnJump(JumpToGiftCenterEvent& event) {
  const std::vector<const tGiftBag*> shown = BagsInOrder();
  const auto wanted = std::ranges::find(shown, event.pack, &tGiftBag::item);
  jumpIndex = wanted == shown.end() ? event.jumpIndex : static_cast<int32_t>(wanted - shown.begin());
  if (!IsOpen) return ControllerManager::OpenSystem(SystemEntry::GiftCenter);
  Redraw();
}

void GiftCenterController::Init(UIGiftCenterView& view) {
  UIHelper::OnClose(view.btn_close, [] { ControllerManager::ExitSystem(SystemEntry::GiftCenter); });
  UIHelper::OnClose(view.btn_adInfoClose, [this] { screen->go_noAdInfo->SetActive(false); });
  UIHelper::OnButton(view.btn_anim, [this] {
    // The setting changes first, since SlideSwitch reads the new state to find its target. The
    // Redraw afterwards renews the cards, while ShowSwitch holds back until the slide is over.
    GamePlayer::MainPlayer()->SDKStartUpModel->SetFigureAnimation(!FiguresMove());
    SlideSwitch(*screen);
    Redraw();
  });
  view.sr_ShopContent->itemCountFunc = [this] { return static_cast<int>(bags.size()); };
  view.sr_ShopContent->FillRows<PackCard>("ShopGroupItem", [this](int index, PackCard& card) {
    card.Show(*ItemOf(*bags[static_cast<size_t>(index)]), place);
  });
}

void GiftCenterController::Show(UIGiftCenterView& view) {
  ShowSwitch(view);
  view.pocket.Show();
  // Must precede UpdateData, whose callbacks take the number of rows and their packs from bags.
  bags = BagsInOrder();
  view.sr_ShopContent->UpdateData();
  // Taken and reset in one go, so later redraws don't pull the list back to the same pack.
  if (jumpIndex >= 0) view.sr_ShopContent->ScrollTo(std::exchange(jumpIndex, -1));
}

// The free way is the parent's width less the block's: 120 and 50 give 70 for on, while off is 0.
static float SwitchPlace(const UIGiftCenterView& view) {
  const float way = view.block->Parent()->GetBox()->Size().x - view.block->GetBox()->Size().x;
  return FiguresMove() ? way : 0;
}

void GiftCenterController::ShowSwitch(UIGiftCenterView& view) const {
  // Placing the block now would break into the running slide; the Redraw at its end comes back
  // here.
  if (sliding.IsRunning()) return;
  view.blockText->SetText(Framework::LanguageUtility::ToWords(FiguresMove() ? onText : offText));
  view.blockOff->SetActive(!FiguresMove());
  view.block->GetBox()->SetPosition({SwitchPlace(view), 0});
  view.btn_anim->SetEnabled(true);
}

// It says its new state when it is there.
void GiftCenterController::SlideSwitch(UIGiftCenterView& view) {
  constexpr float seconds = 0.5f;
  // Keeps a second press from starting another slide midway; ShowSwitch enables the button again.
  view.btn_anim->SetEnabled(false);
  sliding = Engine::MoveAnchoredTo(view.block, {SwitchPlace(view), 0}, seconds);
  sliding.OnEnd([this] { Redraw(); });
}

void GiftCenterController::Redraw() {
  // Events arrive while the screen is closed, too. Nothing is lost by skipping them, as opening
  // runs Show anyway.
  if (screen) Show(*screen);
}

template std::shared_ptr<Controller> Features::NewController<GiftCenterController>();

}  // namespace Nuvor::Game
