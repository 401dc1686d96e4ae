/*
 * Runs the page of an open store: the common frame with its head and kitchen, and one of three
 * tabs below. Events and buttons set storeId and page, and DisplayPage then draws the frame and
 * shows the matching tab from its start. Changes in the game go through Refresh instead, which
 * updates the frame and the current tab. Open is the way in and checks the store first; the
 * drawing methods rely on that and use its data without asking again.
 */
#include "mall/page/StorePage.h"

#include <algorithm>
#include <cmath>

#include "core/GamePlayer.h"
#include "core/events/PetEvents.h"
#include "core/tables/SharedTables.h"
#include "core/tables/Table.h"
#include "engine/base/TextFormat.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "mall/MallModel.h"
#include "mall/StoreUpgrade.h"
#include "mall/stores/StoreManager.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::UIHelper;

static const TextId incomeText{889}, newDishText{14404}, kitchenText{14447}, noOrders{14411},
    nobodyCooks{14456}, ordersFrom{14458};

// The handlers stay registered while the page is closed, which is why those that draw test
// `screen` first.
void StorePage::Register() {
  EventEmitter::Register<&StorePage::OnOpen>(this);
  EventEmitter::Register<&StorePage::OnCanUp>(this);
  EventEmitter::Register<&StorePage::OnOrder>(this);
  EventEmitter::Register<&StorePage::OnNextOrder>(this);
  EventEmitter::Register<&StorePage::OnChange<RefreshProductProgressEvent>>(this);
  EventEmitter::Register<&StorePage::OnChange<OrderFinishEvent>>(this);
  EventEmitter::Register<&StorePage::OnChange<OrderClearAllEvent>>(this);
  EventEmitter::Register<&StorePage::OnChange<RefreshStorePetEvent>>(this);
  EventEmitter::Register<&StorePage::OnChange<RefreshPetAwardEvent>>(this);
  EventEmitter::Register<&StorePage::OnChange<RefreshStoreWorkerEvent>>(this);
  EventEmitter::Register<&StorePage::OnChange<RefreshLblStoreIncomeEvent>>(this);
  // Time left, cooking progress and the cooks' hours move on without an event, so they are drawn
  // anew each second. The kitchen is seen on all tabs; the rest concerns only the orders.
  screen.EachSecond([this](UIStoreView& view) {
    ShowKitchen();
    if (page != Page::Order) return;
    orders.Refresh();
    ShowWhyEmpty();
    if (The<MallModel>().orders.HasNewOrder(storeId))
      UIHelper::TellShown(eVIEW_ID::STORE_VIEW, view.ObjOrder);
  });
}

void StorePage::Init(UIStoreView& view) {
  UIHelper::OnClose(view.BtnClose, [this] { screen.Close(); });
  UIHelper::OnButton(view.BtnMenu.button, [this] { DisplayPage(Page::Menu); });
  UIHelper::OnButton(view.BtnOrder.button, [this] { DisplayPage(Page::Order); });
  UIHelper::OnButton(view.BtnInfo.button, [this] { DisplayPage(Page::Info); });
  UIHelper::OnButton(view.BtnRight, [this] { Next(); });
  UIHelper::OnButton(view.BtnPosts, [this] { DisplayPage(Page::Info); });
  // storeId is read at the click, so after Next the menu opens for the store that is then on view.
  const auto invent = [this] {
    screen.Close();
    ControllerManager::OpenIfClosed(SystemEntry::DevMenuController, static_cast<int32_t>(storeId));
  };
  UIHelper::OnButton(view.BtnGo, invent);
  menu.Init(view, invent);
  orders.Init(view);
  info.Init(
      view, [this] { Refresh(); }, [this] { screen.Close(); });
}

// A store that is missing or not open is ignored, and a page already on view stays as it is.
// storeId and page are set before the screen opens, because the callback draws from them.
void StorePage::Open(uint32_t newStoreId, Page newPage) {
  const StoreData* const store = The<MallModel>().GetStoreData(newStoreId);
  if (!store || store->StoreState != StoreState::Open) return;
  The<MallModel>().CutRibbon(newStoreId);
  storeId = newStoreId;
  page = newPage;
  screen.Open([this](UIStoreView& view) {
    view.gains.Hide();
    DisplayPage(page);
  });
}

// Goes round in a circle: with stores 4, 7 and 9, 7 leads to 9 and 9 back to 4. A store that is
// not in the list leads to the first. The list must not be empty; ShowHead offers the button only
// from two stores on. The tab stays the same.
void StorePage::Next() {
  const std::vector<uint32_t> open = StoreManager::SortStoreIdByTime();
  const auto present = std::ranges::find(open, storeId);
  storeId = present == open.end() || present + 1 == open.end() ? open.front() : present[1];
  DisplayPage(page);
}

