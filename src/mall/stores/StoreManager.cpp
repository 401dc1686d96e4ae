/*
 * Owns the entities of the stores that have a place in the current scene, and drives them frame by
 * frame. The first OnUpdate of a scene runs Init, which fills DicStore, and OnRelease empties it
 * so that the next OnUpdate starts anew. Building goes from Locked through Building to open:
 * NotifyBuildStoreStart stores the end time, and RefreshBuildingInfo calls NotifyBuildStoreEnd
 * once that has passed. The flags at the top carry the state from one frame to the next, so lamps
 * and closing are handled only when something changes.
 */
#include "mall/stores/StoreManager.h"

#include <utility>

#include "building/FloorData.h"
#include "core/GamePlayer.h"
#include "core/events/MallEvents.h"
#include "core/tables/BuildingTables.h"
#include "core/tables/GlobalTable.h"
#include "core/tables/Table.h"
#include "engine/base/TextFormat.h"
#include "foundation/KnownIds.h"
#include "foundation/events/EventEmitter.h"
#include "foundation/ext/DateTimeExtensions.h"
#include "mall/MallModel.h"
#include "mall/guests/FrogVisit.h"
#include "mall/guests/MallNpcEventManager.h"
#include "mall/stores/ParcelCat.h"
#include "mall/stores/StorePath.h"
#include "people/PersonManager.h"
#include "pets/PetModel.h"
#include "presentation/audio/AudioT.h"
#include "presentation/scene/SceneMgr.h"

