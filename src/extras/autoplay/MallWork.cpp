/*
 * Runs errands for the stores by reading the models to find something to do and then pressing the
 * player's own buttons through Hands. An errand first checks that there is work, and only then
 * moves the camera or opens a page, so a look in vain mostly costs no taps. Nothing is remembered
 * here between calls. What a tap achieved is judged by its answer or by reading the model again.
 */
#include "extras/autoplay/MallWork.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/events/FloorEvents.h"
#include "core/tables/MergeTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "engine/base/TextFormat.h"
#include "extras/autoplay/Hands.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/systems/ControllerManager.h"
#include "mall/MallModel.h"
#include "mall/StoreUpgrade.h"
#include "mall/kitchen/DevMenuModel.h"
#include "mall/stores/StoreManager.h"
#include "merge/ComposeModel.h"

namespace Nuvor::Game {
namespace {

using Engine::Format;

std::string PartOf(uint32_t storeId, const char* part) {
  return Format("Store{0}/storecommon/{1}", storeId, part);
}

void LookAt(uint32_t storeId) {
  Framework::EventEmitter::Emit(
      MoveCameraEvent{.pos = StoreManager::GetStoreEntity(storeId)->GetFocusPos(), .speed = 0.2f});
  Hands::Think(0.8);
}

// The first store of which this is true.
template <class Test>
uint32_t StoreThat(Test&& test) {
  // Stores without data are passed over. Zero means that none was found, so callers must test for
  // it before they build a path or move the camera.
  for (const auto& [id, store] : StoreManager::DicStore) {
    const StoreData* const data = The<MallModel>().GetStoreData(id);
    if (data && test(*data)) return id;
  }
  return 0;
}

bool OpenPage(uint32_t storeId) {
  LookAt(storeId);
  return Hands::Open(PartOf(storeId, "BtnClick"), "UIStoreView");
}

bool HasNewOrder(const StoreData& store) {
  // A full store counts as having no new order, which also ends the loop in TakeOrders once the
  // last free place is taken.
  return !The<MallModel>().IsFull(store.Id) &&
         std::ranges::any_of(The<MallModel>().orders.ListOrders, [&](const MallOrder& order) {
           return order.storeId == store.Id && order.orderState == OrderState::New &&
                  !order.orderProduct.empty() && !order.IsClear;
         });
}

// --- The merge board

constexpr int left = 222, top = 281, cell = 85;
// Places count along the rows from 0: place 0 is at 222 281, place 1 at 307 281, and the first
// place of the second row at 222 366.
int XOf(int32_t place) { return left + place % ComposeModel::columns * cell; }
int YOf(int32_t place) { return top + place / ComposeModel::columns * cell; }
void TapCell(int32_t place) { Hands::Tap(Format("{0} {1}", XOf(place), YOf(place))); }
constexpr double quick = 0.15;  // hands know what they do

// Two alike become one; boxes are opened, and money is taken when it can't grow or is in the way.
bool Tidy() {
  // Does at most one deed that changes the board and then answers true, so that Merge starts again
  // from the first cell instead of going on with what was read before.
  const ComposeModel& board = The<ComposeModel>();
  for (int32_t one = 0; one < board.UnlockCeils(); ++one) {
    const auto* const thing = Table<Tables::tIngredient>::FindItemByID(board.TryGetPosToItem(one));
    if (!thing) continue;
    for (int32_t other = one + 1; thing->nextLevel != 0 && other < board.UnlockCeils(); ++other) {
      if (board.TryGetPosToItem(other) != thing->id) continue;
      const uint32_t before = thing->id;
      Hands::Drag(XOf(other), YOf(other), XOf(one), YOf(one), quick);
      // The drag counts only if the other cell has changed; otherwise the next twin is tried.
      if (board.TryGetPosToItem(other) != before) return true;
    }
    const bool isChest = thing->mainTypes == ComposeModel::Chest;
    // Ingredients are never tapped. With space left, only things that can't grow are; on a full
    // board, everything but chests is, even what could still grow.
    if (thing->mainTypes == ComposeModel::Ingredient || (board.HasSpace() ? thing->nextLevel != 0 : isChest))
      continue;
    TapCell(one);
    // A tap on a chest counts even when the chest is still there, so Merge needs its own limit on
    // deeds.
    if (board.TryGetPosToItem(one) != thing->id || isChest) return true;
  }
  return false;
}

bool PlaceBox() {
  return The<ComposeModel>().GetTreasureChestCount() > 0 &&
         Hands::Tap("UIComposeView/Anchor/ChestBtn", quick);
}

bool AskSupplier() {
  // Buttons count from 1, so the supplier at index 0 has NewBtn1. Only the first one that needs no
  // waiting is tried.
  const auto& suppliers = Table<Tables::tIngredientpoint>::TableValues();
  for (size_t i = 0; i < suppliers.size(); ++i) {
    if (The<ComposeModel>().SecondsLeft(suppliers[i].id) > 0) continue;
    return Hands::Tap(Format("UIComposeView/Anchor/Points/NewBtn{0}", i + 1), quick);
  }
  return false;
}

}  // namespace

bool MallWork::Build() {
  // The build button must be visible and the cost, the first two numbers of buildingcost, must be
  // covered.
  const uint32_t store = StoreThat([](const StoreData& data) {
    const std::vector<uint32_t>& cost = data.StoretypeConfig()->buildingcost;
    return Hands::Sees(PartOf(data.Id, "Canvas/Tobuild/BtnToBuild")) &&
           BagController::IsEnough(cost[0], cost[1]);
  });
  if (store == 0) return false;
  LookAt(store);
  return Hands::Open(PartOf(store, "Canvas/Tobuild/BtnToBuild"), "UINewStoreView") &&
         Hands::Tap("UINewStoreView/Content/BtnBuild");
}

bool MallWork::FetchMoney() {
  const uint32_t store = StoreThat([](const StoreData& data) { return data.OrderCanTakeTotalIncome > 0; });
  // At the cash limit the income stays in the store.
  if (store == 0 || int64_t{BagController::GetCashNum()} >= BagController::GetCashLimit()) return false;
  LookAt(store);
  return Hands::Tap(PartOf(store, "Canvas/TotalIncome/Node/BtnIncome"));
}

bool MallWork::TakeOrders() {
  const uint32_t store = StoreThat(HasNewOrder);
  if (store == 0 || !OpenPage(store)) return false;
  bool hasTaken = false;
  // Orders are taken from the top of the list, and the model is asked again before each tap. A
  // failed tap ends the loop but keeps the answer for those already taken.
  while (HasNewOrder(*The<MallModel>().GetStoreData(store)) &&
         Hands::Tap("UIStoreView/Content/Order/Scroll/Viewport/Content/Item#1/BtnTake"))
    hasTaken = true;
  return hasTaken;
}

bool MallWork::Improve() {
  const uint32_t store = StoreThat([](const StoreData& data) { return StoreUpgrade::CanBuy(data.Id); });
  return store != 0 && OpenPage(store) && Hands::Tap("UIStoreView/Content/BtnInfo") &&
         Hands::Tap("UIStoreView/Content/Info/LvlInfo/BtnLvlUp");
}

bool MallWork::Merge() {
  constexpr uint32_t worthIt = 20;  // stamina
  // This decides only whether to begin: with 19 stamina and no chests the board stays closed, with
  // 20 it may open. Once there, suppliers are asked until the stamina is 0.
  const bool canAsk =
      BagController::GetVitNum() >= worthIt && The<ComposeModel>().GetIngredientPointCoolDown() > 0;
  if (The<MallModel>().StoreCount() == 0 || (!canAsk && The<ComposeModel>().GetTreasureChestCount() == 0) ||
      !Hands::Open("UIHostView/Content/Bottom/BtnCompose", "UIComposeView"))
    return false;
  // Tidying comes first because it makes room, then waiting chests, then suppliers, who are asked
  // only while stamina is left. A full board with nothing to tidy ends the work, as does the 250th
  // deed.
  for (int deeds = 0; deeds < 250 && Hands::Sees("UIComposeView"); ++deeds) {
    if (Tidy()) continue;
    if (!The<ComposeModel>().HasSpace()) break;
    if (PlaceBox()) continue;
    if (BagController::GetVitNum() == 0 || !AskSupplier()) break;
  }
  return true;
}

bool MallWork::InventDish() {
  if (The<MallModel>().StoreCount() == 0 || !The<DevMenuModel>().CanCook() ||
      !Hands::Open("UIHostView/Content/Bottom/BtnCompose", "UIComposeView") ||
      !Hands::Open("UIComposeView/toDevBtn", "UIDevMenuView"))
    return false;
  bool hasNew = false;
  // Each dish can use up what the next one needs, so the model is asked again every time.
  while (The<DevMenuModel>().CanCook()) {
    if (!Hands::Open("UIDevMenuView/devBtn", "UIDevMenuView/DevSuccessRoot") ||
        !Hands::Tap("UIDevMenuView/DevSuccessRoot/Answers/getBtn"))
      break;
    hasNew = true;
  }
  return hasNew;
}

}  // namespace Nuvor::Game
