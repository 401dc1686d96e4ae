/*
 * Lets the player choose who works at one post of a store. The open event leaves the store and the
 * post in two fields and shows the list; a choice then goes through Choose, which may ask first,
 * to Settle, the one place here that changes the model. The callbacks read the two fields when
 * they run, so they mean the post of the latest opening. Obstacle is asked both before the
 * question and inside Settle, since an order may have begun while the question was open.
 */
#include "mall/page/WorkerPicker.h"

#include <algorithm>

#include "core/GamePlayer.h"
#include "core/ShopShelf.h"
#include "core/tables/Table.h"
#include "core/tips/Tips.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "mall/MallModel.h"
#include "mall/stores/StoreManager.h"
#include "presentation/text/LanguageUtility.h"
#include "presentation/ui/UIHelper.h"

namespace Nuvor::Game {

using Framework::EventEmitter, Framework::LanguageUtility, Framework::ResidentPicker, Framework::UIHelper;
using Tables::tShopworker, Tables::tStoretype;

namespace {

const TextId busyText{1789}, alreadyThereText{1824}, withStoreText{15153}, fromFrogText{15154},
    onlyCookText{14459}, moveText{14460};
const ItemId tad{4112};
const ShelfId cooksShelf{1011};

// A store that has no entity counts as not cooking.
bool IsCooking(uint32_t storeId) {
  const auto store = StoreManager::GetStoreEntity(storeId);
  return store && store->CurOrderId != 0;
}

}  // namespace

void WorkerPicker::Register() { EventEmitter::Register<&WorkerPicker::OnOpen>(this); }

// The function passed along gives null for a worker the player doesn't have, the same sign by
// which Describe tells who is owned.
std::vector<uint32_t> WorkerPicker::Workers() {
  return ResidentPicker::InOrder(Table<tShopworker>::TableKeys(),
                                 [](uint32_t id) { return The<MallModel>().GetStoreWorkerData(id); });
}

// Needs an owned worker and a store with a record, because neither pointer is checked here. Moving
// to another post of the same store counts as being there already. A free worker may take an empty
// post even while the store cooks; only replacing somebody, or leaving a store that cooks, is
// refused.
uint32_t WorkerPicker::Obstacle(uint32_t storeId, uint32_t post, uint32_t workerId) {
  const uint32_t workplace = The<MallModel>().GetStoreWorkerData(workerId)->GetSettleState().first;
  if (workplace == storeId) return alreadyThereText;
  const uint32_t* const occupant = The<MallModel>().GetStoreData(storeId)->DicWorkerInfo.Find(post);
  // A post can have an entry that holds 0, which is as free as one without an entry.
  const bool isTaken = occupant && *occupant != 0;
  return (isTaken && IsCooking(storeId)) || (workplace != 0 && IsCooking(workplace)) ? uint32_t{busyText} : 0;
}

bool WorkerPicker::Settle(uint32_t storeId, uint32_t post, uint32_t workerId) {
  MallModel& mall = The<MallModel>();
  const StoreData* const store = mall.GetStoreData(storeId);
  const StoreWorkerData* const worker = mall.GetStoreWorkerData(workerId);
  if (!store || !worker) return false;
  if (const uint32_t obstacle = Obstacle(storeId, post, workerId)) {
    Tips::ShowTips(obstacle);
    return false;
  }
  const uint32_t* const occupant = store->DicWorkerInfo.Find(post);
  // Read into copies before anything is removed, so that the removals below still get the old
  // store and post.
  const auto [oldStore, oldPost] = worker->GetSettleState();
  // Whoever held the post becomes free; the two don't swap. If worker 5 moves from post 1 of store
  // 2 to post 3 of store 1, held by worker 7, then 7 leaves store 1, 5 leaves store 2, and 5 is
  // settled last.
  if (occupant && *occupant != 0) mall.RemoveSettleWorker(storeId, *occupant, post);
  if (oldStore != 0) mall.RemoveSettleWorker(oldStore, workerId, oldPost);
  mall.SettleWorker(storeId, workerId, post);
  return true;
}

// A store without a cook gets no more orders, so the player is asked before he moves its only one.
void WorkerPicker::Choose(uint32_t workerId) {
  const auto settle = [this, workerId] {
    // The screen stays open after a refusal, so the player can pick somebody else.
    if (Settle(storeId, post, workerId)) screen.Close();
  };
  const uint32_t workplace = The<MallModel>().GetStoreWorkerData(workerId)->GetSettleState().first;
  // With an obstacle the question is skipped and Settle tells the reason at once; otherwise the
  // player would agree to a move and then be refused.
  if (The<MallModel>().GetStoreWorkerNum(workplace) != 1 || Obstacle(storeId, post, workerId) != 0)
    return settle();
  Tips::ShowBtnTips(
      LanguageUtility::ToWords(onlyCookText, Describe(workerId).name, MallModel::GetStoreName(workplace)),
      settle, LanguageUtility::ToWords(moveText), true);
}

void WorkerPicker::Init(UIStoreWorkerSettleView& view) {
  UIHelper::OnBack(view.picker.BtnClose, [this] { screen.Close(); });
  const auto get = [this](uint32_t worker) {
    // Closed first, since what follows may lead the player away to a shelf of the shop.
    screen.Close();
    ShowWhereToGet(worker);
  };
  view.picker.Init(view,
                   {.describe = Describe, .settle = [this](uint32_t worker) { Choose(worker); }, .get = get});
}

// Each store has a cook from its first day, and one is a present; the shop has the others.
void WorkerPicker::ShowWhereToGet(uint32_t workerId) {
  // The cases go from special to general: the one from the frog, then the first store in the table
  // that has this worker as its default, and the shelf for whoever is left.
  if (workerId == tad) return Tips::ShowTips(fromFrogText);
  const auto stores = Table<tStoretype>::TableValues();
  const auto store = std::ranges::find(stores, workerId, &tStoretype::shopworkerDefault);
  if (store == stores.end()) return GoToShelf(cooksShelf);
  Tips::ShowTips(LanguageUtility::ToWords(withStoreText, LanguageUtility::ToWords(store->Name)));
}

void WorkerPicker::OnOpen(OpenWorkerSettleEvent& event) {
  // Both are set before the screen opens, because a choice made there reads them.
  storeId = event.storeId;
  post = event.posId;
  screen.Open([](UIStoreWorkerSettleView& view) { view.picker.Show(Workers()); });
}

ResidentPicker::Resident WorkerPicker::Describe(uint32_t workerId) {
  // The row isn't checked: the ids come from the keys of this very table by way of Workers.
  const tShopworker& config = *Table<tShopworker>::FindItemByID(workerId);
  const StoreWorkerData* const worker = The<MallModel>().GetStoreWorkerData(workerId);
  return {.icon = config.icon + "-big",
          .name = LanguageUtility::ToWords(config.Name),
          .bonusIcon = config.incomeicon,
          .bonus = MallModel::GetWorkerBufDisplayString(config),
          .isOwned = worker != nullptr,
          .place = worker ? MallModel::GetStoreName(worker->GetSettleState().first) : ""};
}

}  // namespace Nuvor::Game