namespace Nuvor::Game {
namespace {

using Engine::Object, Engine::Ref;

const SoundId buildersSound{11};

bool isFirstScene = true;  // since the game began
bool stands = false;       // this scene
bool wasOpenHour = false, areLampsOn = false;

int64_t Now() { return Framework::DateTimeExtensions::NowSeconds(); }

// What wasn't done by now has come too late.
void Close() {
  MallOrders& orders = The<MallModel>().orders;
  // The day's orders go first, so that the refreshes after it count what is left.
  orders.ClearOneDayOrder();
  for (const uint32_t id : StoreManager::DicStore.Keys()) orders.RefreshStoreOrderState(id);
  orders.RefreshHostBtnOrderState();
}

Ref<Object> Place() {
  const Ref<Object> root = Framework::SceneMgr::CurSceneRoot();
  return root ? root->Find("Dynamic/Mall") : nullptr;
}

void SettleCat() {
  if (const Ref<Object> mall = Place()) ParcelCat::Settle(*mall);
}

// Lanterns and windows that belong to no store burn until the last cook goes home.
void SetLamps(bool areOn) {
  const Ref<Object> mall = Place();
  if (!mall) return;
  for (const char* lamps : {"Lanterns/Lamps", "Arch"}) {
    if (const Ref<Object> light = mall->Find(lamps)) light->SetActive(areOn);
  }
}

}  // namespace

// --- The scene

void StoreManager::Init() {
  const Ref<Object> root = Framework::SceneMgr::CurSceneRoot();
  const auto* const building = Table<Tables::tRoomList>::FindItemByID(The<FloorData>().BuildingId);
  if (!root || !building) return;
  for (const uint32_t id : building->storeList) {
    const Ref<Object> place = root->Find(Engine::Format("Dynamic/Mall/Store{0}", id));
    // A store in the building's list without a place in this scene gets no entity. That is why the
    // other methods ask GetStoreEntity before they touch a store.
    if (!place) continue;
    The<MallModel>().AddStore(id);
    DicStore.Set(id, std::make_unique<StoreEntity>(id, place));
    OrderTimer& orders = (*DicStore.Find(id))->orders;
    orders.OnRefreshOrderTotal();
    // Only the first scene since the start hurries the orders; coming back to the mall later
    // doesn't.
    if (isFirstScene) orders.BeginSoon();
  }
  SettleCat();
  isFirstScene = false;
  // Taken afresh for this scene, so that OnUpdate doesn't compare with an hour remembered from an
  // earlier one.
  wasOpenHour = The<MallModel>().CheckStoreWorkState();
  for (const uint32_t pet : The<PetModel>().ListPetsId()) PersonManager::CreatePetEntity(pet);
  MallNpcEventManager::Init();
  FrogVisit::InitWa();
  // Orders resume last, when stores, pets and visitors have all been set up.
  for (const uint32_t id : DicStore.Keys()) The<MallModel>().orders.Resume(id);
}

void StoreManager::OnUpdate() {
  // The exchange makes Init run once for each scene: `stands` is true from here until OnRelease.
  if (!std::exchange(stands, true)) Init();
  const bool isOpenHour = The<MallModel>().CheckStoreWorkState();
  FrogVisit::LoopWaLogic();
  MallNpcEventManager::OnUpdate();
  bool isAnyOnDuty = false;
  for (auto& [id, store] : DicStore) {
    store->OnUpdate(isOpenHour);
    isAnyOnDuty |= store->OnDuty();
  }
  // The lamps are touched only when the answer changes. One cook on duty in one store is enough to
  // keep them lit, and the last to leave puts them out.
  if (std::exchange(areLampsOn, isAnyOnDuty) != isAnyOnDuty) SetLamps(isAnyOnDuty);
  // True only in the frame in which the open hours end: true before and false now calls Close, and
  // the next frame finds false before. The exchange stands on the left of && so that the hour is
  // remembered in every frame.
  if (std::exchange(wasOpenHour, isOpenHour) && !isOpenHour) Close();
}

void StoreManager::OnRelease() {
  DicStore.Clear();
  stands = areLampsOn = false;
}

Ref<StoreEntity> StoreManager::GetStoreEntity(uint32_t storeId) {
  const auto* const store = DicStore.Find(storeId);
  return store ? store->get() : nullptr;
}

std::vector<uint32_t> StoreManager::SortStoreIdByTime() {
  std::vector<uint32_t> open;
  // The ids come in the order of DicStore; nothing is sorted here.
  for (const uint32_t id : DicStore.Keys()) {
    if (The<MallModel>().GetStoreData(id)->StoreState == StoreState::Open) open.push_back(id);
  }
  return open;
}

Ref<Engine::Route> StoreManager::GetPath(int32_t storePath) {
  const Ref<Object> root = Framework::SceneMgr::CurSceneRoot();
  const std::string name = NameOfStorePath(storePath);
  const Ref<Object> path = root && !name.empty() ? root->Find("Dynamic/Waypoint Manager/" + name) : nullptr;
  return path ? path->Get<Engine::Route>() : nullptr;
}

// --- Building

void StoreManager::NotifyBuildStoreStart(uint32_t storeId) {
  const StoreData* const store = GetStoreEntity(storeId) ? The<MallModel>().GetStoreData(storeId) : nullptr;
  const Tables::tStoretype* const row = store ? store->StoretypeConfig() : nullptr;
  // Only a locked store can be started, so a second call for the same one changes nothing and
  // can't move its end time.
  if (!row || store->StoreState != StoreState::Locked) return;
  AudioT::PlayGeneralAudio(buildersSound);
  // The end is kept as a point in time, not as a remainder: begun at second 1000 with a
  // buildingTime of 600, it is 1600. Time spent elsewhere therefore counts too.
  The<MallModel>().ChangeStoreState(storeId, StoreState::Building, Now() + row->buildingTime);
  GetStoreEntity(storeId)->look.Refresh();
}

void StoreManager::NotifyBuildStoreEnd(uint32_t storeId) {
  const StoreData* const store = GetStoreEntity(storeId) ? The<MallModel>().GetStoreData(storeId) : nullptr;
  if (!store || store->StoreState != StoreState::Building) return;
  The<MallModel>().OpenStore(storeId);
  // All stores are refreshed, not just this one, because its opening can change what the others
  // still lack.
  RefreshEntityUI();
  Framework::EventEmitter::Emit(StoreBuildEndEvent());
}

void StoreManager::RefreshBuildingInfo() {
  for (auto& [id, store] : DicStore) {
    // The time is compared whatever the state of the store. NotifyBuildStoreEnd turns away those
    // that aren't being built.
    if (The<MallModel>().GetStoreData(id)->BuildTime <= Now()) NotifyBuildStoreEnd(id);
    store->look.ShowProgress();
  }
}

void StoreManager::RefreshEntityUI() {
  for (auto& [id, store] : DicStore) store->look.Refresh();
  SettleCat();
}

void StoreManager::NotifyStoreOrderByGuide() {
  for (auto& [id, store] : DicStore) {
    const StoreData* const data = The<MallModel>().GetStoreData(id);
    // The first open store with something on its menu gets the order, and the return keeps the
    // others from getting one too.
    if (data->StoreState == StoreState::Open && !data->ListMenu.empty())
      return store->orders.NotifyStoreOrder(true);
  }
}

// --- How fast they cook

float StoreManager::GetProductSpeedUpByAd() {
  return The<MallModel>().IsProductFast() ? static_cast<float>(tGlobal::NumberOf(Setting::FastCooking)) : 0;
}

float StoreManager::GetProductDeBufVal(uint32_t storeId) {
  const Ref<StoreEntity> store = GetStoreEntity(storeId);
  const auto* const troublemaker = Table<Tables::tEvent>::At(1);
  // The table holds percent and the result is a share: a cookspeedDown of 30 gives 0.3.
  // GetProductSpeedUpByAd returns its number undivided, so the two can't simply be added.
  return store && store->NegativeUID != 0 && troublemaker
             ? static_cast<float>(troublemaker->cookspeedDown) / 100
             : 0;
}

void StoreManager::SetNegativeNpcUId(uint32_t storeId, uint32_t npcuid) {
  if (const Ref<StoreEntity> store = GetStoreEntity(storeId)) store->NegativeUID = npcuid;
}

}  // namespace Nuvor::Game
