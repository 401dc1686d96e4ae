/*
 * Lists the orders of one store and, below the selection, the dishes of a single order. Refresh
 * does the central work: it collects the orders from the model, sorts them, makes sure that the
 * selection still exists, then updates the rows and the dishes. Show, Select and Take all end up
 * there, and StorePage calls it each second and after events. Between calls the tab keeps only
 * order numbers, and looks the order up again whenever a row is filled or the dishes are drawn.
 */
#include "mall/page/StoreOrderTab.h"

#include <algorithm>
#include <cmath>

#include "building/GameTimeManager.h"
#include "building/RoomModel.h"
#include "core/GamePlayer.h"
#include "core/tables/CompanyTables.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "engine/base/Contains.h"
#include "engine/base/TextFormat.h"
#include "engine/ui/Slider.h"
#include "foundation/KnownIds.h"
#include "mall/MallModel.h"
#include "mall/orders/CookingTime.h"
#include "mall/stores/StoreManager.h"
#include "presentation/audio/AudioT.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"
#include "rooms/CompanyModel.h"

namespace Nuvor::Game {

using Framework::LanguageUtility, Framework::UIHelper;

namespace {

const TextId nobodyText{1836}, fullText{1837}, movedOutText{1839}, timeText{1745};
const SoundId takenSound{29};

// HasOrders and Refresh share this test, so the choice between the list and the empty page agrees
// with what the list would contain.
bool IsShownIn(const MallOrder& order, uint32_t storeId) {
  return order.storeId == storeId && !order.IsClear;
}

// Rounded up, so a started second counts in full: 12.1 seconds are shown as 13.
int32_t SecondsOf(const MallOrder& order) {
  return static_cast<int32_t>(std::ceil(CookingTime::OfOrder(order)));
}

// Green where the store has got better than at first.
Engine::Color ColorOf(bool isBetter) { return Engine::Color::FromText(isBetter ? "#3f9a3c" : "#6b4226"); }

// The name of the room leads to its data, and the data to its text. If there is no such room or it
// has no table row, the text for a tenant who has moved out is used instead.
std::string RoomOf(const MallOrder& order) {
  const std::string name = The<CompanyModel>().GetRoomNameByCompanyId(order.companyId);
  const RoomData* const room = The<RoomModel>().GetRoomData(name);
  return LanguageUtility::ToWords(room && room->RoomConfig ? room->RoomConfig->name : uint32_t{movedOutText});
}

// In whole minutes of the player.
std::string TimeLeft(const MallOrder& order) {
  // Division drops the started minute and the 1 puts it back: 125 seconds give 2 + 1 = 3 minutes.
  // With less than a minute left it still says 1, not 0.
  const int64_t minutes = GameTimeManager::SecondsUntil(order.overTime.second) / 60 + 1;
  return LanguageUtility::ToWords(timeText, LanguageUtility::Duration(minutes * 60));
}

}  // namespace

// LblProductTime lies below ObjTime and the progress bar below ObjProduct, so each pair appears
// and vanishes together.
struct StoreOrderTab::Row {
  UIStoreView::Button BtnClick, BtnTake;
  Engine::Ref<Engine::Image> ImgIcon;
  Engine::Ref<Engine::Label> LblName, LblTime, LblTotal, LblProductTime;
  Engine::Ref<Engine::Slider> progress;
  Engine::Ref<Engine::Object> ObjQueue, ObjProduct, ObjFinish, ObjOver, ObjSelect, ObjArrow, ObjDark, ObjTime,
      ObjSign;
  static Engine::NodeList<Row> Nodes() {
    return {{"BtnClick", &Row::BtnClick},     {"BtnTake", &Row::BtnTake},
            {"ImgIcon", &Row::ImgIcon},       {"LblName", &Row::LblName},
            {"LblTime", &Row::LblTime},       {"LblTotal", &Row::LblTotal},
            {"Time", &Row::ObjTime},          {"Time/LblProductTime", &Row::LblProductTime},
            {"ObjSign", &Row::ObjSign},       {"ObjQueue", &Row::ObjQueue},
            {"ObjProduct", &Row::ObjProduct}, {"ObjProduct/Bar", &Row::progress},
            {"ObjFinish", &Row::ObjFinish},   {"ObjOver", &Row::ObjOver},
            {"ObjSelect", &Row::ObjSelect},   {"ObjArrow", &Row::ObjArrow},
            {"ObjDark", &Row::ObjDark}};
  }
};

bool StoreOrderTab::HasOrders(uint32_t storeId) {
  return std::ranges::any_of(The<MallModel>().orders.ListOrders,
                             [storeId](const MallOrder& order) { return IsShownIn(order, storeId); });
}

void StoreOrderTab::Init(UIStoreView& newView) {
  view = newView;
  view->ScrollOrder->itemCountFunc = [this] { return static_cast<int>(shown.size()); };
  // An order that can no longer be found leaves its row as it was until Refresh has rebuilt
  // `shown`.
  view->ScrollOrder->FillRows<Row>("Item", [this](int index, Row& row) {
    if (const MallOrder* const order =
            The<MallModel>().orders.GetOrderInfo(shown[static_cast<size_t>(index)]))
      Fill(*order, row);
  });
}

// storeId has to be set before Select, which already builds the list for it. The number 0 stands
// for no order, so Refresh falls back to the first one.
void StoreOrderTab::Show(uint32_t newStoreId) {
  storeId = newStoreId;
  Select(0);
  view->ScrollOrder->ScrollTo(0);
}

// The dishes scroll back to their top here and not in Refresh, which also runs each second and
// would pull the list away from a player who is scrolling.
void StoreOrderTab::Select(uint32_t orderId) {
  CurOrderId = orderId;
  Refresh();
  view->dishScroll->SetNormalizedPosition({0, 1});
}

void StoreOrderTab::Refresh() {
  // These pointers lead into ListOrders and are used only within this call; what stays in `shown`
  // are the numbers.
  std::vector<const MallOrder*> orders;
  for (const MallOrder& order : The<MallModel>().orders.ListOrders) {
    if (IsShownIn(order, storeId)) orders.push_back(&order);
  }
  // New ones first, then those that are being cooked, and what is over last.
  std::ranges::stable_sort(orders, {}, &MallOrder::orderState);
  shown.clear();
  for (const MallOrder* const order : orders) shown.push_back(order->orderUId);
  // The selection is mended before the rows are updated, because Fill compares each order with
  // CurOrderId to show the frame. A selected order that has gone passes the selection to the top
  // row, or to 0 if nothing is left.
  if (!Engine::Contains(shown, CurOrderId)) CurOrderId = shown.empty() ? 0 : shown.front();
  view->ScrollOrder->UpdateData();
  ShowDishes();
}

void StoreOrderTab::Fill(const MallOrder& order, Row& row) {
  using enum OrderState;
  const auto* const company = Table<Tables::tCompany>::FindItemByID(order.companyId);
  if (company) row.ImgIcon->sprite = view->GetSprite(company->company_logo);
  row.LblName->SetText(company ? LanguageUtility::ToWords(company->company_name) : "");
  row.LblTotal->SetText(LanguageUtility::Number(The<MallModel>().orders.IncomeOf(order)));
  row.LblProductTime->SetText(LanguageUtility::Duration(SecondsOf(order)));
  // The factor is 1 without any gain. At 1.2 the arrow appears and the total turns green; at
  // exactly 1 it stays brown.
  const bool earnsMore = The<MallModel>().GetStoreIncomeBuf(storeId) > 1;
  row.ObjArrow->SetActive(earnsMore);
  row.LblTotal->color = ColorOf(earnsMore);
  row.LblProductTime->color = ColorOf(The<MallModel>().HasProductBufByStoreWorker(storeId) > 0);
  const OrderState state = order.orderState;
  // A guide order can be taken like other new ones, but shows no time left.
  const bool isWaiting = state == New && !order.guideOrder;
  row.LblTime->Owner().SetActive(isWaiting);
  if (isWaiting) row.LblTime->SetText(TimeLeft(order));
  row.BtnTake->Owner().SetActive(state == New);
  row.ObjProduct->SetActive(state == Producing);
  // Without a store entity there is no progress to ask for, and the bar keeps its last value.
  if (const auto store = StoreManager::GetStoreEntity(storeId); store && state == Producing)
    row.progress->SetValue(store->Progress());
  row.ObjQueue->SetActive(state == Queued);
  row.ObjFinish->SetActive(state == Finished);
  row.ObjOver->SetActive(state == TimeOver);
  row.ObjDark->SetActive(state == Finished || state == TimeOver);
  // A finished order that has not been fetched shows the sign in place of the cooking time.
  const bool isOnSign = state == Finished && !order.IsFetched;
  row.ObjSign->SetActive(isOnSign);
  row.ObjTime->SetActive(!isOnSign);
  row.ObjSelect->SetActive(order.orderUId == CurOrderId);
  // The rows are filled again for other orders, so the click keeps a copy of the number and not a
  // reference to the order.
  UIHelper::OnButton(row.BtnClick, [this, id = order.orderUId] { Select(id); });
  UIHelper::OnClick(row.BtnTake, [this, id = order.orderUId] { Take(id); });
}

void StoreOrderTab::ShowDishes() {
  const MallOrder* const order = The<MallModel>().orders.GetOrderInfo(CurOrderId);
  if (!order) return view->dishes.Resize(0);
  view->orderRoom->SetText(RoomOf(*order));
  view->orderTotal->SetText(LanguageUtility::Number(The<MallModel>().orders.IncomeOf(*order)));
  std::vector<std::pair<const Tables::tMenu*, int32_t>> cooked;
  // A dish gets a tile only if it is also in orderProduct and has a table row. The tiles are
  // counted after this filter, so none stays empty.
  for (const auto& [dish, count] : order->dicDisplayItem) {
    const auto* const row = Table<Tables::tMenu>::FindItemByID(dish);
    if (row && std::ranges::find(order->orderProduct, dish) != order->orderProduct.end())
      cooked.emplace_back(row, count);
  }
  view->dishes.Resize(cooked.size());
  for (size_t i = 0; i < cooked.size(); ++i) {
    const auto& [row, count] = cooked[i];
    UIStoreView::Dish& tile = view->dishes[i];
    tile.ImgIcon->sprite = view->GetSprite(row->icon);
    tile.LblName->SetText(LanguageUtility::ToWords(row->Name));
    // Widened before multiplying: a price of 2,000,000 times 2,000 dishes is 4,000,000,000, which
    // does not fit into 32 bits.
    tile.LblPrice->SetText(LanguageUtility::Number(int64_t{MallOrders::PriceOf(*row, order->rent)} * count));
    const int32_t* const progress = order->dicProductProgress.Find(row->id);
    // Finished and the states after it count as complete, whatever progress was recorded. Of 3
    // dishes with 2 done, a running order shows \"2/3\" in red and a finished one \"3\" in green.
    // A dish without a progress entry counts as 0 done.
    const bool isOver = order->orderState >= OrderState::Finished;
    const int32_t done = isOver ? count : progress ? *progress : 0;
    tile.LblNum->SetText(isOver ? LanguageUtility::Number(count) : Engine::Format("{0}/{1}", done, count));
    tile.ObjNum->color = Engine::Color::FromText(done == count ? "#729142" : "#be4733");
    tile.ImgNumBg->color = Engine::Color::FromText(done == count ? "#97ca46" : "#ff7059");
  }
}

// The two tips tell the player why nothing happens; if the model itself refuses the order, the tab
// stays silent and unchanged. Select comes last because taking an order changes its state and so
// its place in the list, and it keeps this order selected wherever it lands.
void StoreOrderTab::Take(uint32_t orderId) {
  if (The<MallModel>().GetStoreWorkerNum(storeId) == 0) return Tips::ShowTips(nobodyText);
  if (The<MallModel>().IsFull(storeId)) return Tips::ShowTips(fullText);
  if (!The<MallModel>().orders.ReciveOrder(orderId)) return;
  AudioT::PlayGeneralAudio(takenSound);
  view->bell->Play("NewOrder");
  Select(orderId);
}

}  // namespace Nuvor::Game
