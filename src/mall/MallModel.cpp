/*
 * Holds the rules by which stores come into being, open, rise and count. The state itself lies in
 * MallData; this code changes it and saves it. At the start SetUp joins stores, workers and pets
 * again, and AddStore does so for a store that stands in the scene. OpenStore then leads a store
 * to level 1, from where NotifyStoreLvlUp takes it on. The questions at the end, such as net worth
 * and wanted ingredients, are worked out afresh from tables and stores.
 */
#include "mall/MallModel.h"

#include <algorithm>

#include "building/GameTimeManager.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/MergeTables.h"
#include "core/tables/Table.h"
#include "core/wallet/NetWorth.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/events/StartEvents.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/log/ULogger.h"
#include "pets/PetData.h"
#include "pets/PetModel.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

using Framework::EventEmitter;
using Tables::tIngredient, Tables::tStorelevel, Tables::tStoretype;

int64_t Now() { return Framework::DateTimeExtensions::NowSeconds(); }

// It goes on with the highest one that there is.
void TellMissingLevel(const StoreData& store) {
  // StorelevelConfig falls back to a lower row, so a row of another level gives the gap away.
  // Level 0 is no gap: the store hasn't opened.
  const tStorelevel* const row = store.StorelevelConfig();
  if (store.Lvl > 0 && (!row || std::cmp_not_equal(row->level, store.Lvl)))
    FirmWare::ULogger::Error(0, "tStorelevel can't find type={0} lvl={1}", store.Id, store.Lvl);
}

// The setting holds hours and minutes: 9 and 30 make 570.
int64_t MinuteOf(Setting setting) {
  return int64_t{tGlobal::NumberOf(setting, 0)} * 60 + tGlobal::NumberOf(setting, 1);
}

}  // namespace

// The parts ask each other by The<MallModel>(), so they can only begin when it is there.
void MallModel::RegisterProcessors() {
  InitDishes();
  // Where somebody works isn't saved with the worker, so each start has to pass through SetUp
  // before anyone asks who is free.
  for (auto& [id, store] : The<MallData>().DicStore) SetUp(store);
  EventEmitter::Register<&MallModel::OnSceneRelease>(this);
}

void MallModel::OnSceneRelease(SceneReleaseEvent&) {
  orders.ClearAllOrder();
  orders.RefreshHostBtnOrderState();
}

StoreData* MallModel::GetStoreData(uint32_t storeId) const { return The<MallData>().DicStore.Find(storeId); }

void MallModel::AddStore(uint32_t storeId) {
  // A new id gets an entry here, locked and at level 0. Its Id must be set before SetUp, which
  // finds the table row by it.
  StoreData& store = The<MallData>().DicStore[storeId];
  store.Id = storeId;
  TellMissingLevel(store);
  SetUp(store);
  The<MallData>().SaveData();
  if (store.StoreState != StoreState::Open) return;
  // The game may have ended while it opened; and the player may have got stars while it didn't stand.
  store.Lvl == 0 ? OpenStore(storeId) : UnLockDutyPos(storeId);
}

void MallModel::SetUp(StoreData& store) {
  if (const tStoretype* const row = store.StoretypeConfig()) {
    // Naming an entry adds it with 0 if it is absent and leaves it alone otherwise. So posts that
    // the tables have gained appear empty, and nobody loses a place.
    for (uint32_t post = 0; post < row->shopworkerUnlockstar.size(); ++post) store.DicWorkerInfo[post];
    for (uint32_t place = 0; std::cmp_less(place, row->petLimit); ++place) store.DicSettlePetId[place];
  }
  // The lists of the store decide, and workers and pets are told from them. Ids for which nobody
  // is found are passed over.
  for (const auto& [post, workerId] : store.DicWorkerInfo) {
    if (StoreWorkerData* const worker = GetStoreWorkerData(workerId)) worker->SetSettleState(store.Id, post);
  }
  for (const auto& [place, petId] : store.DicSettlePetId) {
    if (PetInfo* const pet = The<PetModel>().GetPetInfo(petId)) pet->SetSettleState(store.Id, place);
  }
  RefreshStoreIncomeBuf(store.Id);
}

void MallModel::ChangeStoreState(uint32_t storeId, StoreState state, int64_t time) {
  StoreData* const store = GetStoreData(storeId);
  if (!store) return;
  store->StoreState = state;
  store->BuildTime = time;
  // Each call with Open counts the store and hangs up a ribbon again, which is why OpenStore first
  // asks for the state.
  if (state == StoreState::Open) {
    store->UnLockTime = Now();
    store->HasRibbon = true;
    ++The<MallData>().StoreCount;
  }
  The<MallData>().SaveData();
}

