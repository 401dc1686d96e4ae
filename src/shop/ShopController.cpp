/*
 * Runs the shop screen: its tabs, the shelves of the chosen tab, the purse bar, and the events
 * that change them. GoTo stores the tab and shelf wanted, and ShowTab draws them; the list then
 * asks back through its functions for the rows of the current tab. Purchases, the month card and a
 * new minute all end in Redraw, which runs ShowTab again. Events can arrive without a screen, so
 * handlers that touch the view test for it first.
 */
#include "shop/ShopController.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/tables/Table.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Classes.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/log/ULogger.h"
#include "foundation/native/NativeMgr.h"
#include "foundation/systems/ControllerManager.h"
#include "pets/PetModel.h"
#include "presentation/audio/AudioT.h"
#include "presentation/badges/BadgeEvents.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/GameExtension.h"
#include "presentation/ui/UIHelper.h"
#include "shop/ShopModel.h"
#include "shop/adverts/AdvertSign.h"
#include "shop/adverts/NativeExtension.h"

namespace Nuvor::Game {
namespace {

using Framework::DateTimeExtensions, Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;
using Tables::tShopFrame, Tables::tShopItem, Tables::tShopTag;

const SoundId bought{6};

constexpr const char* carouselKind = "frame10";
// The frame of a shelf row names the list's template. A new kind needs an entry here, or it gets
// no fill function.
constexpr const char* shelfKinds[] = {"frame1", "frame2", "frame3", "frame4", "frame5",
                                      "frame6", "frame7", "frame8", "frame9"};

// Gives null past the end of the tab or for an unknown id. A negative index turns into a huge one
// and gives null too.
const tShopFrame* ShelfAt(const tShopTag& tab, int index) {
  const auto place = static_cast<size_t>(index);
  return place < tab.ShopFrame.size() ? Table<tShopFrame>::FindItemByID(tab.ShopFrame[place]) : nullptr;
}

}  // namespace

void ShopController::RegisterClasses() { Engine::Classes::Add<AdvertSign>("AdvertSign"); }

void ShopController::OnRegisterPersistentEvent() {
  EventEmitter::Register<&ShopController::OnJump>(this);
  EventEmitter::Register<&ShopController::OnCheckOrder>(this);
  EventEmitter::Register<&ShopController::OnPurchase>(this);
  EventEmitter::Register<&ShopController::OnMonthCard>(this);
  EventEmitter::Register<&ShopController::OnItems>(this);
  EventEmitter::Register<&ShopController::OnRent>(this);

  // The carousel's fill function keeps a reference to this member, so it has to be set before a
  // shelf is shown and must not become a local.
  place = {.explainQuiet = [this] { screen->noAd_info->SetActive(true); },
           .quietPage = 6,
           .monthCardPage = 9,
           .fundPage = 10,
           .packPages = {{1014, 7}, {1015, 8}, {10004, 11}}};
  calls = {.explain = [this](const tShopFrame& on, const tShopItem& item) { Explain(on, item); },
           .showFirst = [this](const tShopFrame& on,
                               const tShopItem& item) { screen->page.ShowItemDetail(on, item); },
           .redraw = [this] { Redraw(); }};
  screen.EachSecond([this](UIShopView&) { EachSecond(); });
}

void ShopController::OnStartup(int32_t startupParam) {
  Controller::OnStartup(startupParam);
  screen.Open([this](UIShopView& view) {
    GameExtension::BgRawImageUpdate(*view.ground, 0);
    view.page.root->SetActive(false);
    view.noAd_info->SetActive(false);
    purse.Show();
    ShowTab(view);
  });
}

void ShopController::OnExited() {
  Controller::OnExited();
  screen.Close();
  // Counted on leaving, so that the badge outside matches what was done during the visit.
  EventEmitter::Emit(ShopRedPointEvent{.count = The<ShopModel>().CountInShop()});
}

// --- What happens elsewhere

// The little shops for one thing lie over all others.
void ShopController::OnJump(JumpToShopEvent& event) {
  for (const SystemEntry little : {SystemEntry::DevMenuShopController, SystemEntry::StaminaShopController}) {
    if (ControllerManager::SystemIsOpened(little)) ControllerManager::ExitSystem(little);
  }
  // Goes before opening: without a screen GoTo only stores the place, and OnStartup then shows it.
  // With the shop already open, GoTo redraws by itself.
  GoTo(event.tabIndex, event.frameIndex);
  if (!IsOpen) ControllerManager::OpenSystem(SystemEntry::Shop);
}

void ShopController::OnCheckOrder(ShopCheckOrderEvent&) { The<ShopModel>().CheckOrder(); }

void ShopController::OnPurchase(ShopPurchaseResultEvent& event) {
  if (event.result == 0 && event.showItemWindow) {
    RewardShowEvent reward{.getItems = event.getItems};
    // For a fund item the reward window gets an action that opens the fund.
    if (OfferState::IsFund(event.itemId)) {
      reward.actionCallBack = [] { OfferState{.act = OfferState::Act::OpenFund}.Do(); };
    }
    EventEmitter::Emit(std::move(reward));
    AudioT::PlayGeneralAudio(bought);
  }
  // Runs after failed purchases and those without a reward window as well.
  Redraw();
}

void ShopController::OnItems(BagItemNumChangeEvent& event) {
  // The purse gets its labels in Init, so there is nothing to update before that.
  if (!screen) return;
  purse.OnItems(event);
  purse.ShowRent();  // what was bought may raise it
}

void ShopController::OnRent(RefreshCashEarn&) {
  if (screen) purse.ShowRent();
}

// --- The screen

void ShopController::Init(UIShopView& view) {
  UIHelper::OnClose(view.QuitBtn, [] { ControllerManager::ExitSystem(SystemEntry::Shop); });
  UIHelper::OnClose(view.noAdBtn, [this] { screen->noAd_info->SetActive(false); });
  purse.Begin({view.cash, view.income, view.diamonds, view.Max, view.cashIcon, view.diamondIcon});
  // The view has a fixed row of buttons and the table decides how many are used; a button without
  // a row is hidden.
  for (size_t i = 0; i < view.TabList.size(); ++i) {
    const tShopTag* const row = Table<tShopTag>::At(static_cast<int>(i));
    UIShopView::Tab& each = view.TabList[i];
    each.button->Owner().SetActive(row != nullptr);
    if (row) each.name->SetText(LanguageUtility::ToWords(row->tab_name));
    UIHelper::OnButton(each.button, [this, i] { GoTo(static_cast<int32_t>(i), 0); });
  }
  InitShelves(view);
}

// Works out a row's height before the row is filled. The list inside the template is smaller than
// its parent by the header, so an extra height of -60 means a header of 60, and a shelf of 400
// makes a row of 460. A carousel keeps its template's size, and a missing shelf or template takes
// no room.
static Engine::Vector2 SizeOf(const tShopFrame* shelf, Framework::ScrollRectEx& list) {
  const Engine::Ref<Engine::Object> pattern = shelf ? list.GetItemTemplate(shelf->frame) : nullptr;
  if (!pattern) return Engine::Vector2(0);
  const Engine::Vector2 size = pattern->GetBox()->Size();
  if (shelf->frame == carouselKind) return size;
  const float header = -pattern->Find("sale")->GetBox()->ExtraSize().y;
  return {size.x, header + ShopShelf::HeightOf(*shelf)};
}

void ShopController::InitShelves(UIShopView& view) {
  // Looks through the whole table once, so a wrong frame name is logged even if nobody opens its
  // tab.
  for (const tShopFrame& row : Table<tShopFrame>::TableValues()) {
    if (row.frame != carouselKind && std::ranges::count(shelfKinds, row.frame) == 0)
      FirmWare::ULogger::Error(0, "对应的刷新方法{0}不存在", row.frame);
  }
  Framework::ScrollRectEx& list = *view.ShopContent;
  // These functions read the tab anew at each call, so a change of tab needs only UpdateData.
  // Without a tab row the count is 0, which leaves no index for the functions below that
  // dereference CurrentTab.
  list.itemCountFunc = [this] {
    const tShopTag* const row = CurrentTab();
    return row ? static_cast<int>(row->ShopFrame.size()) : 0;
  };
  list.itemNameFunc = [this](int index) {
    const tShopFrame* const row = ShelfAt(*CurrentTab(), index);
    return row ? row->frame : std::string();
  };
  list.itemSizeFunc = [this, &list](int index) { return SizeOf(ShelfAt(*CurrentTab(), index), list); };
  for (const char* const kind : shelfKinds) {
    list.FillRows<ShopShelf>(kind, [this](int index, ShopShelf& element) {
      // A missing shelf has an empty kind name, which matches none of the kinds filled here, so
      // ShelfAt is not null.
      element.Show(*ShelfAt(*CurrentTab(), index), version, calls);
    });
  }
  list.FillRows<ShopCarousel>(carouselKind, [this](int index, ShopCarousel& element) {
    // Remembered for EachSecond, which makes it turn its pages.
    carousel = element;
    element.Show(*ShelfAt(*CurrentTab(), index), *CurrentTab(), place);
  });
}

const tShopTag* ShopController::CurrentTab() const { return Table<tShopTag>::At(tab); }

void ShopController::GoTo(int32_t newTab, int32_t newShelf) {
  // Out-of-range tabs go to the nearest end: with four tabs, 7 becomes 3 and -2 becomes 0.
  tab = std::clamp(newTab, 0, static_cast<int32_t>(Table<tShopTag>::Count()) - 1);
  shelf = newShelf;
  // Pages are reported from 1, so tab 0 goes out as 1.
  NativeExtension::PageOpenDot(static_cast<uint32_t>(tab) + 1);
  if (screen) ShowTab(*screen);
}

void ShopController::ShowTab(UIShopView& view) {
  const ShopModel& shop = The<ShopModel>();
  // One entry for each tab button, in their order. The loop indexes it by button, so a further tab
  // needs a further entry.
  const bool waits[] = {false, shop.GetShopRedDot() > 0, The<PetModel>().CheckSnackRedPointState() > 0,
                        shop.ShopOrderRD() > 0};
  for (size_t i = 0; i < view.TabList.size(); ++i) {
    const bool isChosen = static_cast<int32_t>(i) == tab;
    ShowChoice(view.TabList[i], isChosen, shownTab != tab);
    view.TabList[i].RedPoint->SetEnabled(waits[i]);
  }
  // Set only after the loop, which compares the former tab with the new one.
  shownTab = tab;
  // Raised before UpdateData, because the fill functions hand it to the shelves.
  ++version;
  view.pocket.Show();
  view.ShopContent->UpdateData();
  // The wanted shelf is used up here; with -1 left behind, later redraws do not scroll the player
  // away.
  if (shelf >= 0) view.ShopContent->ScrollTo(std::exchange(shelf, -1));
}

// The chosen tab rises above the others, a little too far at first, while the former one sinks.
void ShopController::ShowChoice(const UIShopView::Tab& each, bool isChosen, bool isNew) {
  constexpr float low = 62, high = 72, rise = 0.5f, fall = 0.3f;
  const Engine::Ref<Engine::Object> front = each.select;
  // A redraw of the same tab leaves the raised button and its running motion alone. A lowered
  // button has work to do only when it is chosen.
  if (front->IsSwitchedOn() ? !isNew : !isChosen) return;
  // Holds its own copies, since it also runs at the end of a fall, long after this function has
  // returned.
  const auto raise = [front, name = each.name](bool isRaised) {
    front->SetActive(isRaised);
    name->color = Engine::Color::FromText(isRaised ? "#845423" : "#fcfff0");
  };
  const float width = front->GetBox()->Size().x;
  // A tab chosen again within the 0.3 seconds of its fall would otherwise have two motions pulling
  // at one height.
  Engine::Tweens::StopAll(front);
  if (!isChosen) {
    // The front stays visible while it sinks and is switched off at the end.
    Engine::ResizeTo(front, {width, low}, fall).OnEnd([raise] { raise(false); });
    return;
  }
  raise(true);
  // Each rise starts from 62, even if a fall was cut short higher up.
  front->GetBox()->SetHeight(low);
  Engine::ResizeTo(front, {width, high}, rise).With(Engine::Ease::OutBack);
}

void ShopController::Redraw() {
  if (screen) ShowTab(*screen);
}

void ShopController::EachSecond() {
  // Stays null until a tab with a carousel has been filled.
  if (carousel) carousel->Tick();
  if (DateTimeExtensions::IsNewMinute(shownMinute)) Redraw();
}

void ShopController::Explain(const tShopFrame& on, const tShopItem& item) {
  // Counts kinds, not pieces: five of one item are still one thing. Such items and single bonuses
  // get the info page, bundles go out as an event.
  const bool isOneThing = The<ShopModel>().GetShopItemValue(item.id).itemNums.Count() == 1;
  if (isOneThing || The<ShopModel>().GetSingleItemBuff(item.id) != EnumDefine::ValueProperty::None) {
    return screen->page.ShowStaffInfo(on, item);
  }
  EventEmitter::Emit(ShopGroupInfoEvent{.tShopItem = &item, .isByPackage = false});
}

// Instantiated here, where ShopController is a complete type.
template std::shared_ptr<Controller> Features::NewController<ShopController>();
template void Features::AddClasses<ShopController>();

}  // namespace Nuvor::Game
