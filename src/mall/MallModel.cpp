#include "mall/MallModel.h"

#include <algorithm>

#include "building/GameTimeManager.h"
#include "core/GamePlayer.h"
#include "core/MakeFeature.h"
#include "core/events/MallEvents.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/MergeTables.h"
#include "core/tables/Table.h"
#include "core/wallet/BagController.h"
#include "core/wallet/NetWorth.h"
#include "engine/base/Contains.h"
#include "engine/base/ToInt.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/events/StartEvents.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "foundation/log/ULogger.h"
#include "mall/stores/StoreManager.h"
#include "people/PersonManager.h"
#include "pets/PetData.h"
#include "pets/PetModel.h"
#include "presentation/text/LanguageUtility.h"

namespace Nuvor::Game {
namespace {

using Engine::Contains, Framework::EventEmitter, Framework::LanguageUtility;
using Tables::tIngredient, Tables::tMenu, Tables::tShopworker, Tables::tStorelevel, Tables::tStoretype;

int64_t Now() { return Framework::DateTimeExtensions::NowSeconds(); }

// Of all who work in a store.
int32_t SumOfWorkers(const StoreData& store, int32_t tShopworker::*column) {
  int32_t sum = 0;
  for (const auto& [post, worker] : store.DicWorkerInfo) {
    if (const auto* const row = Table<tShopworker>::FindItemByID(worker)) sum += row->*column;
  }
  return sum;
}

// It goes on with the highest one that there is.
void TellMissingLevel(const StoreData& store) {
  const tStorelevel* const row = store.StorelevelConfig();
  if (store.Lvl > 0 && (!row || std::cmp_not_equal(row->level, store.Lvl)))
    FirmWare::ULogger::Error(0, "tStorelevel can't find type={0} lvl={1}", store.Id, store.Lvl);
}

int64_t MinuteOf(Setting setting) {
  return int64_t{tGlobal::NumberOf(setting, 0)} * 60 + tGlobal::NumberOf(setting, 1);
}

}  // namespace

MallModel::MallModel(GamePlayer& player) : Model(player) {
  InitMenus();
  for (auto& [id, store] : Data().DicStore) SetUp(store);
}

void MallModel::RegisterProcessors() { EventEmitter::Register<&MallModel::OnSceneRelease>(this); }

MallData& MallModel::Data() const { return *player.PlayerData->MallData; }

void MallModel::OnSceneRelease(SceneReleaseEvent&) {
  orders.ClearAllOrder();
  orders.RefreshHostBtnOrderState();
}

// --- Stores

StoreData* MallModel::GetStoreData(uint32_t storeId) const { return Data().DicStore.Find(storeId); }

void MallModel::AddStore(uint32_t storeId) {
  StoreData& store = Data().DicStore[storeId];
  store.Id = storeId;
  TellMissingLevel(store);
  SetUp(store);
  Data().SaveData();
  if (store.StoreState != StoreState::Open) return;
  // The game may have ended while it opened; and the player may have got stars while it didn't stand.
  store.Lvl == 0 ? OpenStore(storeId) : UnLockDutyPos(storeId);
}

void MallModel::SetUp(StoreData& store) {
  if (const tStoretype* const row = store.StoretypeConfig()) {
    for (uint32_t post = 0; post < row->shopworkerUnlockstar.size(); ++post) store.DicWorkerInfo[post];
    for (uint32_t place = 0; std::cmp_less(place, row->petLimit); ++place) store.DicSettlePetId[place];
  }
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
  if (state == StoreState::Open) {
    store->UnLockTime = Now();
    ++Data().StoreCount;
  }
  Data().SaveData();
}

void MallModel::OpenStore(uint32_t storeId) {
  StoreData* const store = GetStoreData(storeId);
  const tStoretype* const row = store ? store->StoretypeConfig() : nullptr;
  if (!row) return;
  if (store->StoreState != StoreState::Open) ChangeStoreState(storeId, StoreState::Open, 0);
  UnLockDutyPos(storeId);
  StoreWorkerData& first = Data().DicWorker[row->shopworkerDefault];
  first.Id = row->shopworkerDefault;
  const int32_t post = HasEmptyDutyPos(storeId);
  if (post >= 0 && first.GetSettleState().first == 0)
    SettleWorker(storeId, first.Id, static_cast<uint32_t>(post));
  if (store->Lvl == 0) NotifyStoreLvlUp(storeId);
  for (const uint32_t dish : row->defaultMenu) UnLockMenuByStore(storeId, dish);
  if (const tStorelevel* const level = store->StorelevelConfig()) {
    for (const int32_t dish : level->unlockMenu) UnLockMenu(static_cast<uint32_t>(dish));
  }
  Data().SaveData(true);
}

bool MallModel::NotifyStoreLvlUp(uint32_t storeId) {
  StoreData* const store = GetStoreData(storeId);
  if (!store) return false;
  ++store->Lvl;
  TellMissingLevel(*store);
  Data().SaveData();
  RefreshStoreIncomeBuf(storeId);
  return true;
}

int32_t MallModel::StoreCount() const { return Data().StoreCount; }

bool MallModel::HasStoreBuilt() const {
  return std::ranges::any_of(Data().DicStore, [](const auto& entry) { return entry.second.Lvl > 0; });
}

void MallModel::SetGuideOrderFinish() {
  if (Data().FirstOrderFinish) return;
  guideOrderDay = GameTimeManager::GetCurrGameTime().day;
  Data().FirstOrderFinish = true;
  Data().SaveData();
}

bool MallModel::CheckStoreWorkState() const {
  const GameTime time = GameTimeManager::GetCurrGameTime();
  if (!Data().FirstOrderFinish || time.day == guideOrderDay) return true;
  const int64_t now = time.MinuteOfDay();
  return MinuteOf(Setting::MallOpening) <= now && now <= MinuteOf(Setting::MallClosing);
}

uint32_t MallModel::GetMallNetWorth() const {
  int64_t worth = 0;
  for (const tStorelevel& row : Table<tStorelevel>::TableValues()) {
    const StoreData* const store = GetStoreData(row.storeID);
    if (store && std::cmp_less(row.level, store->Lvl)) worth += row.netWorthBonus;
  }
  return static_cast<uint32_t>(std::clamp<int64_t>(worth, 0, UINT32_MAX));
}

int64_t NetWorth::OfStores() { return The<MallModel>().GetMallNetWorth(); }

std::vector<uint32_t> MallModel::GetSPingredientByStore() const {
  std::vector<uint32_t> ingredients;
  for (const auto& [id, store] : Data().DicStore) {
    const tStoretype* const row = store.StoretypeConfig();
    if (row && store.StoreState == StoreState::Open) ingredients.push_back(row->SPingredientID);
  }
  return ingredients;
}

bool MallModel::IsWanted(uint32_t ingredient) const {
  const tIngredient* const wanted = Table<tIngredient>::FindItemByID(ingredient);
  return ingredient == tGlobal::NumberOf(Setting::UniversalIngredient) ||
         (wanted && std::ranges::any_of(GetSPingredientByStore(), [&](uint32_t id) {
            const tIngredient* const first = Table<tIngredient>::FindItemByID(id);
            return first && first->types == wanted->types;
          }));
}

std::string MallModel::GetStoreName(uint32_t storeId) {
  const tStoretype* const row = Table<tStoretype>::FindItemByID(storeId);
  return row ? LanguageUtility::ToWords(row->Name) : "";
}

// --- Money

float MallModel::GetStoreIncomeBuf(uint32_t storeId) const {
  const float* const factor = incomeBuf.Find(storeId);
  return factor ? *factor : 0;
}

void MallModel::RefreshStoreIncomeBuf(uint32_t storeId) {
  int32_t percent = 0;
  if (const StoreData* const store = GetStoreData(storeId)) {
    if (const tStorelevel* const level = store->StorelevelConfig()) percent = level->incomeRate;
    percent += SumOfWorkers(*store, &tShopworker::incomeUP);
    percent += PetBonus(storeId, EnumDefine::ValueProperty::OrderEnhance);
  }
  incomeBuf.Set(storeId, 1 + static_cast<float>(std::max(percent, 0)) / 100);
}

void MallModel::AddOrderIncome(uint32_t storeId, uint32_t incomeVal, uint32_t maxVal) {
  StoreData* const store = GetStoreData(storeId);
  if (!store) return;
  const uint64_t sum = uint64_t{store->OrderCanTakeTotalIncome} + incomeVal;
  store->OrderCanTakeTotalIncome = static_cast<uint32_t>(std::min<uint64_t>(sum, maxVal));
  Data().SaveData();
}

void MallModel::TakeOrderTotalIncome(uint32_t storeId) {
  StoreData* const store = GetStoreData(storeId);
  if (!store) return;
  store->OrderCanTakeTotalIncome = 0;
  orders.NotifyFetched(storeId);
  Data().ClickIncomeGuide = true;
  Data().SaveData();
}

// --- Dishes

void MallModel::InitMenus() {
  for (const tMenu& row : Table<tMenu>::TableValues()) Data().DicMenu[row.id].Id = row.id;
  hadMenuCount = MenuHadCount();
}

MenuData* MallModel::GetMenuData(uint32_t menuId) const { return Data().DicMenu.Find(menuId); }

void MallModel::UnLockMenu(uint32_t menuId) {
  MenuData* const dish = GetMenuData(menuId);
  if (!dish) return;
  dish->GetTime = Now();
  dish->State = MenuData::unlocked;
  dish->IsNew = true;
  Data().SaveData();
}

void MallModel::SetMenuHad(uint32_t storeId, uint32_t menuId) {
  MenuData* const dish = GetMenuData(menuId);
  if (!dish) return;
  if (StoreData* const store = GetStoreData(storeId)) {
    if (!Contains(store->ListMenu, menuId)) store->ListMenu.push_back(menuId);
    dish->IsHad = true;
    if (hadMenuCount++ == 0) StoreManager::NotifyStoreOrderByGuide();
  }
  const tMenu* const row = dish->Config();
  if (Data().WaStayTime != 0 && row && std::cmp_equal(row->menuStyle, Data().WaMenuType))
    Data().AddWaMenuIdRecord(menuId);
  Data().SaveData();
}

void MallModel::UnLockMenuByStore(uint32_t storeId, uint32_t menuId) {
  SetMenuHad(storeId, menuId);
  UnLockMenu(menuId);
}

void MallModel::SetMenuNewState(uint32_t menuId, bool state) {
  MenuData* const dish = GetMenuData(menuId);
  if (!dish) return;
  dish->IsNew = state;
  Data().SaveData();
}

bool MallModel::MenuIsUnLocked(uint32_t menuId) const {
  const MenuData* const dish = GetMenuData(menuId);
  return dish && dish->IsHad;
}

int32_t MallModel::MenuUnLockedCount() const {
  return static_cast<int32_t>(
      std::ranges::count_if(Data().DicMenu, [](const auto& entry) { return entry.second.State != 0; }));
}

int32_t MallModel::MenuHadCount() const {
  return static_cast<int32_t>(
      std::ranges::count_if(Data().DicMenu, [](const auto& entry) { return entry.second.IsHad; }));
}

bool MallModel::HasAllMenus() const {
  return std::cmp_greater_equal(MenuHadCount(), Table<tMenu>::Count()) && Table<tMenu>::Count() > 0;
}

bool MallModel::CanGetMenuByCompose(uint32_t menuId) const {
  const MenuData* const dish = GetMenuData(menuId);
  const tMenu* const row = dish ? dish->Config() : nullptr;
  if (!row || row->unlockLevel.size() < 2) return false;
  const StoreData* const store = GetStoreData(static_cast<uint32_t>(row->unlockLevel[0]));
  return std::cmp_greater_equal(store ? store->Lvl : 0, row->unlockLevel[1]);
}

uint32_t MallModel::GetMenuStyleName(int32_t menuType) {
  const auto rows = Table<tMenu>::TableValues();
  const auto dish = std::ranges::find(rows, menuType, &tMenu::menuStyle);
  return dish == rows.end() ? 0 : dish->menuStylename;
}

uint32_t MallModel::GetStoreIdByMenu(uint32_t menuId) {
  const auto rows = Table<tStoretype>::TableValues();
  const auto store =
      std::ranges::find_if(rows, [&](const tStoretype& row) { return Contains(row.Menu, menuId); });
  return store == rows.end() ? 0 : store->id;
}

// --- Workers

bool MallModel::BoughtWorkerBefor(uint32_t workerId) const { return Data().DicWorker.Contains(workerId); }
StoreWorkerData* MallModel::GetStoreWorkerData(uint32_t workerId) const {
  return Data().DicWorker.Find(workerId);
}

void MallModel::AddWorker(uint32_t workerId) {
  if (BoughtWorkerBefor(workerId)) return;
  Data().DicWorker[workerId].Id = workerId;
  Data().SaveData(true);
}

void MallModel::TellWorkers(uint32_t storeId) {
  Data().SaveData();
  RefreshStoreIncomeBuf(storeId);
  EventEmitter::Emit(RefreshStoreWorkerEvent{.storeId = storeId});
}

void MallModel::SettleWorker(uint32_t storeId, uint32_t workerId, uint32_t posId) {
  StoreData* const store = GetStoreData(storeId);
  StoreWorkerData* const worker = GetStoreWorkerData(workerId);
  if (!store || !worker) return;
  store->DicWorkerInfo.Set(posId, workerId);
  worker->SetSettleState(storeId, posId);
  TellWorkers(storeId);
  orders.ReciveStoreOldOrder(storeId);
}

void MallModel::RemoveSettleWorker(uint32_t storeId, uint32_t workerId, uint32_t posId) {
  StoreData* const store = GetStoreData(storeId);
  StoreWorkerData* const worker = GetStoreWorkerData(workerId);
  if (!store || !worker) return;
  store->DicWorkerInfo.Set(posId, 0);
  worker->SetSettleState(0, 0);
  TellWorkers(storeId);
}

int32_t MallModel::GetStoreWorkerNum(uint32_t storeId) const {
  const StoreData* const store = GetStoreData(storeId);
  if (!store) return 0;
  return static_cast<int32_t>(
      std::ranges::count_if(store->DicWorkerInfo, [](const auto& entry) { return entry.second != 0; }));
}

void MallModel::UnLockDutyPos(uint32_t storeId) {
  StoreData* const store = GetStoreData(storeId);
  const tStoretype* const row = store ? store->StoretypeConfig() : nullptr;
  if (!row) return;
  const size_t before = store->ListDutyState.size();
  for (uint32_t post = 0; post < row->shopworkerUnlockstar.size(); ++post) {
    if (BagController::GetStarNum() >= row->shopworkerUnlockstar[post] &&
        !Contains(store->ListDutyState, post))
      store->ListDutyState.push_back(post);
  }
  if (store->ListDutyState.size() != before) TellWorkers(storeId);
}

int32_t MallModel::HasEmptyDutyPos(uint32_t storeId) const {
  const StoreData* const store = GetStoreData(storeId);
  if (!store) return -1;
  for (uint32_t post = 0; post < store->ListDutyState.size(); ++post) {
    const uint32_t* const worker = store->DicWorkerInfo.Find(post);
    if (worker && *worker == 0) return static_cast<int32_t>(post);
  }
  return -1;
}

float MallModel::HasProductBufByStoreWorker(uint32_t storeId) const {
  const StoreData* const store = GetStoreData(storeId);
  if (!store) return 0;
  const tStorelevel* const level = store->StorelevelConfig();
  return static_cast<float>((level ? level->speedRate : 0) +
                            SumOfWorkers(*store, &tShopworker::cookingSpeed));
}

std::string MallModel::GetWorkerBufDisplayString(const tShopworker& worker) {
  constexpr int32_t earnsMore = 3, cooksFaster = 7;  // tShopworker.incometype
  const auto text = static_cast<uint32_t>(worker.incomedes);
  if (worker.incometype == earnsMore) return LanguageUtility::ToWords(text, worker.incomeUP);
  if (worker.incometype == cooksFaster) return LanguageUtility::ToWords(text, worker.cookingSpeed);
  return "";
}

// --- Pets

void MallModel::BuyPet(uint32_t petId) {
  for (const auto& [id, store] : Data().DicStore) {
    const std::optional<uint32_t> place = HasEmptyPetPosInStore(id);
    if (!place) continue;
    SettlePet(id, *place, petId);
    break;
  }
  PersonManager::CreatePetEntity(petId);
}

void MallModel::SettlePet(uint32_t storeId, uint32_t posId, uint32_t petId) {
  StoreData* const store = GetStoreData(storeId);
  if (!store) return;
  store->DicSettlePetId.Set(posId, petId);
  if (PetInfo* const pet = The<PetModel>().GetPetInfo(petId)) pet->SetSettleState(storeId, posId);
  The<PetModel>().RefreshSettle(petId, storeId, Now());
  TellPets(storeId);
}

void MallModel::RemoveSettlePet(uint32_t storeId, uint32_t posId, uint32_t petId) {
  if (StoreData* const store = GetStoreData(storeId)) store->DicSettlePetId.Set(posId, 0);
  if (PetInfo* const pet = The<PetModel>().GetPetInfo(petId)) pet->SetSettleState(0, 0);
  The<PetModel>().RefreshSettle(petId, 0, 0);
  TellPets(storeId);
}

void MallModel::TellPets(uint32_t storeId) {
  Data().SaveData();
  RefreshStoreIncomeBuf(storeId);
  EventEmitter::Emit(RefreshStorePetEvent{.storeId = storeId});
}

int32_t MallModel::PetBonus(uint32_t storeId, EnumDefine::ValueProperty kind) const {
  const StoreData* const store = GetStoreData(storeId);
  int32_t percent = 0;
  if (!store) return percent;
  for (const auto& [place, id] : store->DicSettlePetId) {
    if (const PetInfo* const pet = The<PetModel>().GetPetInfo(id)) percent += pet->Bonus(kind);
  }
  return percent;
}

std::optional<uint32_t> MallModel::HasEmptyPetPosInStore(uint32_t storeId) const {
  const StoreData* const store = GetStoreData(storeId);
  if (!store || store->StoreState != StoreState::Open) return {};
  for (const auto& [place, petId] : store->DicSettlePetId) {
    if (petId == 0) return place;
  }
  return {};
}

// --- Services

bool MallModel::IsAutoRecive() const { return Data().OrderAutoReciveTimer > Now(); }
bool MallModel::IsProductFast() const { return Data().OrderProductFastTimer > Now(); }
int64_t MallModel::GetAutoReciveTimer() const { return Data().OrderAutoReciveTimer; }

void MallModel::SetAutoReciveByShop(int64_t sec) {
  Data().OrderAutoReciveTimer = std::max(Data().OrderAutoReciveTimer, Now()) + sec;
  Data().SaveData();
  for (const uint32_t id : Data().DicStore.Keys()) orders.ReciveStoreOldOrder(id);
}

void MallModel::RequestAutoRecive() {
  if (Data().OrderAutoReciveTimer == 0 && Data().OrderAutoReciveCDTime == 0)
    SetAutoReciveByShop(tGlobal::NumberOf(Setting::OrderTaking, 0));
}

void MallModel::RequestProductFast() {
  if (Data().OrderProductFastTimer != 0) return;
  Data().OrderProductFastTimer = Now() + tGlobal::NumberOf(Setting::FastCookingTime);
  Data().SaveData();
}

void MallModel::UpdateAutoReciveTime() {
  MallData& data = Data();
  const int64_t now = Now();
  const auto isOver = [now](int64_t& end) {
    if (end <= 0 || end > now) return false;
    end = 0;
    return true;
  };
  const bool hasEnded = isOver(data.OrderAutoReciveTimer);
  if (hasEnded) data.OrderAutoReciveCDTime = now + tGlobal::NumberOf(Setting::OrderTaking, 1);
  if (hasEnded | isOver(data.OrderAutoReciveCDTime) | isOver(data.OrderProductFastTimer)) data.SaveData();
}

template std::unique_ptr<Model> Features::NewModel<MallModel>(GamePlayer&);

}  // namespace Nuvor::Game