void StorePage::ShowHead() {
  const StoreData& store = *The<MallModel>().GetStoreData(storeId);
  // Turns the factor into a gain in percent: 1.25 becomes 25, and 1 becomes 0. It is rounded
  // below, since a cast alone would make 14.99 into 14.
  const float income = The<MallModel>().GetStoreIncomeBuf(storeId) * 100 - 100;
  screen->LblName->SetText(LanguageUtility::ToWords(store.StoretypeConfig()->Name));
  screen->LblTitleLvl->SetText(Engine::Format("Lv{0}", store.Lvl));
  screen->LblIncome->SetText(LanguageUtility::ToWords(
      incomeText, Engine::Format("<color=#48b546>{0}%</color>", static_cast<int32_t>(std::lround(income)))));
  screen->BtnRight->Owner().SetActive(StoreManager::SortStoreIdByTime().size() > 1);
  screen->BtnGo->Owner().SetActive(ControllerManager::IsRegistered(SystemEntry::DevMenuController));
  screen->kitchenText->SetText(
      LanguageUtility::ToWords(The<MallModel>().HasAllMenus() ? kitchenText : newDishText));
  screen->ObjInfoRedDot->SetActive(StoreUpgrade::CanBuy(storeId));
}

// Who works there, and what they cook.
void StorePage::ShowKitchen() {
  const StoreData& data = *The<MallModel>().GetStoreData(storeId);
  // The awnings are named after store numbers, so just the one with this store's number stays on.
  for (const auto& awning : screen->awnings->Children())
    awning->SetActive(awning->Name() == std::to_string(storeId));
  // Goes through the places on the blackboard, not the dishes: places beyond the menu are switched
  // off, and dishes beyond the last place are left out.
  for (size_t i = 0; i < screen->blackboard.size(); ++i) {
    const auto* const dish =
        i < data.ListMenu.size() ? Table<Tables::tMenu>::FindItemByID(data.ListMenu[i]) : nullptr;
    screen->blackboard[i]->Owner().SetActive(dish != nullptr);
    if (dish) screen->blackboard[i]->sprite = screen->GetSprite(dish->icon);
  }
  // Counts only workers with a table row, so one without leaves no gap between the cooks.
  size_t place = 0;
  for (const auto& [post, worker] : data.DicWorkerInfo) {
    const auto* const row = Table<Tables::tShopworker>::FindItemByID(worker);
    if (row && place < screen->cooks.size())
      screen->cooks[place++]->sprite = screen->GetSprite(row->icon + "-counter");
  }
  const auto store = StoreManager::GetStoreEntity(storeId);
  // With no store entity, or off duty, no cook is seen, although the pictures are already set.
  const size_t present = store && store->OnDuty() ? place : 0;  // at night they are at home
  for (size_t i = 0; i < screen->cooks.size(); ++i) screen->cooks[i]->Owner().SetActive(i < present);
}

void StorePage::DisplayPage(Page newPage) {
  page = newPage;
  ShowFrame();
  if (page == Page::Menu) menu.Show(storeId);
  if (page == Page::Order) orders.Show(storeId);
  if (page == Page::Info) info.Show(storeId);
}

// The info tab has no lighter update, so it is shown again in full.
void StorePage::Refresh() {
  if (!screen) return;
  ShowFrame();
  if (page == Page::Menu) menu.Refresh();
  if (page == Page::Order) orders.Refresh();
  if (page == Page::Info) info.Show(storeId);
}

// Somebody waits for the player.
void StorePage::OnOrder(CreatOrderEvent& event) {
  if (!screen || event.storeId != storeId || page != Page::Order) return;
  // Not Refresh: showing the tab anew scrolls up and selects the top order, where new orders are
  // sorted.
  DisplayPage(page);
  screen->bell->Play("NewOrder");
}

void StorePage::OnNextOrder(OrderNextEvent& event) {
  if (screen && event.storeId == storeId && page == Page::Order) orders.Select(event.orderId);
}

// What all pages have in common, and which of them is seen.
void StorePage::ShowFrame() {
  ShowHead();
  ShowKitchen();
  const bool hasOrders = StoreOrderTab::HasOrders(storeId);
  screen->BtnMenu.select->SetActive(page == Page::Menu);
  screen->BtnOrder.select->SetActive(page == Page::Order);
  screen->BtnInfo.select->SetActive(page == Page::Info);
  screen->ObjMenu->SetActive(page == Page::Menu);
  screen->ObjInfo->SetActive(page == Page::Info);
  // Of the list and the empty page at most one is on, and on the other tabs neither.
  screen->ObjOrder->SetActive(page == Page::Order && hasOrders);
  screen->ObjEmpty->SetActive(page == Page::Order && !hasOrders);
  ShowWhyEmpty();
}

// The reasons are tried in order: without a cook the opening hours don't matter, so that comes
// first, together with the button to the info tab. The next time is in minutes, so 545 reads
// 09:05. Without one, the plain text for no orders remains.
void StorePage::ShowWhyEmpty() {
  const bool hasCook = The<MallModel>().GetStoreWorkerNum(storeId) > 0;
  const std::optional<int64_t> next = OrderTimer::NextHours();
  screen->BtnPosts->Owner().SetActive(!hasCook);
  screen->whyEmpty->SetText(
      !hasCook ? LanguageUtility::ToWords(nobodyCooks)
      : next   ? LanguageUtility::ToWords(ordersFrom, Engine::Format("{0:00}:{1:00}", *next / 60, *next % 60))
               : LanguageUtility::ToWords(noOrders));
}

}  // namespace Nuvor::Game