// It may also meet a store that is Open but still at level 0, when the game ended halfway. Count
// and ribbon then stay as they are, and the remaining steps are made up for.
void MallModel::OpenStore(uint32_t storeId) {
  StoreData* const store = GetStoreData(storeId);
  const tStoretype* const row = store ? store->StoretypeConfig() : nullptr;
  if (!row) return;
  if (store->StoreState != StoreState::Open) ChangeStoreState(storeId, StoreState::Open, 0);
  UnLockDutyPos(storeId);
  StoreWorkerData& first = The<MallData>().DicWorker[row->shopworkerDefault];
  first.Id = row->shopworkerDefault;
  // Posts were unlocked just before, so that one can be found; a negative number means that none
  // is free. A first worker who already has a post elsewhere stays there.
  const int32_t post = HasEmptyDutyPos(storeId);
  if (post >= 0 && first.GetSettleState().first == 0)
    SettleWorker(storeId, first.Id, static_cast<uint32_t>(post));
  if (store->Lvl == 0) NotifyStoreLvlUp(storeId);
  // The default dishes are cooked by this store at once. Those of the level only become known, and
  // a store has to take them up later. The level must be 1 by now, as its row is read next.
  for (const uint32_t dish : row->defaultMenu) UnLockMenuByStore(storeId, dish);
  if (const tStorelevel* const level = store->StorelevelConfig()) {
    for (const int32_t dish : level->unlockMenu) UnLockMenu(static_cast<uint32_t>(dish));
  }
  The<MallData>().SaveData(true);
}

bool MallModel::NotifyStoreLvlUp(uint32_t storeId) {
  StoreData* const store = GetStoreData(storeId);
  if (!store) return false;
  // Lvl goes up by one whatever the tables hold. A level without a row is logged, and the highest
  // row below it stays in force.
  ++store->Lvl;
  TellMissingLevel(*store);
  The<MallData>().SaveData();
  RefreshStoreIncomeBuf(storeId);
  return true;
}

void MallModel::CutRibbon(uint32_t storeId) {
  StoreData* const store = GetStoreData(storeId);
  // The flag is read and cleared in one step, so a second cut saves nothing.
  if (store && std::exchange(store->HasRibbon, false)) The<MallData>().SaveData();
}

int32_t MallModel::StoreCount() const { return The<MallData>().StoreCount; }

bool MallModel::HasStoreBuilt() const {
  // Asks for the level, not for the state: a store that is Open counts only when OpenStore has
  // brought it to level 1.
  return std::ranges::any_of(The<MallData>().DicStore,
                             [](const auto& entry) { return entry.second.Lvl > 0; });
}

void MallModel::SetGuideOrderFinish() {
  // The day is noted just once. It isn't saved, so a new run begins with day 1 again.
  if (The<MallData>().FirstOrderFinish) return;
  guideOrderDay = GameTimeManager::GetCurrGameTime().day;
  The<MallData>().FirstOrderFinish = true;
  The<MallData>().SaveData();
}

bool MallModel::CheckStoreWorkState() const {
  const GameTime time = GameTimeManager::GetCurrGameTime();
  // Until the first order is done the hours don't matter, nor for the rest of that day.
  if (!The<MallData>().FirstOrderFinish || time.day == guideOrderDay) return true;
  const int64_t now = time.MinuteOfDay();
  // Both ends belong to the hours: from 9:00 to 22:00 means 540 to 1320. Closing has to be later
  // on the same day than opening, or no minute fits.
  return MinuteOf(Setting::MallOpening) <= now && now <= MinuteOf(Setting::MallClosing);
}

uint32_t MallModel::GetMallNetWorth() const {
  int64_t worth = 0;
  for (const tStorelevel& row : Table<tStorelevel>::TableValues()) {
    const StoreData* const store = GetStoreData(row.storeID);
    // The row of the level that a store has reached isn't counted yet: at level 3 the bonuses of
    // rows 1 and 2 add up, and that of row 3 comes with level 4.
    if (store && std::cmp_less(row.level, store->Lvl)) worth += row.netWorthBonus;
  }
  // Summed in 64 bits and cut to the range, so a large or negative sum can't wrap around.
  return static_cast<uint32_t>(std::clamp<int64_t>(worth, 0, UINT32_MAX));
}

int64_t NetWorth::OfStores() { return The<MallModel>().GetMallNetWorth(); }

std::vector<uint32_t> MallModel::GetSPingredientByStore() const {
  std::vector<uint32_t> ingredients;
  for (const auto& [id, store] : The<MallData>().DicStore) {
    const tStoretype* const row = store.StoretypeConfig();
    if (row && store.StoreState == StoreState::Open) ingredients.push_back(row->SPingredientID);
  }
  return ingredients;
}

bool MallModel::IsWanted(uint32_t ingredient) const {
  // Stores name one ingredient each, so the others of its line are matched by `types`. An id
  // without a row can only be the universal one.
  const tIngredient* const wanted = Table<tIngredient>::FindItemByID(ingredient);
  return ingredient == tGlobal::NumberOf(Setting::UniversalIngredient) ||
         (wanted && std::ranges::any_of(GetSPingredientByStore(), [&](uint32_t id) {
            const tIngredient* const first = Table<tIngredient>::FindItemByID(id);
            return first && first->types == wanted->types;
          }));
}

std::string MallModel::GetStoreName(uint32_t storeId) {
  const tStoretype* const row = Table<tStoretype>::FindItemByID(storeId);
  return row ? Framework::LanguageUtility::ToWords(row->Name) : "";
}

template std::unique_ptr<Model> Features::NewModel<MallModel>(GamePlayer&);

}  // namespace Nuvor::Game
